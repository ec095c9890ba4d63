import { settings } from '.';

/**
 * URL at which the sandbox simulates a phone's service for browsers. `undefined` unless the backend runs on this
 * computer.
 */
export function getSandboxUrl(service: string): URL | undefined {
  const url = new URL(`/_sandbox/${service}`, settings.BASE_URL);
  return ['127.0.0.1', 'localhost'].includes(url.hostname) ? url : undefined;
}
