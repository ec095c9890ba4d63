/** The addresses of the chain that open something in the app, by the first step of their path. */
export const UniversalLinksManager = {
  VEMO_TURN: 'vemoturn',
  RATE_SAD: 'velmarket_shippingpolls',
  VM_LOGIN: 'vmlogin',
} as const;

/** The text between the third "/" and the fourth; without a fourth there is no key. */
export function keyOf(url: string): string | undefined {
  const [, , , key, rest] = url.split('/');
  return rest === undefined ? undefined : key;
}

/** The address's query, as it stands there: nothing is decoded. Of two equal names the later counts. */
export const parseLinkQuery = (url: string): Partial<Record<string, string>> =>
  Object.fromEntries([...url.matchAll(/[?&]([^=#]+)=([^&#]*)/g)].map(([, name, value]) => [name, value]));
