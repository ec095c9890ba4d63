import { readFile } from 'node:fs/promises';
import assert from 'node:assert/strict';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import { after, afterEach, before, beforeEach } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import {
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  type Locator,
  type Page,
  chromium,
} from 'playwright-core';
import { sandboxClient } from '../sandbox/client';
import { startSandbox } from '../sandbox/server';
import { readSettings } from '../settings';

const APP_FOLDER = process.env.APP_FOLDER ?? '.cache/app';
const { BASE_URL } = readSettings({});

const contentTypes: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.jpg': 'image/jpeg',
  '.ttf': 'font/ttf',
};

type ServedFile = { body: Buffer; headers: Record<string, string> };

/** Serves a built app. A URL without a file returns index.html, so that deep links work. */
export async function serveApp(folder = APP_FOLDER, { compressed = false } = {}) {
  const files = new Map<string, ServedFile>();
  const read = async (path: string): Promise<ServedFile> => {
    const body = await readFile(join(folder, path));
    const headers = { 'Content-Type': contentTypes[extname(path)] ?? 'application/octet-stream' };
    return compressed
      ? { body: brotliCompressSync(body), headers: { ...headers, 'Content-Encoding': 'br' } }
      : { body, headers };
  };
  const server = createServer(async ({ url = '/' }, response) => {
    const path = normalize(decodeURIComponent(new URL(url, 'http://app').pathname));
    const file = files.get(path) ?? (await read(path).catch(() => read('index.html')));
    files.set(path, file);
    response.writeHead(200, file.headers).end(file.body);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as AddressInfo;
  return { address: `http://127.0.0.1:${port}/`, stop: () => server.close() };
}

/** Screen sizes of phones, in pixels. */
export const phoneSizes = {
  small: { width: 360, height: 640 },
  large: { width: 430, height: 932 },
};

/** Sets the phone's font scale. The browser applies it only in a context with `isMobile`. */
export const scaleText = (context: BrowserContext, scale: number) =>
  context.addInitScript((percent) => {
    const sheet = new CSSStyleSheet();
    sheet.replaceSync(`html { text-size-adjust: ${percent}% !important }`);
    document.adoptedStyleSheets.push(sheet);
  }, 100 * scale);

/**
 * Moves the page's clock forward before each click and key press, except for the second click of a double click. The app
 * ignores taps on controls that have just appeared, but Playwright clicks at once.
 */
const skipTapDelay = (context: BrowserContext) =>
  context.addInitScript(() => {
    const clock = performance.now.bind(performance);
    let ahead = 0;
    performance.now = () => clock() + ahead;
    window.addEventListener('mousedown', ({ detail }) => (ahead += detail === 1 ? 400 : 0), { capture: true });
    window.addEventListener('keydown', ({ repeat }) => (ahead += repeat ? 0 : 400), { capture: true });
  });

/** Repeats `read` until it returns a truthy value, and returns that. Fails after 30 s. */
export async function waitUntil<Answer>(read: () => Promise<Answer>) {
  const end = Date.now() + 30_000;
  for (;;) {
    const answer = await read();
    if (answer) return answer;
    assert.ok(Date.now() < end, `Timeout: ${read}`);
    await wait(50);
  }
}

/** Waits until an element has stopped moving. */
export const waitUntilStill = async (element: Locator) =>
  (await element.elementHandle())?.waitForElementState('stable');

type OpenOptions = BrowserContextOptions & { path?: string; textScale?: number };

/**
 * Starts a browser, the built app and a sandbox for a test file. Call `const app = setUpApp();` at the top, and
 * `await app.open()` in each test: it returns the page. All pages are closed after each test.
 */
export function setUpApp() {
  let browser: Browser;
  let served: Awaited<ReturnType<typeof serveApp>>;
  let backend: Awaited<ReturnType<typeof startSandbox>>;
  let sandbox: ReturnType<typeof sandboxClient>;

  before(async () => {
    [browser, served, backend] = await Promise.all([
      chromium.launch({
        executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium',
        // External links must fail at once. A real DNS lookup can take many seconds.
        args: ['--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE 127.0.0.1'],
      }),
      serveApp(),
      startSandbox({ port: 0, quiet: true }),
    ]);
    const client = sandboxClient(backend.address);
    sandbox = {
      ...client,
      // Repeat a push message until the app, which may have just started, receives it.
      sendPushMessage: (message) => waitUntil(() => client.sendPushMessage(message)),
    };
  });

  beforeEach(() => sandbox.reset());

  afterEach(async () => {
    // An open page would also get the push messages of the next test.
    await Promise.all(browser.contexts().map((phone) => phone.close()));
  });

  after(async () => {
    await browser.close();
    served.stop();
    await backend.stop();
  });

  /** Returns a new browser context. Its requests for the backend go to the test file's sandbox. */
  async function newPhone({ textScale = 1, ...options }: Omit<OpenOptions, 'path'> = {}) {
    const isMobile = textScale !== 1;
    const context = await browser.newContext({ viewport: phoneSizes.small, locale: 'en-GB', isMobile, ...options });
    if (isMobile) await scaleText(context, textScale);
    await skipTapDelay(context);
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
    /** Opens the app on a new phone. Pass `usedPhoneOptions(app.address)` to skip the welcome pages. */
    async open({ path = '', ...options }: OpenOptions = {}): Promise<Page> {
      const page = await (await newPhone(options)).newPage();
      await page.goto(served.address + path);
      return page;
    },
  };
}
