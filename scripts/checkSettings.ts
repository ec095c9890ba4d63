import { readSettings, sandboxDefaults } from '../settings';

/** The sandbox has an IP address or is on "localhost", a real backend has a domain name. */
const isSandbox = (url: string) => /^(localhost|[\d.]+|\[.+\])$/.test(new URL(url).hostname);

/** Settings that the build or the app can't use in another format. */
const formats = [
  { name: 'BASE_URL', format: /^https?:\/\/[^/]/i, example: 'https://www.example.com/' },
  { name: 'LINK_HOST', format: /^[^/:]*$/, example: 'www.example.com' },
  { name: 'BUILD_NUMBER', format: /^[1-9]\d*$/, example: '12' },
] as const;

/** Throws an error if a setting is malformed, or if one is missing that another one requires. */
export function checkSettings(environment: Readonly<Record<string, string | undefined>>) {
  const settings = readSettings(environment);
  const { ANALYTICS_HOST, ANALYTICS_KEY, BASE_URL } = settings;
  for (const { name, format, example } of formats) {
    if (!format.test(settings[name])) throw new Error(`${name} must look like ${example}, not "${settings[name]}"`);
  }
  // Without a host, the analytics package sends the customers' data to a server in the USA.
  if (ANALYTICS_KEY && !ANALYTICS_HOST) throw new Error('ANALYTICS_KEY needs ANALYTICS_HOST');
  const missing = Object.keys(sandboxDefaults).filter((name) => !environment[name]);
  if (!isSandbox(BASE_URL) && missing.length > 0) {
    throw new Error(`These settings are missing for ${BASE_URL}: ${missing.join(', ')}. See settings.ts.`);
  }
}
