/*
 * Checks what a customer meets between starting the app and using it: maintenance, a forced
 * update, failed start-up requests and the welcome pages. The obstacle is set up in the sandbox
 * before a page opens, because the checks run at the start. The Start button of the welcome pages
 * serves as the sign that the app has let the customer in.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import type { PreparedResponse } from '../sandbox/client';
import { phoneSizes, waitUntil, setUpApp } from './app';
import { en } from './texts';

const app = setUpApp();

const MAINTENANCE = en('global.messageBlockApp');

const retryButton = (page: Page) => page.getByRole('button', { name: en('button.retry') });
/** The button of the welcome pages, which a new customer sees after the start-up checks. */
const startButton = (page: Page) => page.getByRole('button', { name: 'Start' });

test('during maintenance, a guest can retry, and gets in when it is over', async () => {
  // With version 0 the app shows the maintenance message. Setting it to null further down ends the
  // maintenance.
  await app.sandbox.configure({ version: { app_version: 0 } });
  const page = await app.open();
  await page.getByText(MAINTENANCE).waitFor();

  // Holds the answer to the retry back, so that the busy state lasts long enough to be checked.
  await app.sandbox.prepareResponse({ match: { path: 'config/version' }, delay: 60_000 });
  // The wait for the request starts together with the click. Started after it, it could miss a
  // request that had already left.
  await Promise.all([page.waitForRequest(/config\/version/), retryButton(page).click()]);
  assert.equal(await retryButton(page).getAttribute('aria-busy'), 'true');
  // Lets the held request end. The version is still 0, so the button must become idle again while
  // the message stays.
  await app.sandbox.clearPreparedResponses();
  await page.locator(`[aria-label="${en('button.retry')}"][aria-busy="false"]`).waitFor();
  assert.ok(await page.getByText(MAINTENANCE).isVisible());

  await app.sandbox.configure({ version: { app_version: null } });
  await retryButton(page).click();
  // The button is on a later welcome page, beyond the right edge of the screen, so the test asks
  // only for its presence.
  await startButton(page).waitFor({ state: 'attached' });
});

test('a customer with an outdated app is sent to the app store', async () => {
  await app.sandbox.configure({ version: { app_version: '13', app_force_update: true } });
  const page = await app.open();
  // The route is set on the context, since the store opens in a page of its own that a route on
  // this page wouldn't cover. It must exist before the click.
  await page.context().route('https://www.velmarket.example/**', (route) => route.fulfill({ body: 'The store' }));
  await page.getByText(en('global.messageUpdateApp')).waitFor();
  const [store] = await Promise.all([
    page.context().waitForEvent('page'),
    page.getByRole('button', { name: en('button.download') }).click(),
  ]);
  await store.waitForURL('https://www.velmarket.example/app/android');
  assert.equal(await retryButton(page).count(), 0);
});

/**
 * Each key completes the title of a test, and each value is the one answer that spoils its start.
 * The test clears nothing before it retries, so the second attempt has to get through as things
 * stand.
 */
const failures: Readonly<Record<string, PreparedResponse>> = {
  'a backend URL that is invalid': { match: { path: '' }, body: { app_url: 'javascript:alert(1)' } },
  'a server error': { match: { path: 'config/version' }, status: 500 },
  'a refused request': { match: { path: 'config/info' }, status: 401 },
};

for (const [name, answer] of Object.entries(failures)) {
  test(`after ${name}, a customer can retry`, async () => {
    await app.sandbox.prepareResponse(answer);
    const page = await app.open();
    await page.getByText(en('global.messageWithoutInternetApp')).waitFor();
    await retryButton(page).click();
    await startButton(page).waitFor({ state: 'attached' });
  });
}

test('a customer can show their QR code at the till during maintenance', async () => {
  const customer = { code: '0', message: '', token: 'sandbox-carmen' };
  await app.sandbox.prepareResponse({ match: { path: 'customer/login/token' }, body: customer });
  // Both pages belong to one context and so share localStorage. The second start can then show
  // what the first one saved.
  const context = await app.newPhone();
  const first = await context.newPage();
  await first.goto(`${app.address}vmlogin/?hash=a&user=1001`);
  await startButton(first).click();
  // The link waits until the question for consent is answered.
  await first.getByRole('button', { name: en('button.accept'), exact: true }).click();
  // Waits for a qrId with at least one character: "qrId":"" doesn't match. Closing the page
  // earlier could lose the code before it is saved.
  await first.waitForFunction(() => /"qrId":"[^"]/.test(localStorage.getItem('root/UserExtraInfoReducer') ?? ''));
  await first.close();

  await app.sandbox.configure({ version: { app_version: 0 } });
  const second = await context.newPage();
  await second.goto(app.address);
  await second.getByRole('img', { name: en('global.messageShowQRInShop') }).waitFor();
});

test('a click shows the next welcome page', async () => {
  const page = await app.open();
  // An element without a box counts as infinitely far to the right, so a button that isn't laid
  // out is never taken for one that has arrived.
  const left = async () => (await startButton(page).boundingBox())?.x ?? Number.POSITIVE_INFINITY;
  await startButton(page).waitFor({ state: 'attached' });
  assert.ok((await left()) > phoneSizes.small.width);
  // Clicks in the middle of the width, a third of the way down, until the button's left edge lies
  // within the screen.
  await waitUntil(async () => {
    await page.mouse.click(phoneSizes.small.width / 2, phoneSizes.small.height / 3);
    return (await left()) < phoneSizes.small.width;
  });
});
