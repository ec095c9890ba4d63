/** Measures the built apps in the folders `app` and `plain`, for `bench.mjs`. */
import { join } from 'node:path';
import { type BrowserContext, type Page, chromium } from 'playwright-core';
import { createCart } from '../sandbox/cart/getCart';
import { type Article, articles, isSoldIn } from '../sandbox/catalog/articles';
import { type Item, toProduct } from '../sandbox/catalog/products';
import { sandboxClient } from '../sandbox/client';
import { startSandbox } from '../sandbox/server';
import { readSettings } from '../settings';
import { phoneSizes, serveApp } from '../tests/app';
import { logIn, usedPhoneOptions } from '../tests/customer';

/**
 * Odd, so that the median has a true middle: index floor(7 / 2) = 3, the fourth of seven sorted
 * values. With an even number it would be the upper of the two middle ones.
 */
const RUNS = 7;
const CPU_SLOWDOWN = 4;
const PRODUCT_COUNT = 500;
const { BASE_URL, DEFAULT_STORE_CODE } = readSettings({});

type NetworkConditions = { latency: number; downloadThroughput: number; uploadThroughput: number };

/**
 * The browser expects throughput in bytes per second, hence the division by 8: 9 × 125,000 =
 * 1,125,000 bytes per second. Latency is in milliseconds.
 */
const MEGABIT = 1_000_000 / 8;
const mobileConnection: NetworkConditions = {
  latency: 150,
  downloadThroughput: 9 * MEGABIT,
  uploadThroughput: 9 * MEGABIT,
};

const storeAndLanguage = { store: DEFAULT_STORE_CODE, language: 'en' } as const;
const simpleArticles = articles.filter(
  (article) => !article.isWeighed && !article.choices && isSoldIn(article, storeAndLanguage.store),
);

/** Products that are sold by the piece and have no options. */
const items = Array.from({ length: PRODUCT_COUNT }, (_, index): Item => {
  const id = String(100_000 + index);
  return { id, sku: id, article: simpleArticles[index % simpleArticles.length] as Article, unit: 'UN' };
});
const products = items.map((item, position) => ({
  ...toProduct(item, storeAndLanguage),
  category_id: String(position),
  position,
}));
const fullCart = createCart(
  items.map((item, index) => ({ id: String(index + 1), item, amount: 1, chosen: {} })),
  { ...storeAndLanguage, customer: { id: '' } },
);

/** Opens a page with a slow processor and an empty cache. */
async function open(context: BrowserContext, url: string, connection?: NetworkConditions): Promise<Page> {
  const page = await context.newPage();
  // The limits below must be set before the page is loaded, or its first requests and scripts
  // would run at full speed.
  const phone = await context.newCDPSession(page);
  await phone.send('Network.enable');
  await phone.send('Network.setCacheDisabled', { cacheDisabled: true });
  if (connection) await phone.send('Network.emulateNetworkConditions', { offline: false, ...connection });
  await phone.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
  // Returns as soon as the new page begins to replace the old one, so that the caller can start to
  // watch while the app is still loading.
  await page.goto(url, { waitUntil: 'commit' });
  return page;
}

/**
 * Measures the time until an element is painted and the page responds to touches, and the size of the loaded scripts.
 */
async function measureStart(context: BrowserContext, url: string, selector: string, connection?: NetworkConditions) {
  const page = await open(context, url, connection);
  const start = await page.evaluate(
    (awaited) =>
      new Promise<{ time: number; bytes: number }>((resolve, reject) => {
        setTimeout(() => reject(new Error(`${awaited} hasn't appeared`)), 60_000);
        const finish = () => {
          const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
          const scripts = files.filter(({ name }) => name.endsWith('.js'));
          const bytes = scripts.reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0);
          // The clock starts at the page's navigation, so the time that passed before this
          // function was injected is included.
          resolve({ time: performance.now(), bytes });
        };
        // Checks once per frame. An animation frame callback runs before its frame is painted, so
        // the timer moves the finish to a later task: it runs when the main thread is free again,
        // and a long task in between counts as part of the start.
        const check = () =>
          document.querySelector(awaited)?.checkVisibility() ? setTimeout(finish) : requestAnimationFrame(check);
        requestAnimationFrame(check);
      }),
    selector,
  );
  await page.close();
  return start;
}

const getPlusButton = (page: Page) => page.getByRole('button', { name: /^\+, / }).first();

async function openList(page: Page) {
  const search = page.getByRole('button', { name: 'Search', exact: true }).first();
  await search.waitFor();
  // The app ignores taps on a button that has just appeared.
  await page.waitForTimeout(1000);
  await search.click();
  const field = page.getByRole('textbox', { name: 'Search product' });
  await field.fill('everything');
  await field.press('Enter');
}

/** Returns the time from a tap on "+" until the new quantity is painted. */
async function measureTap(page: Page): Promise<number> {
  // Not awaited yet: the promise resolves only after a tap, so waiting here would keep the tap
  // below from being sent.
  const painted = getPlusButton(page).evaluate(
    ({ parentElement: stepper }) =>
      new Promise<number>((resolve) => {
        const before = stepper?.textContent;
        // Compares the text in each frame until it differs, then lets a timer run after that
        // frame. If the tap has timestamp 5000, the text differs at 5048 and the timer runs at
        // 5056, the result is 56 ms.
        const watch = (start: number) =>
          requestAnimationFrame(() =>
            stepper?.textContent === before ? watch(start) : setTimeout(() => resolve(performance.now() - start)),
          );
        // The event's timestamp uses the same clock as performance.now() and is set when the input
        // arrives, so a wait for a busy main thread is counted. Capturing on the window comes
        // before the handlers of the elements, which therefore can't stop the event first.
        addEventListener('pointerdown', ({ timeStamp }) => watch(timeStamp), { once: true, capture: true });
      }),
  );
  await getPlusButton(page).tap();
  return painted;
}

/** Returns the longest duration of the page's performance measures with this name. */
const getLongestDuration = (page: Page, name: string) =>
  page.evaluate((measure) => Math.max(...performance.getEntriesByName(measure).map(({ duration }) => duration)), name);

/** Returns the scroll position of the list that contains the first product. */
const getScrollPosition = (page: Page) =>
  getPlusButton(page).evaluate((card) => {
    // Climbs to the nearest ancestor whose content is over 1000 pixels taller than its visible
    // part, which passes over wrappers with little or no overflow. Without one, the result is 0,
    // and the caller's check of the distance fails.
    let list = card.parentElement;
    while (list && list.scrollHeight <= list.clientHeight + 1000) list = list.parentElement;
    return list?.scrollTop ?? 0;
  });

/** Scrolls the list. Returns the duration of the longest frame. */
async function measureLongestScrollFrame(page: Page): Promise<number> {
  await page.evaluate(() => {
    // Each measure runs from one frame callback to the next, so work that blocks the page
    // lengthens it: callbacks at 1000, 1016 and 1090 give 16 and 74 ms. The loop goes on until the
    // page is closed.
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
  const distance = await getScrollPosition(page);
  // A list that stood still would give short frames and a good result, so a gesture that missed it
  // must fail.
  if (distance < 10_000) throw new Error(`The list should have scrolled by 12000 points, but moved by ${distance}`);
  return getLongestDuration(page, 'frame');
}

/** Measures how long each save of the cart blocks the page. Runs in the page, before its scripts. */
function recordSaveTimes() {
  // Playwright sends this function to the page as text, so it can't use variables from outside. It
  // keeps the native functions before replacing them, because the replacements call them.
  const { setItem } = Storage.prototype;
  const wait = globalThis.setTimeout;
  let start = 0;
  const timed = (run: () => void, time?: number) =>
    wait(() => {
      // Remembers when the current timer callback began. A save made in it is then measured
      // together with the work before the write: a callback that begins at 2000 and finishes
      // writing at 2030 gives 30 ms.
      start = performance.now();
      run();
    }, time);
  Object.assign(globalThis, { setTimeout: timed });
  Storage.prototype.setItem = function write(name, value) {
    setItem.call(this, name, value);
    if (name === 'root/CartReducer') performance.measure('save', { start });
  };
}

/** Opens a long list with a full cart, adds a product and scrolls. */
async function measureShopping(context: BrowserContext, url: string) {
  const page = await open(context, url);
  await openList(page);
  await getPlusButton(page).waitFor();
  await page.waitForTimeout(1000);
  const tapped = await measureTap(page);
  // Leaves time for a save after the tap. The value read next is the longest of the saves since
  // the page was opened, not of that one alone.
  await page.waitForTimeout(2000);
  const saved = await getLongestDuration(page, 'save');
  const scrolled = await measureLongestScrollFrame(page);
  await page.close();
  return { tapped, scrolled, saved };
}

/**
 * Sorts a copy, so the runs keep their order; 310, 290 and 305 give 305. Returns 0 for an empty
 * list.
 */
const median = (values: readonly number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;
const formatMilliseconds = (time: number) => `${Math.round(time)} ms`;
const formatKilobytes = (bytes: number) => `${Math.round(bytes / 1000)} kB`;

/** Prints a value and its goal. */
function print(title: string, value: number, goal: number, unit: (value: number) => string, plain?: number) {
  const comparison = plain === undefined ? '' : `${(value / plain).toFixed(2)} times the plain app's ${unit(plain)}`;
  const columns = [title.padEnd(50), unit(value).padStart(8), `  goal ${unit(goal)}`.padEnd(16)];
  console.log(`${value <= goal ? '✓' : '✗'} ${columns.join('')}${comparison}`);
}

/** Repeats a measurement, and returns the median of each value. */
async function measureMedians<Name extends string>(title: string, measureOnce: () => Promise<Record<Name, number>>) {
  const runs: Record<Name, number>[] = [];
  for (let run = 1; run <= RUNS; run++) {
    process.stdout.write(`\r${title} ${run} of ${RUNS} … `);
    // One run at a time: parallel runs would compete for the processor and slow each other down.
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
  // The built app contains a fixed backend URL. Redirect it to this sandbox.
  const rule = `--host-resolver-rules=MAP ${new URL(BASE_URL).host} ${new URL(backend.address).host}`;
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH, args: [rule] });
  const phone = { viewport: phoneSizes.small, locale: 'en-GB', hasTouch: true };
  const newVisitor = await browser.newContext(phone);
  const customer = await browser.newContext({ ...phone, ...usedPhoneOptions(app.address) });
  // tsx adds calls of this function to the code that runs in the page.
  for (const context of [newVisitor, customer]) await context.addInitScript('globalThis.__name = (named) => named');
  // Init scripts apply to pages opened afterwards, so they are added before the first page. Only
  // the real app's context records saves.
  await customer.addInitScript(recordSaveTimes);

  const sandbox = sandboxClient(backend.address);
  // Log in once, so that the measured start is a returning customer's.
  const loginPage = await customer.newPage();
  await loginPage.goto(app.address);
  await loginPage.getByRole('tab').first().waitFor();
  await logIn(loginPage, sandbox);
  await loginPage.waitForTimeout(1500);
  await loginPage.close();

  const [row, card] = ['#root div[dir]', '[aria-label^="Add, "], [aria-label^="+, "]'];
  const starts = await measureMedians('Start', async () => {
    // Each run measures both apps, so a spell in which the computer is slow weighs on both sides
    // of the comparison.
    const minimal = await measureStart(newVisitor, plain.address, row);
    const home = await measureStart(customer, app.address, card);
    return {
      plain: minimal.time,
      plainBytes: minimal.bytes,
      plainMobile: (await measureStart(newVisitor, plain.address, row, mobileConnection)).time,
      home: home.time,
      homeBytes: home.bytes,
      homeMobile: (await measureStart(customer, app.address, card, mobileConnection)).time,
    };
  });

  // Set after the starts, which therefore don't get these answers. From here on, the search
  // returns the 500 generated products.
  await sandbox.prepareResponse({ match: { path: 'catalog/search' }, times: 1000, body: { products } });
  for (const path of ['cart', 'cart/products']) {
    await sandbox.prepareResponse({ match: { path }, times: 1000, body: fullCart });
  }
  const shopping = await measureMedians('Shopping', () => measureShopping(customer, app.address));

  await browser.close();
  app.stop();
  plain.stop();
  await backend.stop();
  return { ...starts, ...shopping };
}

void measure(process.argv[2] ?? '').then((result) => {
  console.log(`\rMedians of ${RUNS} runs on a processor ${CPU_SLOWDOWN} times slower than this one\n`);
  // The goal moves with the plain app: if that takes 800 ms, 2.75 × 800 = 2200 ms still passes.
  print(
    'The home can be used, for a returning customer',
    result.home,
    2.75 * result.plain,
    formatMilliseconds,
    result.plain,
  );
  print(
    'The same on a mobile connection',
    result.homeMobile,
    1.9 * result.plainMobile,
    formatMilliseconds,
    result.plainMobile,
  );
  print('Scripts loaded until then', result.homeBytes, 2.1 * result.plainBytes, formatKilobytes, result.plainBytes);
  print('A tap on + is painted', result.tapped, 100, formatMilliseconds);
  print(`Longest frame while ${PRODUCT_COUNT} products are scrolled`, result.scrolled, 50, formatMilliseconds);
  print(`Longest block while ${PRODUCT_COUNT} cart lines are saved`, result.saved, 50, formatMilliseconds);
});
