/*
 * Starts the app. Helpers that listen or follow something are set up first, then the handler for
 * the end of the initialisation is bound, and only then is the Context made. The user interface is
 * drawn from the state that comes with that event, and the remaining pages are loaded some time
 * after the window has loaded.
 */
import { BUS } from './context/bus';
import { type ApplicationState, Context } from './context/context';
import { events } from './context/events';
import { showUserInterface } from './context/user_interface';
import { trackClicks } from './lib/analytics';
import { Uploader } from './lib/jobs/uploader';
import { interceptOutsideClicks } from './lib/outside_click';
import { deviceStorage } from './lib/storage';
import { UserAuthorization } from './lib/user_authorization';
import { loadAllPages } from './pages';
import { playPhone } from './platform/demo_phone';
import { signOnToConnectedServices } from './start/connected_services';
import { followDevice } from './start/device';
import { keepFocusInView } from './start/keep_focus_in_view';
import { keepPagePlace } from './start/keep_page_place';
import { leaveRecordsOut } from './start/leave_records_out';
import { followDays } from './start/new_day';
import { warnOfOldAndroid } from './start/old_android';
import { passFocusOn } from './start/pass_focus_on';
import { outlastRestart } from './start/restart';
import { followOtherTabs } from './start/session_of_other_tabs';
import { sendWaitingLeads } from './start/waiting_leads';

/** The first page and its data come before everything else. */
const AFTER_START = 3000;

trackClicks();
interceptOutsideClicks();
keepFocusInView();
passFocusOn();
keepPagePlace();
leaveRecordsOut();
followOtherTabs();
followDevice();
followDays(BUS);
playPhone();

// Bound before the Context is made below, so that the handler is in place even if the event comes
// while the Context is being built.
BUS.bind(events.initComplete, (wholeState) => {
  const state = wholeState as ApplicationState;
  outlastRestart();
  showUserInterface(BUS, state);
  sendWaitingLeads(BUS);
  // The timeout moves the sign-on to a later task, after the rest of this handler. `loggedIn` is
  // read when that task runs, not here.
  setTimeout(() => signOnToConnectedServices(state.authInfo.loggedIn));
  warnOfOldAndroid(BUS);
});
// Has to come before the Context, so that the storage is set by the time the Context starts its
// work.
UserAuthorization.setLocalStorage(deviceStorage);
new Context(BUS, deviceStorage);
Uploader.load();
window.addEventListener('load', () => setTimeout(loadAllPages, AFTER_START));
