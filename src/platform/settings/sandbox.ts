import { settings } from '.';

/** Where the sandbox plays a service of the phone for browsers. It runs on the developer's own computer. */
export function sandboxAddress(service: string): URL | undefined {
  const address = new URL(`/_sandbox/${service}`, settings.BASE_URL);
  return ['127.0.0.1', 'localhost'].includes(address.hostname) ? address : undefined;
}
