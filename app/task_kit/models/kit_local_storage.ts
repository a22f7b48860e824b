import { deviceStorage, type KeyValueStorage } from '../../lib/storage';

/** Keeps values of any kind on the phone. What others have stored there as JSON or text can be read as well. */
export class KitLocalStorage {
  constructor(private readonly storage: KeyValueStorage) {}

  /** Tells whether the value was kept. */
  store(key: string, value: unknown = null): boolean {
    const type = typeof value === 'string' ? 'string' : 'object';
    return this.storage.setItem(key, JSON.stringify({ value, type }));
  }

  get(key: string): unknown {
    const text = this.storage.getItem(key);
    try {
      const stored: unknown = JSON.parse(text ?? 'null');
      return typeof stored === 'object' && stored && 'value' in stored ? stored.value : stored;
    } catch {
      return text;
    }
  }

  remove(key: string): void {
    this.storage.removeItem(key);
  }

  /** Appends to a list. Whatever else stands under the key makes room for one. */
  addToArray(key: string, value: unknown): boolean {
    const list = this.get(key);
    return this.store(key, Array.isArray(list) ? [...list, value] : [value]);
  }
}

export const ZEBLocalStorage = new KitLocalStorage(deviceStorage);
