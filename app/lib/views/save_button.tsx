import { type LucideIcon, Save } from 'lucide-preact';
import { Spinner } from './loader';
import { type FormToSend, SubmitButton } from './submit_button';
import './save_button.css';

interface Props {
  form: FormToSend | undefined;
  icon?: LucideIcon;
  onSave: () => void;
}

/** Submits the form of the page, at the right end of its bar. */
export const SaveButton = ({ form, icon: Icon = Save, onSave }: Props) => (
  <SubmitButton form={form} class="bar-save" aria-label="Save" onSubmit={onSave}>
    {(isSaving) => (isSaving ? <Spinner small /> : <Icon />)}
  </SubmitButton>
);
