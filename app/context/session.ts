import { deviceStorage } from '../lib/storage';

/** What the request hook reads of the log-in model's state. */
export interface Session {
  readonly loggedIn: boolean;
  readonly authenticationToken?: string | null;
  readonly key?: string | null;
  readonly impersonatedUser?: string | null;
  readonly impersonatedAuthToken?: string | null;
  readonly impersonatedKey?: string | null;
}

let readSession: () => Session | undefined = () => undefined;

/** The session in whose name requests go out now; none until the app has started. */
export const currentSession = (): Session | undefined => readSession();

/** Tells the user of the phone from the next one, who may have signed out by now. */
export const userOfPhone = (): string | null =>
  deviceStorage.getItem('user_id_alias') ?? deviceStorage.getItem('fieldDesk.user');

/** The same for whom the user acts as. */
export const presentIdentity = (): string =>
  JSON.stringify([userOfPhone(), currentSession()?.impersonatedUser ?? null]);

/** The user acts as another employee. */
export const isSomebodyElse = (): boolean => Boolean(currentSession()?.impersonatedUser);

export function setSession(read: () => Session): void {
  readSession = read;
}
