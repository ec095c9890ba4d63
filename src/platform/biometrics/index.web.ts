export type * from './types';
import { fromBase64, toBase64 } from '../base64';
import type { Biometrics } from './types';

// The browser checks a fingerprint, a face or the device's PIN before it uses this passkey. Only that check matters, so
// the signature isn't verified.
const PASSKEY_STORAGE_KEY = 'biometrics.key';
const randomBytes = () => crypto.getRandomValues(new Uint8Array(32));

async function createPasskey(name: string): Promise<boolean> {
  const key = await navigator.credentials.create({
    publicKey: {
      challenge: randomBytes(),
      rp: { name },
      user: { id: randomBytes(), name, displayName: name },
      pubKeyCredParams: [
        { type: 'public-key', alg: -7 },
        { type: 'public-key', alg: -257 },
      ],
      authenticatorSelection: { authenticatorAttachment: 'platform', userVerification: 'required' },
    },
  });
  if (!(key instanceof PublicKeyCredential)) return false;
  localStorage.setItem(PASSKEY_STORAGE_KEY, toBase64(new Uint8Array(key.rawId)));
  return true;
}

async function confirmWithPasskey(id: string): Promise<boolean> {
  const key = await navigator.credentials.get({
    publicKey: {
      challenge: randomBytes(),
      allowCredentials: [{ type: 'public-key', id: fromBase64(id) }],
      userVerification: 'required',
    },
  });
  return key !== null;
}

/** Browsers create passkeys only for domains, not for IP addresses. */
const hasDomain = () => !/^[\d.]+$|^\[/.test(location.hostname);

export const biometrics: Biometrics = {
  getSensorType: async () => {
    if (!('PublicKeyCredential' in globalThis) || !hasDomain()) return undefined;
    const hasSensor = await PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable().catch(() => false);
    return hasSensor ? 'finger' : undefined;
  },
  confirm: async () => {
    const id = localStorage.getItem(PASSKEY_STORAGE_KEY);
    try {
      return await (id ? confirmWithPasskey(id) : createPasskey(document.title));
    } catch {
      return false;
    }
  },
};
