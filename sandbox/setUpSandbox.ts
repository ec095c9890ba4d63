import { sandboxClient } from './client';
import { startSandbox } from './server';

type RequestOptions = { as?: string; store?: string; body?: object; versioned?: false };

/**
 * Starts a sandbox for a test file on a free port, and resets it before each test. `request` sends requests like the
 * app's.
 */
export function setUpSandbox() {
  // The port is set when the sandbox has started.
  const address = new URL('http://127.0.0.1');
  const client = sandboxClient(address);
  let running: Awaited<ReturnType<typeof startSandbox>>;
  beforeAll(async () => {
    running = await startSandbox({ port: 0, quiet: true });
    address.href = running.address;
  });
  beforeEach(() => client.reset());
  afterAll(() => running.stop());

  const request = async (
    method: string,
    path: string,
    { as = 'anonymous', store = 'velmarket_gc', body, versioned }: RequestOptions = {},
  ) => {
    const url = new URL(`/rest/${store}/app/V1/${path}`, address);
    if (versioned !== false) url.searchParams.set('apiVersion', '12');
    const headers = { Authorization: `Bearer sandbox-${as}`, 'Content-Type': 'application/json' };
    const response = await fetch(url, { method, headers, body: body && JSON.stringify(body) });
    return { status: response.status, ...(await response.json()) };
  };
  return { request, client, address };
}
