import { deviceStorage } from '../lib/storage';
import { askPhone } from './answer';
import type { ProtectedStore } from './bridge';
import { encryptedRecords } from './encrypted_records';

/**
 * For what may not lie in the clear: the phone's protected store, or encrypted records where there is none. Like the
 * plain storage it never throws, and tells whether a value was kept.
 */
export const protectedStorage = {
  async getItem(name: string): Promise<string | null> {
    const clear = deviceStorage.getItem(name);
    if (clear === null) return inTurn((all) => all.get(name)).catch(() => null);
    // An earlier version of the app has left it in the plain storage.
    await protectedStorage.setItem(name, clear);
    return clear;
  },

  async setItem(name: string, text: string): Promise<boolean> {
    try {
      await inTurn((all) => all.set(name, text));
    } catch {
      return false;
    }
    deviceStorage.removeItem(name);
    return true;
  },

  async removeItem(name: string): Promise<void> {
    deviceStorage.removeItem(name);
    await inTurn((all) => all.remove(name)).catch(() => {});
  },
};

const protectedStore = () => window.cordova?.plugins?.SecureStorage;

let opening: ReturnType<typeof openStore> | undefined;

/** Some phones refuse to open their store, for instance when they have no screen lock. */
async function records(): Promise<typeof encryptedRecords> {
  opening ??= openStore();
  const store = await opening;
  return store.ok ? onPhone(store.value) : encryptedRecords;
}

let last: Promise<unknown> | undefined;

/** Does one thing after the other, so that nothing that was kept before comes back after it was removed. */
function inTurn<T>(action: (all: typeof encryptedRecords) => Promise<T>): Promise<T> {
  const result = Promise.resolve(last).then(async () => action(await records()));
  last = result.catch(() => {});
  return result;
}

const openStore = () =>
  askPhone(protectedStore, (Store, done: (store: ProtectedStore) => void, fail) => {
    const store = new Store(() => queueMicrotask(() => done(store)), fail, 'tallis');
  });

const onPhone = (store: ProtectedStore): typeof encryptedRecords => ({
  get: (name) => new Promise((resolve, reject) => store.get(resolve, reject, name)),
  set: (name, text) => new Promise((resolve, reject) => store.set(() => resolve(), reject, name, text)),
  remove: (name) => new Promise((resolve, reject) => store.remove(() => resolve(), reject, name)),
});
