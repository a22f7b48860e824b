/**
 * The phone's key-value storage of texts. It can be missing, full or unreadable, and never throws here. A new key
 * needs a dot in its name: without one it could be the id of a form's field, under which drafts are kept.
 */
export interface KeyValueStorage {
  getItem(key: string): string | null;
  /** Tells whether the value was kept. */
  setItem(key: string, value: string): boolean;
  removeItem(key: string): void;
}

/** An area of the browser's storage that does without what it can't do. */
export const tolerant = (area: () => Storage): KeyValueStorage => ({
  getItem(key) {
    try {
      return area().getItem(key);
    } catch {
      return null;
    }
  },
  setItem(key, value) {
    try {
      area().setItem(key, value);
      return true;
    } catch {
      return false;
    }
  },
  removeItem(key) {
    try {
      area().removeItem(key);
    } catch {
      // Without a storage there is nothing to remove.
    }
  },
});

export const deviceStorage = tolerant(() => localStorage);

/** Is gone with whoever holds it. */
export function memoryStorage(): KeyValueStorage {
  const texts = new Map<string, string>();
  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, value) => Boolean(texts.set(key, value)),
    removeItem: (key) => texts.delete(key),
  };
}

/** Has there, for as long as the app runs, also what the storage had no room for. */
export function withMemory(storage: KeyValueStorage): KeyValueStorage {
  const memory = memoryStorage();
  return {
    getItem: (key) => memory.getItem(key) ?? storage.getItem(key),
    setItem(key, value) {
      const isKept = storage.setItem(key, value);
      if (isKept) memory.removeItem(key);
      else memory.setItem(key, value);
      return isKept;
    },
    removeItem(key) {
      memory.removeItem(key);
      storage.removeItem(key);
    },
  };
}

/** The stored JSON value, or the fallback when there is none, or none that can be read. */
export function readJson<T>(storage: KeyValueStorage, key: string, fallback: T): T {
  const text = storage.getItem(key);
  if (!text) return fallback;
  try {
    return (JSON.parse(text) as T) ?? fallback;
  } catch {
    return fallback;
  }
}

/** A stored list; anything else under the key counts as an empty one. */
export function readList<T>(storage: KeyValueStorage, key: string): T[] {
  const stored = readJson<unknown>(storage, key, []);
  return Array.isArray(stored) ? stored : [];
}

/** A stored flag is the text of a JSON boolean; an absent or unreadable one counts as false. */
export function readFlag(storage: KeyValueStorage, key: string): boolean {
  return Boolean(readJson<unknown>(storage, key, false));
}
