import type { Credentials } from './credentials.types';

type Sealed = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };
type Vault = { database: IDBDatabase; key: CryptoKey };

const answerOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** Waits for the end of the transaction, because a full disk is only reported then. */
const completed = (transaction: IDBTransaction) =>
  new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });

function openDatabase(name: string): Promise<IDBDatabase> {
  const request = indexedDB.open(name, 1);
  request.onupgradeneeded = () => {
    request.result.createObjectStore('keys');
    request.result.createObjectStore('values');
  };
  return answerOf(request);
}

async function findOrMakeKey(database: IDBDatabase): Promise<CryptoKey> {
  const kept: CryptoKey | undefined = await answerOf(database.transaction('keys').objectStore('keys').get('main'));
  if (kept) return kept;
  // Create the key before the transaction, which would end while waiting for it.
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const transaction = database.transaction('keys', 'readwrite');
  const keys = transaction.objectStore('keys');
  const done = completed(transaction);
  // Another tab may already have stored a key. With two keys, the tabs couldn't read each other's values.
  const existing: CryptoKey | undefined = await answerOf(keys.get('main'));
  if (!existing) keys.add(fresh, 'main');
  await done;
  return existing ?? fresh;
}

const cipher = (name: string, iv: Uint8Array<ArrayBuffer>): AesGcmParams => ({
  name: 'AES-GCM',
  iv,
  // Binds a value to its name, so that it can't be read if it is copied to another name.
  additionalData: new TextEncoder().encode(name),
});

/**
 * Stores secrets in a browser. They are encrypted with a key that scripts can use but not read, so copied browser files
 * are useless for signing in.
 */
export function encryptedStore(databaseName: string): Credentials {
  let opening: Promise<Vault> | undefined;

  function open(): Promise<Vault> {
    opening ??= (async () => {
      const database = await openDatabase(databaseName);
      // This happens when the member clears the site's data. The next call opens the database again.
      database.onclose = () => {
        opening = undefined;
      };
      return { database, key: await findOrMakeKey(database) };
    })().catch((error) => {
      opening = undefined;
      throw error;
    });
    return opening;
  }

  // Open the database right away, because the start of the app needs it.
  open().catch(() => {});

  return {
    async get(name) {
      const { database, key } = await open();
      const sealed: Sealed | undefined = await answerOf(database.transaction('values').objectStore('values').get(name));
      if (!sealed) return null;
      try {
        return new TextDecoder().decode(await crypto.subtle.decrypt(cipher(name, sealed.iv), key, sealed.data));
      } catch {
        // The key has been replaced, so the value is lost and the member signs in again.
        return null;
      }
    },
    async set(name, value) {
      const { database, key } = await open();
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const data = await crypto.subtle.encrypt(cipher(name, iv), key, new TextEncoder().encode(value));
      const transaction = database.transaction('values', 'readwrite');
      transaction.objectStore('values').put({ iv, data } satisfies Sealed, name);
      await completed(transaction);
    },
    async remove(name) {
      const { database } = await open();
      const transaction = database.transaction('values', 'readwrite');
      transaction.objectStore('values').delete(name);
      await completed(transaction);
    },
  };
}
