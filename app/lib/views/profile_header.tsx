import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import type { FormState } from '../state_machine/types';
import { BackIcon, BarTitle } from './bar';
import { SaveButton } from './save_button';

interface Props {
  /** The holder of the form. */
  details: { readonly actionable?: FormState };
  eventRoot?: {
    readonly takeAction: EventName;
    readonly updateProfileEditStatus: EventName<[isEdited: boolean]>;
  };
}

/**
 * What a bar holds while a profile is being filled in: on most pages that of the side menu. Where the profile can
 * also be read, back leads there.
 */
export function ProfileHeader({ details, eventRoot = events.referralPartner }: Props) {
  const showSummary = () => BUS.trigger(eventRoot.updateProfileEditStatus, false);
  return (
    <>
      <BackIcon onClick={details.actionable?.formEditable ? showSummary : undefined} />
      <BarTitle>Profile</BarTitle>
      <SaveButton form={details.actionable} onSave={() => BUS.trigger(eventRoot.takeAction)} />
    </>
  );
}
