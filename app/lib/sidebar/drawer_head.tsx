/*
 * Makes the top of the menu: the user's picture with a button to change it, the name, and the
 * choice of account. Name and accounts are read from the device storage and the shared
 * authorization at each render; no state is kept here.
 */
import { Camera } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { deviceStorage } from '../storage';
import { UserAuthorization } from '../user_authorization';
import { ChoiceBox } from '../views/choice_box';
import { classes } from '../views/classes';
import { Portrait } from '../views/portrait';
import { profilePictureAddress } from './profile_picture';

interface Props {
  /** The name of the employee that the user acts as. */
  impersonatedUser?: string | null;
  onPicture: () => void;
}

/** Who is signed in. */
export function DrawerHead({ impersonatedUser, onPicture }: Props) {
  // With `||` an empty name falls through as well as a missing one, down to the empty text when
  // nothing is stored.
  const name = impersonatedUser || deviceStorage.getItem('fieldDesk.name') || '';
  return (
    <div class="drawer-head">
      <div class="drawer-photo">
        <Portrait address={profilePictureAddress()} name={name} />
        <button type="button" class="drawer-camera" aria-label="Change picture" onClick={onPicture}>
          <Camera />
        </button>
      </div>
      <p class={classes('drawer-name', impersonatedUser && 'switched')}>{name}</p>
    </div>
  );
}

/** The choice among the user's accounts, for those who have several. */
export function AccountSelect() {
  const { accounts, user_account } = UserAuthorization;
  if (accounts.length < 2) return null;

  // The account is set before the event goes out, so that whoever reloads on it finds the new one.
  const change = (account: string) => {
    UserAuthorization.setAccount(account);
    BUS.trigger(events.login.reloadMasters);
  };
  return <ChoiceBox label="Account" value={user_account ?? ''} options={accounts} onChange={change} />;
}
