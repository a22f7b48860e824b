import { BUS } from '../context/bus';
import { CONNECT_URL, isMobile, setTaskManagerUrl } from '../lib/app_defaults';
import { deviceStorage } from '../lib/storage';
import { Hublane } from '../login/models/hub_lane';
import { openTaskManager } from '../login/task_manager';
import { hasCookieStore } from '../platform/cookies';

const BETWEEN_LOOKS = 500;

/** Signs a user who is still logged in from the last run on to the connected services, in the background. */
export function signOnToConnectedServices(loggedIn: boolean): void {
  if (!loggedIn) return;
  if (isMobile() && !hasCookieStore()) {
    setTimeout(() => signOnToConnectedServices(isLoggedIn()), BETWEEN_LOOKS);
    return;
  }
  setTaskManagerUrl(deviceStorage.getItem('task_manager_url') || CONNECT_URL);
  openTaskManager(BUS, Hublane.setCookieFromLocalStore());
}

/** The cookie store may take its time, in which the user can log out. */
const isLoggedIn = (): boolean => Boolean(deviceStorage.getItem('fieldDesk.authenticationToken'));
