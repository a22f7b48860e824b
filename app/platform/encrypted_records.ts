/**
 * Stands in for a phone's protected store in a browser: the records are encrypted with a key that the browser keeps
 * and never gives out, so that neither can be read anywhere else. Each of these fails where a browser has no
 * database or no encryption, as on a page without https.
 */
export const encryptedRecords = {
  async get(name: string): Promise<string | null> {
    const record = await inDatabase<EncryptedRecord | undefined>('readonly', (all) => all.get(name));
    if (!record) return null;
    const text = await crypto.subtle.decrypt(cipher(record.start), await secretKey(), record.content);
    return new TextDecoder().decode(text);
  },

  async set(name: string, text: string): Promise<void> {
    const start = crypto.getRandomValues(new Uint8Array(12));
    const plain = new TextEncoder().encode(text);
    const content = await crypto.subtle.encrypt(cipher(start), await secretKey(), plain);
    await inDatabase('readwrite', (all) => all.put({ start, content } satisfies EncryptedRecord, name));
  },

  async remove(name: string): Promise<void> {
    await inDatabase('readwrite', (all) => all.delete(name));
  },
};

interface EncryptedRecord {
  /** Makes equal texts look different. */
  start: Uint8Array<ArrayBuffer>;
  content: ArrayBuffer;
}

const DATABASE = 'protected';
const KEY = 'key';

const cipher = (start: Uint8Array<ArrayBuffer>) => ({ name: 'AES-GCM', iv: start });

async function secretKey(): Promise<CryptoKey> {
  const findKey = () => inDatabase<CryptoKey | undefined>('readonly', (all) => all.get(KEY));
  const kept = await findKey();
  if (kept) return kept;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another tab may have made one meanwhile, which then counts.
  const isFirst = await inDatabase('readwrite', (all) => all.add(made, KEY)).then(
    () => true,
    () => false,
  );
  return isFirst ? made : ((await findKey()) ?? made);
}

/** Does one thing with what is kept, and gives its result once it is safely done. */
function inDatabase<T>(
  mode: IDBTransactionMode,
  operation: (all: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  return new Promise((resolve, reject) => {
    const opening = indexedDB.open(DATABASE);
    opening.onupgradeneeded = () => opening.result.createObjectStore(DATABASE);
    opening.onerror = () => reject(opening.error);
    opening.onsuccess = () => {
      const database = opening.result;
      const transaction = database.transaction(DATABASE, mode);
      const request = operation(transaction.objectStore(DATABASE));
      transaction.oncomplete = () => resolve(request.result);
      transaction.onabort = () => reject(transaction.error);
      database.close();
    };
  });
}
