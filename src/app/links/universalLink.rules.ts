/** First part of the path of each deep link that the app handles. */
export const UniversalLinksManager = {
  VEMO_TURN: 'vemoturn',
  RATE_SAD: 'velmarket_shippingpolls',
  VM_LOGIN: 'vmlogin',
} as const;

/** Returns the text between the third "/" and the fourth. `undefined` without a fourth. */
export function getLinkKey(url: string): string | undefined {
  const [, , , key, rest] = url.split('/');
  return rest === undefined ? undefined : key;
}

/** Parses the URL's query, without decoding it. The last value of a repeated name counts. */
export const parseLinkQuery = (url: string): Partial<Record<string, string>> =>
  Object.fromEntries([...url.matchAll(/[?&]([^=#]+)=([^&#]*)/g)].map(([, name, value]) => [name, value]));
