import { currentSession } from '../context/session';
import { signedInUser } from '../login/identity';
import { type KeyValueStorage, readJson } from './storage';

interface Account {
  readonly id: string;
  readonly name: string;
}

/** Feature to the access words granted on it: "read", "write", "role_switch". */
export type Rights = Readonly<Record<string, readonly string[]>>;

const OWNER = 'fieldDesk.master.rightsOf';

/** What the signed-in user may do, and the accounts that the user may act as. */
class UserRights {
  features: Rights = {};
  /** The server has said what the user may do, if only that it is nothing. */
  loaded = false;
  accounts: readonly Account[] = [];
  user_account: string | undefined;
  storage: KeyValueStorage | undefined;
  /** True while the master lists load. */
  switching = false;
  private taskManagerAuthorized = false;
  private owner: string | undefined;

  /** The user is signed in, and the lists that say what the user may do, and what forms offer, did not come. */
  get missing(): boolean {
    return Boolean(currentSession()?.loggedIn) && !this.switching && !this.loaded;
  }

  /** Whether the user has this access; the right to write includes every other one. */
  authorized(feature: string, access: string): boolean {
    if (feature === 'task_manager' && !this.taskManagerAuthorized) return false;
    const granted = this.accessTo(feature);
    return granted.includes('write') || granted.includes(access);
  }

  /** The style that keeps what the user may not use from showing. */
  authorizationClassName(feature: string, access: string): '' | 'hidden' {
    return this.authorized(feature, access) ? '' : 'hidden';
  }

  /** Whether the feature may write while another employee is impersonated. */
  writesWhileSwitched(feature: string): boolean {
    return this.accessTo(feature).includes('role_switch');
  }

  updateFeatures(features: Rights | undefined): void {
    this.features = features ?? {};
    this.loaded = features !== undefined;
  }

  updateAccounts(accounts: readonly Account[]): void {
    this.accounts = accounts;
    this.user_account = accounts[0]?.id;
  }

  setAccount(account: string): void {
    this.user_account = account;
    this.storage?.setItem('activeAccount', account);
  }

  /** Drops the rights when they belong to another user, and tells whether it has. */
  makeRoomFor(user: string | undefined): boolean {
    if (user === this.owner) return false;
    this.owner = user;
    this.storage?.setItem(OWNER, user ?? '');
    this.updateFeatures(undefined);
    this.updateAccounts([]);
    return true;
  }

  /** Takes the rights of the last run, so that a user who restarts the app has them before any request. */
  setLocalStorage(storage: KeyValueStorage): void {
    this.storage = storage;
    const user = signedInUser(storage);
    this.owner = storage.getItem(OWNER) || user;
    if (this.owner === user && Object.keys(this.features).length === 0) {
      this.updateFeatures(readJson<{ map?: Rights }>(storage, 'fieldDesk.master.authorizedFeatures', {}).map);
    }
    this.taskManagerAuthorized = false;
  }

  setSwitching(status: boolean): void {
    this.switching = status;
  }

  authorizeTaskManager(): void {
    this.taskManagerAuthorized = true;
  }

  setTaskManagerNotAuthorized(): void {
    this.taskManagerAuthorized = false;
  }

  isTaskManagerAuthorized(): boolean {
    return this.taskManagerAuthorized;
  }

  private accessTo(feature: string): readonly string[] {
    const granted = Object.hasOwn(this.features, feature) ? this.features[feature] : undefined;
    return Array.isArray(granted) ? granted : [];
  }
}

export const UserAuthorization = new UserRights();
