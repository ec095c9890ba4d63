import { settings } from '.';

/**
 * Returns the URL of a phone feature that the sandbox simulates for browsers, such as push messages. `undefined` unless
 * the backend runs on this computer.
 */
export function getSandboxUrl(service: string): URL | undefined {
  const url = new URL(`/_sandbox/${service}`, settings.BASE_URL);
  return ['127.0.0.1', 'localhost'].includes(url.hostname) ? url : undefined;
}
