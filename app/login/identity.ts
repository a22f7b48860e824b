import type { KeyValueStorage } from '../lib/storage';

type User = string | undefined;

/** The user who signed in last on this phone. A name can be typed in several ways, an id is always the same. */
export const signedInUser = (storage: KeyValueStorage): User =>
  storage.getItem('user_id_alias') || storage.getItem('fieldDesk.user') || undefined;

/** The user whose data the app shows: the one who signed in, or the employee whom that one acts as. */
export const shownUser = (storage: KeyValueStorage): User =>
  storage.getItem('user_id') || signedInUser(storage);
