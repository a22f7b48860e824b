import { deviceStorage, readFlag } from './lib/storage';

const PAGES_WITHOUT_SESSION = ['login', 'register'];

/** The page that an account starts on. */
export function homeOf(account: string | null | undefined): string {
  if (account === 'dealer') return '/dealers';
  if (account === 'alliance_partner') return '/alliance_partner/order';
  return '/reminders/appointments/index';
}

/** Where a user is sent who may not see this page, or who is past the log-in. */
export function redirect(page: string, loggedIn: boolean): string | undefined {
  const isWrong = loggedIn ? page === 'login' : !PAGES_WITHOUT_SESSION.includes(page);
  return isWrong ? entrance(loggedIn) : undefined;
}

/** The page that the app opens at, unless an address asks for another one. */
export function entrance(loggedIn: boolean): string {
  if (loggedIn) return ownHome();
  return readFlag(deviceStorage, 'partnerWaitingForLogin') ? '/register/will_get_back' : '/login';
}

function ownHome(): string {
  const account = deviceStorage.getItem('activeAccount');
  const isEmployee = homeOf(account) === homeOf(undefined);
  if (!isEmployee || !readFlag(deviceStorage, 'registeredPartner')) return homeOf(account);
  return deviceStorage.getItem('partnerWelcomeMsg') ? '/register/welcome_alert' : '/new_lead/summary';
}
