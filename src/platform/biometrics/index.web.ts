export type * from './types';
import type { Biometrics } from './types';

// The browser checks a finger, a face or the device's PIN with a key of its own. It stands for nothing else, so nobody
// has to verify what it signs.
const ENTRY = 'biometrics.key';
const noise = () => crypto.getRandomValues(new Uint8Array(32));
const toText = (bytes: ArrayBuffer) => btoa(String.fromCharCode(...new Uint8Array(bytes)));
const toBytes = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

async function createKey(name: string): Promise<boolean> {
  const key = await navigator.credentials.create({
    publicKey: {
      challenge: noise(),
      rp: { name },
      user: { id: noise(), name, displayName: name },
      pubKeyCredParams: [
        { type: 'public-key', alg: -7 },
        { type: 'public-key', alg: -257 },
      ],
      authenticatorSelection: { authenticatorAttachment: 'platform', userVerification: 'required' },
    },
  });
  if (!(key instanceof PublicKeyCredential)) return false;
  localStorage.setItem(ENTRY, toText(key.rawId));
  return true;
}

async function askKey(id: string): Promise<boolean> {
  const key = await navigator.credentials.get({
    publicKey: {
      challenge: noise(),
      allowCredentials: [{ type: 'public-key', id: toBytes(id) }],
      userVerification: 'required',
    },
  });
  return key !== null;
}

/** Keys belong to a domain; a bare IP address gets none. */
const hasDomain = () => !/^[\d.]+$|^\[/.test(location.hostname);

export const biometrics: Biometrics = {
  find: async () => {
    if (!('PublicKeyCredential' in globalThis) || !hasDomain()) return undefined;
    const isThere = await PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable().catch(() => false);
    return isThere ? 'finger' : undefined;
  },
  confirm: async () => {
    const id = localStorage.getItem(ENTRY);
    try {
      return await (id ? askKey(id) : createKey(document.title));
    } catch {
      return false;
    }
  },
};
