import { Save } from 'lucide-preact';
import { classes } from './classes';
import { Spinner } from './loader';

interface Props {
  disabled: boolean;
  /** While a submission runs, a spinner takes the icon's place and taps do nothing. */
  saving?: boolean;
  onSave: () => void;
}

/** Submits the form of the page, at the right end of its bar. */
export const SaveButton = ({ disabled, saving = false, onSave }: Props) => (
  <button
    type="button"
    class={classes('bar-save', disabled && !saving && 'disabled')}
    aria-label="Save"
    aria-busy={saving}
    disabled={disabled || saving}
    onClick={onSave}
  >
    {saving ? <Spinner small /> : <Save />}
  </button>
);
