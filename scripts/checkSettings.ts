import { readSettings, sandboxDefaults } from '../settings';

/** The sandbox has an IP address or is on "localhost", a real backend has a domain name. */
const isSandbox = (url: string) => /^(localhost|[\d.]+|\[.+\])$/.test(new URL(url).hostname);

/** Throws an error if a setting is missing that another one requires. */
export function checkSettings(environment: Readonly<Record<string, string | undefined>>) {
  const { ANALYTICS_HOST, ANALYTICS_KEY, BASE_URL } = readSettings(environment);
  // Without a host, the analytics package sends the customers' data to a server in the USA.
  if (ANALYTICS_KEY && !ANALYTICS_HOST) throw new Error('ANALYTICS_KEY needs ANALYTICS_HOST');
  const missing = Object.keys(sandboxDefaults).filter((name) => !environment[name]);
  if (!isSandbox(BASE_URL) && missing.length > 0) {
    throw new Error(`These settings are missing for ${BASE_URL}: ${missing.join(', ')}. See settings.ts.`);
  }
}
