import { tolerant } from '../lib/storage';
import { presentIdentity } from './session';

const storage = tolerant(() => sessionStorage);

/** After a restart somebody else may be there, or the user no longer act as another. */
const ownKey = (key: string): string => `${key} ${presentIdentity()}`;

/** Outlasts a restart on the same page, and nothing else. Each user has one of their own, which begins empty. */
export const windowStorage = {
  getItem: (key: string) => storage.getItem(ownKey(key)),
  setItem: (key: string, value: string) => storage.setItem(ownKey(key), value),
  removeItem: (key: string) => storage.removeItem(ownKey(key)),
  clear(): void {
    try {
      sessionStorage.clear();
    } catch {
      // Without a storage there is nothing to remove.
    }
  },
};
