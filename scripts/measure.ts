/** Measures the built apps in a folder, `app` and `empty`, for `bench.mjs`. */
import { join } from 'node:path';
import { type BrowserContext, type Page, chromium } from 'playwright-core';
import { articles } from '../sandbox/catalog/articles';
import { productOf } from '../sandbox/catalog/products';
import { sandboxClient } from '../sandbox/client';
import { startSandbox } from '../sandbox/server';
import { readSettings } from '../settings';
import { phones, serveApp } from '../tests/app';
import { logIn, usedPhone } from '../tests/customer';

const RUNS = 7;
const TIMES_SLOWER = 4;
const { BASE_URL, DEFAULT_STORE_CODE } = readSettings({});

/** 500 products that are sold by the piece, without anything to choose. */
function longList() {
  const plain = articles.filter(({ isWeighed, choices }) => !isWeighed && !choices);
  const products = plain.map((article) => productOf(article, { store: DEFAULT_STORE_CODE, language: 'en' }));
  return Array.from({ length: 500 }, (_, index) => ({
    ...products[index % products.length],
    category_id: String(index),
    position: index,
  }));
}

/** Opens a page on a slow phone that has none of the app's files yet. */
async function open(context: BrowserContext, address: string): Promise<Page> {
  const page = await context.newPage();
  const phone = await context.newCDPSession(page);
  await phone.send('Network.setCacheDisabled', { cacheDisabled: true });
  await phone.send('Emulation.setCPUThrottlingRate', { rate: TIMES_SLOWER });
  await page.goto(address, { waitUntil: 'commit' });
  return page;
}

/** When something is painted and the page is free to answer a touch, and the bytes of script that this took. */
async function startOf(context: BrowserContext, address: string, something: string) {
  const page = await open(context, address);
  const start = await page.evaluate(
    (selector) =>
      new Promise<{ time: number; bytes: number }>((resolve) => {
        const read = () => {
          const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
          const scripts = files.filter(({ name }) => name.endsWith('.js'));
          const bytes = scripts.reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0);
          resolve({ time: performance.now(), bytes });
        };
        const look = () =>
          document.querySelector(selector)?.checkVisibility() ? setTimeout(read) : requestAnimationFrame(look);
        requestAnimationFrame(look);
      }),
    something,
  );
  await page.close();
  return start;
}

const plus = (page: Page) => page.getByRole('button', { name: /^\+, / }).first();

async function openList(page: Page) {
  await page.getByRole('button', { name: 'Search', exact: true }).first().click();
  const field = page.getByRole('textbox', { name: 'Search product' });
  await field.fill('everything');
  await field.press('Enter');
}

/** The time from the touch on "+" until another quantity is painted. */
async function tap(page: Page): Promise<number> {
  const painted = plus(page).evaluate(
    ({ parentElement: stepper }) =>
      new Promise<number>((resolve) => {
        const before = stepper?.textContent;
        const watch = (start: number) =>
          requestAnimationFrame(() =>
            stepper?.textContent === before ? watch(start) : setTimeout(() => resolve(performance.now() - start)),
          );
        addEventListener('pointerdown', ({ timeStamp }) => watch(timeStamp), { once: true, capture: true });
      }),
  );
  await plus(page).tap();
  return painted;
}

/** The longest of the times that the page has measured under a name. */
const longest = (page: Page, name: string) =>
  page.evaluate((of) => Math.max(...performance.getEntriesByName(of).map(({ duration }) => duration)), name);

/** The longest frame while a finger rolls through the list. */
async function scroll(page: Page): Promise<number> {
  await page.evaluate(() => {
    let start = performance.now();
    const frame = () => {
      performance.measure('frame', { start });
      start = performance.now();
      requestAnimationFrame(frame);
    };
    requestAnimationFrame(frame);
  });
  const phone = await page.context().newCDPSession(page);
  const finger = { x: 180, y: 400, gestureSourceType: 'touch' } as const;
  await phone.send('Input.synthesizeScrollGesture', { ...finger, yDistance: -12_000, speed: 3000 });
  return longest(page, 'frame');
}

/** Measures, from the page's start on, each run of a timer that saves the state. */
function watchSaving() {
  const { setItem } = Storage.prototype;
  const wait = globalThis.setTimeout;
  let start = 0;
  const timed = (run: () => void, time?: number) =>
    wait(() => {
      start = performance.now();
      run();
    }, time);
  Object.assign(globalThis, { setTimeout: timed });
  Storage.prototype.setItem = function write(name, value) {
    setItem.call(this, name, value);
    if (name.startsWith('root/')) performance.measure('save', { start });
  };
}

/** Walks through a long list as a customer does who buys a second piece. */
async function shop(context: BrowserContext, address: string) {
  const page = await open(context, address);
  await openList(page);
  await plus(page).waitFor();
  await page.waitForTimeout(1000);
  const tapped = await tap(page);
  const scrolled = await scroll(page);
  const saved = await longest(page, 'save');
  await page.close();
  return { tapped, scrolled, saved };
}

const median = (values: readonly number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;
const milliseconds = (time: number) => `${Math.round(time)} ms`;
const kilobytes = (bytes: number) => `${Math.round(bytes / 1000)} kB`;

function print(title: string, value: number, goal: number, unit: (value: number) => string, empty?: number) {
  const beside = empty === undefined ? '' : `${(value / empty).toFixed(1)} times the empty app's ${unit(empty)}`;
  const columns = [title.padEnd(50), unit(value).padStart(8), `  goal ${unit(goal)}`.padEnd(16)];
  console.log(`${value <= goal ? '✓' : '✗'} ${columns.join('')}${beside}`);
}

/** What one run measures: times in milliseconds, and bytes. */
type Run = Record<'blank' | 'blankBytes' | 'time' | 'bytes' | 'tapped' | 'scrolled' | 'saved', number>;

async function measure(folder: string) {
  const [backend, app, empty] = await Promise.all([
    startSandbox({ port: 0, quiet: true }),
    serveApp(join(folder, 'app')),
    serveApp(join(folder, 'empty')),
  ]);
  // The built app looks for its backend at one address; here it finds this one.
  const rule = `--host-resolver-rules=MAP ${new URL(BASE_URL).host} ${new URL(backend.address).host}`;
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH, args: [rule] });
  const phone = { viewport: phones.small, locale: 'en-GB', hasTouch: true };
  const stranger = await browser.newContext(phone);
  const customer = await browser.newContext({ ...phone, ...usedPhone(app.address) });
  // What tsx calls in each function with a name.
  for (const context of [stranger, customer]) await context.addInitScript('globalThis.__name = (named) => named');
  await customer.addInitScript(watchSaving);

  // The day before, the customer logged in and put a product into the cart.
  const sandbox = sandboxClient(backend.address);
  await sandbox.next({ match: { path: 'catalog/search' }, times: 1000, body: { products: longList() } });
  const dayBefore = await customer.newPage();
  await dayBefore.goto(app.address);
  await dayBefore.getByRole('tab').first().waitFor();
  await logIn(dayBefore, sandbox);
  await openList(dayBefore);
  await dayBefore
    .getByRole('button', { name: /^Add, / })
    .first()
    .click();
  await plus(dayBefore).waitFor();
  await dayBefore.waitForTimeout(1500);
  await dayBefore.close();

  const runs: Run[] = [];
  for (let run = 1; run <= RUNS; run++) {
    process.stdout.write(`\rRun ${run} of ${RUNS} … `);
    const blank = await startOf(stranger, empty.address, '#root div[dir]');
    const start = await startOf(customer, app.address, '[aria-label^="Add, "]');
    runs.push({ blank: blank.time, blankBytes: blank.bytes, ...start, ...(await shop(customer, app.address)) });
  }
  await browser.close();
  app.stop();
  empty.stop();
  await backend.stop();
  return (name: keyof Run) => median(runs.map((run) => run[name]));
}

void measure(process.argv[2] ?? '').then((of) => {
  console.log(`\rMedians of ${RUNS} runs on a processor ${TIMES_SLOWER} times slower than this one\n`);
  print('The home can be used, for a returning customer', of('time'), 1.5 * of('blank'), milliseconds, of('blank'));
  print('Scripts loaded until then', of('bytes'), 1.5 * of('blankBytes'), kilobytes, of('blankBytes'));
  print('A tap on + is painted', of('tapped'), 100, milliseconds);
  print('Longest frame while 500 products are scrolled', of('scrolled'), 50, milliseconds);
  print('Longest block while the state is saved', of('saved'), 50, milliseconds);
});
