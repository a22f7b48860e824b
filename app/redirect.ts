import { deviceStorage, readFlag } from './lib/storage';
import { waitingPartner } from './lib/waiting_partner';

const PAGES_WITHOUT_SESSION = ['login', 'register'];

/** The page that an account starts on. */
export function homeOf(account: string | null | undefined): string {
  if (account === 'dealer') return '/dealers';
  if (account === 'alliance_partner') return '/alliance_partner/order';
  return '/reminders/appointments/index';
}

/** Where a user is sent who may not see this page, or who is past the log-in and the registration. */
export function redirect(page: string, loggedIn: boolean, action?: string): string | undefined {
  if (loggedIn !== PAGES_WITHOUT_SESSION.includes(page)) return undefined;
  const target = entrance(loggedIn);
  // A new partner begins on the last page of the registration.
  return target === `/${page}/${action}` ? undefined : target;
}

/** The page that the app opens at, unless an address asks for another one. */
export function entrance(loggedIn: boolean): string {
  if (loggedIn) return ownHome();
  return waitingPartner.page() ?? '/login';
}

function ownHome(): string {
  const account = deviceStorage.getItem('activeAccount');
  const isEmployee = homeOf(account) === homeOf(undefined);
  if (!isEmployee || !readFlag(deviceStorage, 'registeredPartner')) return homeOf(account);
  return deviceStorage.getItem('partnerWelcomeMsg') ? '/register/welcome_alert' : '/new_lead/summary';
}
