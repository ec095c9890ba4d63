import { fromBase64, toBase64 } from '../base64';
import type { Secrets } from './types';

// Entries are encrypted with a key that is stored in the browser and that no script can export.
const DATABASE = 'secrets';
const PREFIX = 'secret.';

const toPromise = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.addEventListener('success', () => resolve(request.result));
    request.addEventListener('error', () => reject(request.error ?? new Error('The secure storage failed')));
  });

async function openKeyStore(mode: IDBTransactionMode): Promise<IDBObjectStore> {
  const opening = indexedDB.open(DATABASE, 1);
  opening.addEventListener('upgradeneeded', () => opening.result.createObjectStore('keys'));
  const database = await toPromise(opening);
  return database.transaction('keys', mode).objectStore('keys');
}

async function findOrCreateKey(): Promise<CryptoKey> {
  const existing: unknown = await toPromise((await openKeyStore('readonly')).get('key'));
  if (existing instanceof CryptoKey) return existing;
  const created = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await toPromise((await openKeyStore('readwrite')).put(created, 'key'));
  return created;
}

let key: Promise<CryptoKey> | undefined;
const getKey = () => (key ??= findOrCreateKey());

export const secrets: Secrets = {
  read: async (name) => {
    const entry = localStorage.getItem(PREFIX + name);
    if (!entry) return null;
    const [iv = '', data = ''] = entry.split('.');
    const decrypted = await crypto.subtle.decrypt(
      { name: 'AES-GCM', iv: fromBase64(iv) },
      await getKey(),
      fromBase64(data),
    );
    return new TextDecoder().decode(decrypted);
  },
  write: async (name, value) => {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await getKey(), new TextEncoder().encode(value));
    localStorage.setItem(PREFIX + name, `${toBase64(iv)}.${toBase64(new Uint8Array(data))}`);
  },
  remove: async (name) => localStorage.removeItem(PREFIX + name),
  onOtherTabChange: (listener) => {
    // The name is missing if the whole storage was cleared.
    window.addEventListener('storage', ({ key: name }) => {
      if (name?.startsWith(PREFIX) ?? true) listener();
    });
    // Browsers don't send a suspended tab the events that it has missed.
    document.addEventListener('visibilitychange', () => {
      if (document.visibilityState === 'visible') listener();
    });
  },
};
