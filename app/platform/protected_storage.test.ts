import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ProtectedStore } from './bridge';

const RECORD = 'registeredPartnerDetails';

/** What the phone's protected store holds. */
let kept: Map<string, string>;

beforeEach(() => {
  vi.resetModules();
  localStorage.clear();
  kept = new Map();
});

afterEach(() => {
  window.cordova = undefined;
});

const load = async () => (await import('./protected_storage')).protectedStorage;

function plugInStore(opens = true): void {
  class Store implements ProtectedStore {
    constructor(onOpen: () => void, onFailure: (error: Error) => void) {
      if (opens) onOpen();
      else onFailure(new Error('No screen lock'));
    }
    get(onText: (text: string) => void, onFailure: () => void, name: string) {
      const text = kept.get(name);
      if (text === undefined) onFailure();
      else onText(text);
    }
    set(onDone: () => void, _onFailure: () => void, name: string, text: string) {
      kept.set(name, text);
      onDone();
    }
    remove(onDone: () => void, _onFailure: () => void, name: string) {
      kept.delete(name);
      onDone();
    }
  }
  window.cordova = { plugins: { SecureStorage: Store } };
}

test('a phone keeps secrets in its protected store, also those that once lay in the clear', async () => {
  plugInStore();
  localStorage.setItem(RECORD, 'old');
  const storage = await load();
  expect(await storage.getItem(RECORD)).toBe('old');
  expect([kept.get(RECORD), localStorage.getItem(RECORD)]).toEqual(['old', null]);
  expect(await storage.setItem(RECORD, 'new')).toBe(true);
  expect(await storage.getItem(RECORD)).toBe('new');
  await storage.removeItem(RECORD);
  expect(await storage.getItem(RECORD)).toBeNull();
});

test('a slow store has nothing back that was removed while it was still being kept', async () => {
  plugInStore();
  const Store = window.cordova?.plugins?.SecureStorage;
  if (Store) {
    Store.prototype.set = (onDone: () => void, _: () => void, name: string, text: string) => {
      setTimeout(() => {
        kept.set(name, text);
        onDone();
      });
    };
  }
  const storage = await load();
  await Promise.all([storage.setItem(RECORD, 'secret'), storage.removeItem(RECORD)]);
  expect(kept.size).toBe(0);
});

test.each([
  ['a browser without a database', () => {}],
  ['a phone that does not open its store either', () => plugInStore(false)],
])('%s keeps nothing rather than the plain text', async (_, prepare) => {
  prepare();
  const storage = await load();
  expect(await storage.setItem(RECORD, 'secret')).toBe(false);
  expect(await storage.getItem(RECORD)).toBeNull();
  await storage.removeItem(RECORD);
  expect(localStorage).toHaveLength(0);
});
