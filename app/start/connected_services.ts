import { BUS } from '../context/bus';
import { events } from '../context/events';
import { isMobile, setTaskManagerUrl } from '../lib/app_defaults';
import { deviceStorage } from '../lib/storage';
import { UserAuthorization } from '../lib/user_authorization';
import { Hublane } from '../login/models/hub_lane';
import { hasCookieStore } from '../platform/cookies';

const BETWEEN_LOOKS = 500;

/** Signs a user who is still logged in from the last run on to the connected services, in the background. */
export async function signOnToConnectedServices(loggedIn: boolean): Promise<void> {
  if (!loggedIn) return;
  if (isMobile() && !hasCookieStore()) {
    setTimeout(() => signOnToConnectedServices(isLoggedIn()), BETWEEN_LOOKS);
    return;
  }
  Hublane.setLocalStorage(deviceStorage);
  if (!(await Hublane.setCookieFromLocalStore())) return;
  const taskManager = deviceStorage.getItem('task_manager_url');
  if (taskManager) setTaskManagerUrl(taskManager);
  UserAuthorization.authorizeTaskManager();
  BUS.trigger(events.tasks.refreshUrl);
  BUS.trigger(events.models.changed);
}

/** The cookie store may take its time, in which the user can log out. */
const isLoggedIn = (): boolean => Boolean(deviceStorage.getItem('fieldDesk.authenticationToken'));
