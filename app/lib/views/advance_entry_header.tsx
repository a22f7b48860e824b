import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import { BarTitle } from './bar';
import { SaveButton } from './save_button';
import type { FormToSend } from './submit_button';

interface Props {
  title?: string;
  eventRoot?: { readonly takeAction: EventName };
  form: FormToSend | undefined;
}

/** The title and the save button of a form page that has the side menu. They stand in its bar. */
export const AdvanceEntryHeader = ({ title, eventRoot = events.advanceEntry, form }: Props) => (
  <>
    <BarTitle>{title || 'CP Advance Entry'}</BarTitle>
    <SaveButton form={form} onSave={() => BUS.trigger(eventRoot.takeAction)} />
  </>
);
