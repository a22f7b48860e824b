import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import { FormHeader } from './form_header';

interface Props {
  saveDisabled: boolean;
  /** The holder of the form. */
  details: { readonly actionable?: { readonly formEditable?: boolean } };
  eventRoot?: {
    readonly takeAction: EventName;
    readonly updateProfileEditStatus: EventName<[isEdited: boolean]>;
  };
}

/** The bar of a profile that is being filled in. Where the profile can also be read, back leads there. */
export function ProfileHeader({ saveDisabled, details, eventRoot = events.referralPartner }: Props) {
  const isReadable = details.actionable?.formEditable === true;
  return (
    <FormHeader
      title="Profile"
      saveDisabled={saveDisabled}
      onSave={() => BUS.trigger(eventRoot.takeAction)}
      goBack={isReadable ? () => BUS.trigger(eventRoot.updateProfileEditStatus, false) : undefined}
    />
  );
}
