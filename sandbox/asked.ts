import { sandboxClient } from './client';
import { startSandbox } from './server';

type Asked = { as?: string; store?: string; body?: object; versioned?: false };

/** Gives a test file a sandbox of its own, which starts anew for each test, and asks it as the app does. */
export function ownSandbox(port: number) {
  const address = `http://127.0.0.1:${port}`;
  const client = sandboxClient(address);
  let running: Awaited<ReturnType<typeof startSandbox>>;
  beforeAll(async () => {
    running = await startSandbox({ port, quiet: true });
  });
  beforeEach(() => client.reset());
  afterAll(() => running.stop());

  const ask = async (
    method: string,
    path: string,
    { as = 'anonymous', store = 'velmarket_gc', body, versioned }: Asked = {},
  ) => {
    const url = new URL(`/rest/${store}/app/V1/${path}`, address);
    if (versioned !== false) url.searchParams.set('apiVersion', '12');
    const headers = { Authorization: `Bearer sandbox-${as}`, 'Content-Type': 'application/json' };
    const response = await fetch(url, { method, headers, body: body && JSON.stringify(body) });
    return { status: response.status, ...(await response.json()) };
  };
  return { ask, client };
}
