import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';
import { after, before, beforeEach } from 'node:test';
import { type Browser, type BrowserContextOptions, type Page, chromium } from 'playwright-core';
import { sandboxClient } from '../sandbox/client';
import { startSandbox } from '../sandbox/server';
import { readSettings } from '../settings';

const BUILT = process.env.APP_FOLDER ?? '.cache/app';
const { BASE_URL } = readSettings({});

const types: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.jpg': 'image/jpeg',
  '.ttf': 'font/ttf',
};

/** Serves a built app; an address that is no file opens the app itself. */
export async function serveApp(folder = BUILT) {
  const read = async (path: string) => ({ body: await readFile(join(folder, path)), type: types[extname(path)] });
  const server = createServer(async ({ url = '/' }, response) => {
    const path = normalize(decodeURIComponent(new URL(url, 'http://app').pathname));
    const { body, type } = await read(path).catch(() => read('index.html'));
    response.writeHead(200, { 'Content-Type': type ?? 'application/octet-stream' }).end(body);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as AddressInfo;
  return { address: `http://127.0.0.1:${port}/`, stop: () => server.close() };
}

export const phones = {
  small: { width: 360, height: 640 },
  large: { width: 430, height: 932 },
};

type Options = BrowserContextOptions & { path?: string };

/**
 * Gives a test file the built app in a real browser, with a sandbox of its own:
 * `const app = useApp();` then, in a test, `const page = await app.open();`
 */
export function useApp() {
  let browser: Browser;
  let served: Awaited<ReturnType<typeof serveApp>>;
  let backend: Awaited<ReturnType<typeof startSandbox>>;
  let sandbox: ReturnType<typeof sandboxClient>;

  before(async () => {
    [browser, served, backend] = await Promise.all([
      chromium.launch({ executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium' }),
      serveApp(),
      startSandbox({ port: 0, quiet: true }),
    ]);
    sandbox = sandboxClient(backend.address);
  });

  beforeEach(() => sandbox.reset());

  after(async () => {
    await browser.close();
    served.stop();
    await backend.stop();
  });

  /** The built app looks for its backend at one address; here it finds this file's own. */
  async function newPhone(options: BrowserContextOptions = {}) {
    const context = await browser.newContext({ viewport: phones.small, locale: 'en-GB', ...options });
    await context.route(`${BASE_URL}**`, (route) => {
      const { pathname, search } = new URL(route.request().url());
      return route.continue({ url: new URL(pathname + search, backend.address).href });
    });
    return context;
  }

  return {
    newPhone,
    get address() {
      return served.address;
    },
    get sandbox() {
      return sandbox;
    },
    /** Opens the app on a phone that has never seen it. */
    async open({ path = '', ...options }: Options = {}): Promise<Page> {
      const page = await (await newPhone(options)).newPage();
      await page.goto(served.address + path);
      return page;
    },
  };
}
