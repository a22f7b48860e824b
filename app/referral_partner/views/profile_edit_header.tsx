import { Pencil } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';

/** Opens the form for the profile. */
export const editProfile = () => BUS.trigger(events.referralPartner.updateProfileEditStatus, true);

/** What the side menu's bar holds while the profile is read. */
export const ProfileEditHeader = () => (
  <>
    <BarTitle>Profile</BarTitle>
    <BarIcon label="Edit" icon={Pencil} onClick={editProfile} />
  </>
);
