import type { Credentials } from './credentials.types';

type Sealed = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };
type Vault = { database: IDBDatabase; key: CryptoKey };

const answerOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** A write counts once its transaction is through: a full disk shows only then. */
const written = (transaction: IDBTransaction) =>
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
  // Made before the transaction, which would end while we wait for it.
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  const transaction = database.transaction('keys', 'readwrite');
  const keys = transaction.objectStore('keys');
  const done = written(transaction);
  // Another tab may have been faster. With a key for each tab, neither could read what the other wrote.
  const faster: CryptoKey | undefined = await answerOf(keys.get('main'));
  if (!faster) keys.add(fresh, 'main');
  await done;
  return faster ?? fresh;
}

const cipher = (name: string, iv: Uint8Array<ArrayBuffer>): AesGcmParams => ({
  name: 'AES-GCM',
  iv,
  // Ties a value to its name: one entry copied over another can't be read.
  additionalData: new TextEncoder().encode(name),
});

/**
 * Secrets in a browser: encrypted with a key that no script can read out, in a database of that name. Whoever copies the
 * browser's files or its storage gets nothing to sign in with.
 */
export function encryptedStore(databaseName: string): Credentials {
  let opening: Promise<Vault> | undefined;

  function open(): Promise<Vault> {
    opening ??= (async () => {
      const database = await openDatabase(databaseName);
      // Closed when the member clears the site's data: open it anew at the next call.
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

  // A start waits for what is in here: it is opened while the rest of the code is still being read.
  open().catch(() => {});

  return {
    async get(name) {
      const { database, key } = await open();
      const sealed: Sealed | undefined = await answerOf(database.transaction('values').objectStore('values').get(name));
      if (!sealed) return null;
      try {
        return new TextDecoder().decode(await crypto.subtle.decrypt(cipher(name, sealed.iv), key, sealed.data));
      } catch {
        // Written with a key that is gone. For the app that is the same as nothing: the member signs in again.
        return null;
      }
    },
    async set(name, value) {
      const { database, key } = await open();
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const data = await crypto.subtle.encrypt(cipher(name, iv), key, new TextEncoder().encode(value));
      const transaction = database.transaction('values', 'readwrite');
      transaction.objectStore('values').put({ iv, data } satisfies Sealed, name);
      await written(transaction);
    },
    async remove(name) {
      const { database } = await open();
      const transaction = database.transaction('values', 'readwrite');
      transaction.objectStore('values').delete(name);
      await written(transaction);
    },
  };
}
