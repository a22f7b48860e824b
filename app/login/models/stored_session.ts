import type { PartnerRegistration } from '../../context/events/login';
import { Drafts } from '../../daily_reports/models/drafts';
import { UNSAVED_ANSWERS } from '../../lib/state_machine/unsaved_answers';
import type { KeyValueStorage } from '../../lib/storage';
import type { LoginAnswer } from './login_request';
import { rememberedUser } from './login_state';
import type { SwitchedEmployee } from './role_switch';

/** What every way of signing in brings. */
const OF_EVERY_USER = {
  'fieldDesk.name': 'name',
  'fieldDesk.isUserAdmin': 'is_admin',
  'fieldDesk.email': 'email',
  'fieldDesk.leadCode': 'lead_code',
  'fieldDesk.authenticationToken': 'authtoken',
  'fieldDesk.key': 'key',
} as const;

/** A new partner signs in with the server's answer, and is known by the number that was registered. */
export type RegisteredPartner = PartnerRegistration & { readonly mobile_no?: string | null };

/** What only the log-in brings. Of a partner who has just registered, all but the mobile number is unknown. */
const OF_LOGIN = {
  activeAccount: 'user_account',
  user_account_alias: 'user_account',
  user_id: 'userId',
  user_id_alias: 'userId',
  task_manager_url: 'task_manager_url',
  tm_cust_id: 'tm_cust_id',
  user_mobileNumber: 'user_mobileNumber',
  user_mailId: 'user_mailId',
} as const;

const OF_SOME_USERS = [
  'registeredPartner',
  'partnerWelcomeMsg',
  'server_menus_visit_count',
  'client_menus_visit_count',
  // As whom the connected services and the notification service know the user.
  'hublane.authToken',
  'hublane.customer_ids',
  'zeb_notification_client.ns_user_auth_token',
  UNSAVED_ANSWERS,
  'daily_report_time_spent',
  // The number that is dialled again.
  'last_cloud_call',
];

export function storeLogin(storage: KeyValueStorage, user: string, answer: LoginAnswer): void {
  makeRoomFor(user, storage, answer.userId);
  storage.setItem('passwordHidden', 'false');
  keep(storage, 'fieldDesk.user', user);
  for (const [key, field] of Object.entries({ ...OF_EVERY_USER, ...OF_LOGIN })) {
    keep(storage, key, answer[field]);
  }
  keep(storage, 'server_menus_visit_count', JSON.stringify(answer.menus_visit_count));
  keep(storage, 'client_menus_visit_count', '{}');
  if (answer.registered_referral_partner) {
    keep(storage, 'registeredPartner', true);
    keep(storage, 'partnerWelcomeMsg', answer.partner_welcome_msg);
  }
}

export function storePartner(storage: KeyValueStorage, answer: RegisteredPartner): void {
  makeRoomFor(answer.user, storage);
  keep(storage, 'fieldDesk.user', answer.user);
  for (const [key, field] of Object.entries(OF_EVERY_USER)) keep(storage, key, answer[field]);
  keep(storage, 'user_mobileNumber', answer.mobile_no);
  keep(storage, 'registeredPartner', true);
  keep(storage, 'partnerWelcomeMsg', answer.message || 'Welcome!');
}

export function storeLogout(storage: KeyValueStorage): void {
  storeOwnIdentity(storage);
  storeNoSession(storage);
  keep(storage, 'registeredPartner', false);
  keep(storage, 'partnerWaitingForLogin', false);
}

export const storeNoSession = (storage: KeyValueStorage): void =>
  keep(storage, 'fieldDesk.authenticationToken', '');

/** The user acts as nobody else from here on, in the account of the last log-in. */
export function storeOwnIdentity(storage: KeyValueStorage): void {
  storeImpersonation(storage, undefined);
  keep(storage, 'activeAccount', storage.getItem('user_account_alias'));
  keep(storage, 'user_id', storage.getItem('user_id_alias'));
}

/** The readers of these keys know the text "null" as none. */
export function storeImpersonation(storage: KeyValueStorage, employee: SwitchedEmployee | undefined): void {
  keep(storage, 'fieldDesk.impersonatedUser', String(employee?.user ?? null));
  keep(storage, 'fieldDesk.impersonatedAuthToken', String(employee?.authToken ?? null));
  keep(storage, 'fieldDesk.impersonatedKey', String(employee?.key ?? null));
}

/**
 * Keeps a value as text. Without a value the key is removed; so it is on a full storage, where the last user's
 * value would stay.
 */
function keep(storage: KeyValueStorage, key: string, value: unknown): void {
  storage.removeItem(key);
  if (value !== undefined && value !== null) storage.setItem(key, String(value));
}

/** Not every way of signing in writes every key, so what belongs to another user goes first. */
function makeRoomFor(user: string | undefined, storage: KeyValueStorage, id?: string): void {
  const lastId = storage.getItem('user_id_alias');
  // The server takes a name in several spellings.
  const isSameUser = id && lastId ? String(id) === lastId : (user ?? null) === rememberedUser(storage);
  if (isSameUser) return;
  for (const key of [...Object.keys(OF_LOGIN), ...OF_SOME_USERS]) storage.removeItem(key);
  new Drafts(storage).clear();
}
