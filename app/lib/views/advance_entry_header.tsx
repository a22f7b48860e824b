import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import { BarTitle } from './bar';
import { SaveButton } from './save_button';

interface Props {
  title?: string;
  eventRoot?: { readonly takeAction: EventName };
  /** Whether the form can be sent. */
  modelValid?: boolean;
  submitInProgress?: boolean;
}

/** The title and the save button of a form page that has the side menu. They stand in its bar. */
export const AdvanceEntryHeader = ({
  title,
  eventRoot = events.advanceEntry,
  modelValid = false,
  submitInProgress = false,
}: Props) => (
  <>
    <BarTitle>{title || 'CP Advance Entry'}</BarTitle>
    <SaveButton
      disabled={!modelValid}
      saving={submitInProgress}
      onSave={() => BUS.trigger(eventRoot.takeAction)}
    />
  </>
);
