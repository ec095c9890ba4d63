/** Measures the built apps in a folder, `app` and `plain`, for `bench.mjs`. */
import { join } from 'node:path';
import { type BrowserContext, type Page, chromium } from 'playwright-core';
import { cartOf } from '../sandbox/cart/cartFor';
import { type Article, articles, isSoldIn } from '../sandbox/catalog/articles';
import { type Item, productOf } from '../sandbox/catalog/products';
import { sandboxClient } from '../sandbox/client';
import { startSandbox } from '../sandbox/server';
import { readSettings } from '../settings';
import { phones, serveApp } from '../tests/app';
import { logIn, usedPhone } from '../tests/customer';

const RUNS = 7;
const TIMES_SLOWER = 4;
const MANY = 500;
const { BASE_URL, DEFAULT_STORE_CODE } = readSettings({});

type Connection = { latency: number; downloadThroughput: number; uploadThroughput: number };

const MEGABIT = 1_000_000 / 8;
const mobile: Connection = { latency: 150, downloadThroughput: 9 * MEGABIT, uploadThroughput: 9 * MEGABIT };

const reader = { store: DEFAULT_STORE_CODE, language: 'en' } as const;
const plain = articles.filter((article) => !article.isWeighed && !article.choices && isSoldIn(article, reader.store));

/** Many products that are sold by the piece, without anything to choose. */
const items = Array.from({ length: MANY }, (_, index): Item => {
  const id = String(100_000 + index);
  return { id, sku: id, article: plain[index % plain.length] as Article, unit: 'UN' };
});
const products = items.map((item, position) => ({
  ...productOf(item, reader),
  category_id: String(position),
  position,
}));
const fullCart = cartOf(
  items.map((item, index) => ({ id: String(index + 1), item, amount: 1, chosen: {} })),
  { ...reader, customer: { id: '' } },
);

/** Opens a page on a slow phone that has none of the app's files yet. */
async function open(context: BrowserContext, address: string, connection?: Connection): Promise<Page> {
  const page = await context.newPage();
  const phone = await context.newCDPSession(page);
  await phone.send('Network.enable');
  await phone.send('Network.setCacheDisabled', { cacheDisabled: true });
  if (connection) await phone.send('Network.emulateNetworkConditions', { offline: false, ...connection });
  await phone.send('Emulation.setCPUThrottlingRate', { rate: TIMES_SLOWER });
  await page.goto(address, { waitUntil: 'commit' });
  return page;
}

/** When something is painted and the page is free to answer a touch, and the bytes of script that this took. */
async function startOf(context: BrowserContext, address: string, something: string, connection?: Connection) {
  const page = await open(context, address, connection);
  const start = await page.evaluate(
    (selector) =>
      new Promise<{ time: number; bytes: number }>((resolve, reject) => {
        setTimeout(() => reject(new Error(`Nothing was shown of ${selector}`)), 60_000);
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

/** How far the list has been scrolled that a card stands in. */
const scrolledBy = (page: Page) =>
  plus(page).evaluate((card) => {
    let list = card.parentElement;
    while (list && list.scrollHeight <= list.clientHeight + 1000) list = list.parentElement;
    return list?.scrollTop ?? 0;
  });

/** The longest frame while the list is rolled through. */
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
  const wheel = { x: 180, y: 400, gestureSourceType: 'mouse' } as const;
  await phone.send('Input.synthesizeScrollGesture', { ...wheel, yDistance: -12_000, speed: 3000 });
  const way = await scrolledBy(page);
  if (way < 10_000) throw new Error(`The list was to be scrolled by 12000 points, and went ${way}`);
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
    if (name === 'root/CartReducer') performance.measure('save', { start });
  };
}

/** Walks through a long list, with a full cart, as a customer does who buys a second piece. */
async function shop(context: BrowserContext, address: string) {
  const page = await open(context, address);
  await openList(page);
  await plus(page).waitFor();
  await page.waitForTimeout(1000);
  const tapped = await tap(page);
  await page.waitForTimeout(2000);
  const saved = await longest(page, 'save');
  const scrolled = await scroll(page);
  await page.close();
  return { tapped, scrolled, saved };
}

const median = (values: readonly number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;
const milliseconds = (time: number) => `${Math.round(time)} ms`;
const kilobytes = (bytes: number) => `${Math.round(bytes / 1000)} kB`;

/** The goals are what has been reached: a change that misses one has made the app slower. */
function print(title: string, value: number, goal: number, unit: (value: number) => string, plain?: number) {
  const beside = plain === undefined ? '' : `${(value / plain).toFixed(2)} times the plain app's ${unit(plain)}`;
  const columns = [title.padEnd(50), unit(value).padStart(8), `  goal ${unit(goal)}`.padEnd(16)];
  console.log(`${value <= goal ? '✓' : '✗'} ${columns.join('')}${beside}`);
}

/** Measures the same things several times, and gives the median of each: times in milliseconds, or bytes. */
async function medians<Name extends string>(title: string, measureOnce: () => Promise<Record<Name, number>>) {
  const runs: Record<Name, number>[] = [];
  for (let run = 1; run <= RUNS; run++) {
    process.stdout.write(`\r${title} ${run} of ${RUNS} … `);
    runs.push(await measureOnce());
  }
  const names = Object.keys(runs[0] ?? {}) as Name[];
  return Object.fromEntries(names.map((name) => [name, median(runs.map((run) => run[name]))])) as Record<Name, number>;
}

async function measure(folder: string) {
  const [backend, app, plain] = await Promise.all([
    startSandbox({ port: 0, quiet: true }),
    serveApp(join(folder, 'app'), { compressed: true }),
    serveApp(join(folder, 'plain'), { compressed: true }),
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

  const sandbox = sandboxClient(backend.address);
  // The day before, the customer logged in.
  const dayBefore = await customer.newPage();
  await dayBefore.goto(app.address);
  await dayBefore.getByRole('tab').first().waitFor();
  await logIn(dayBefore, sandbox);
  await dayBefore.waitForTimeout(1500);
  await dayBefore.close();

  const [row, card] = ['#root div[dir]', '[aria-label^="Add, "], [aria-label^="+, "]'];
  const starts = await medians('Start', async () => {
    const beside = await startOf(stranger, plain.address, row);
    const home = await startOf(customer, app.address, card);
    return {
      plain: beside.time,
      plainBytes: beside.bytes,
      plainMobile: (await startOf(stranger, plain.address, row, mobile)).time,
      home: home.time,
      homeBytes: home.bytes,
      homeMobile: (await startOf(customer, app.address, card, mobile)).time,
    };
  });

  await sandbox.next({ match: { path: 'catalog/search' }, times: 1000, body: { products } });
  for (const path of ['cart', 'cart/products']) {
    await sandbox.next({ match: { path }, times: 1000, body: fullCart });
  }
  const walks = await medians('Walk', () => shop(customer, app.address));

  await browser.close();
  app.stop();
  plain.stop();
  await backend.stop();
  return { ...starts, ...walks };
}

void measure(process.argv[2] ?? '').then((of) => {
  console.log(`\rMedians of ${RUNS} runs on a processor ${TIMES_SLOWER} times slower than this one\n`);
  print('The home can be used, for a returning customer', of.home, 2.75 * of.plain, milliseconds, of.plain);
  print('The same on a mobile connection', of.homeMobile, 1.9 * of.plainMobile, milliseconds, of.plainMobile);
  print('Scripts loaded until then', of.homeBytes, 2.1 * of.plainBytes, kilobytes, of.plainBytes);
  print('A tap on + is painted', of.tapped, 100, milliseconds);
  print(`Longest frame while ${MANY} products are scrolled`, of.scrolled, 50, milliseconds);
  print(`Longest block while ${MANY} cart lines are saved`, of.saved, 50, milliseconds);
});
