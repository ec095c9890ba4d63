export type * from './types';
import { fromBase64, toBase64 } from '../base64';
import type { Biometrics } from './types';

// The browser checks a finger, a face or the device's PIN with a key of its own. It stands for nothing else, so nobody
// has to verify what it signs.
const ENTRY = 'biometrics.key';
const noise = () => crypto.getRandomValues(new Uint8Array(32));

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
  localStorage.setItem(ENTRY, toBase64(new Uint8Array(key.rawId)));
  return true;
}

async function askKey(id: string): Promise<boolean> {
  const key = await navigator.credentials.get({
    publicKey: {
      challenge: noise(),
      allowCredentials: [{ type: 'public-key', id: fromBase64(id) }],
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
