import { deviceStorage, readFlag } from './lib/storage';

const PAGES_WITHOUT_SESSION = ['login', 'register'];

/** The page that an account starts on. */
export function homeOf(account: string | null | undefined): string {
  if (account === 'dealer') return '/dealers';
  if (account === 'alliance_partner') return '/alliance_partner/order';
  return '/reminders/appointments/index';
}

/** Where a user goes who may not see this page, or who is past the log-in. Without `to` there is only a wait. */
export function redirect(page: string, loggedIn: boolean): { to?: string } | undefined {
  const registeredPartner = readFlag(deviceStorage, 'registeredPartner');
  if (!loggedIn && !PAGES_WITHOUT_SESSION.includes(page)) {
    if (readFlag(deviceStorage, 'partnerWaitingForLogin')) return { to: '/register/will_get_back' };
    return registeredPartner ? {} : { to: '/login' };
  }
  if (page === 'login' && (loggedIn || registeredPartner)) return { to: ownHome(registeredPartner) };
  return undefined;
}

function ownHome(registeredPartner: boolean): string {
  const account = deviceStorage.getItem('activeAccount');
  const isEmployee = homeOf(account) === homeOf(undefined);
  if (!registeredPartner || !isEmployee) return homeOf(account);
  return deviceStorage.getItem('partnerWelcomeMsg') ? '/register/welcome_alert' : '/new_lead/summary';
}
