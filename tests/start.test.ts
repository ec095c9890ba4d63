/*
 * Checks the app's first start, its second start on the same phone, and the way back from the
 * privacy policy. Each test opens the app as a phone that has not been used yet, so the welcome
 * pages and the privacy dialog come first and have to be closed before the home can be used.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { phoneSizes, setUpApp } from './app';
import { en, es } from './texts';

const app = setUpApp();

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

/** Closes the welcome pages and the privacy dialog. */
async function closeWelcome(page: Page, start: string, accept: string) {
  await page.getByRole('button', { name: start }).click();
  await page.getByRole('button', { name: accept, exact: true }).click();
}

test('a new customer gets through the welcome pages to the home with its five tabs', async () => {
  const opened = Date.now();
  const page = await app.open();
  await closeWelcome(page, 'Start', en('button.accept'));
  await tab(page, en('title.home')).waitFor();
  // The clock starts before the page opens, so loading and both taps count too: a home that shows
  // after 2900 ms fails, one after 3100 ms passes.
  assert.ok(Date.now() - opened >= 3000, 'the home came too early');
  assert.equal(await page.getByRole('tab').count(), 5);

  const requests = await app.sandbox.requests();
  // Fixes just the first three requests and their order; whatever the app asks for later may vary.
  assert.deepEqual(
    requests.slice(0, 3).map(({ method, path }) => `${method} ${path}`),
    ['GET /', 'GET /rest/velmarket_gc/app/V1/config/version', 'GET /rest/velmarket_gc/app/V1/config/info'],
  );
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('the next start shows no welcome pages', async () => {
  const context = await app.newPhone({ locale: 'es-ES', viewport: phoneSizes.large });
  const first = await context.newPage();
  await first.goto(app.address);
  await closeWelcome(first, 'Empezar', es('button.accept'));
  await tab(first, es('title.home')).waitFor();
  // The page may close only once the answer is in the storage. Closed earlier, the second start
  // could find nothing saved and ask again.
  await first.waitForFunction(() => localStorage.getItem('root/ConsentModeReducer')?.includes('"userShownModal":true'));
  await first.close();
  // Comes from the same context and therefore shares the storage of the first page. A page from
  // another context would start as a new customer.
  const second = await context.newPage();
  await second.goto(app.address);
  // A click waits until the tab can be reached, so nothing covers the home any more when the
  // count, which does not wait, is taken.
  await tab(second, es('title.home')).click();
  assert.equal(await second.getByRole('button', { name: 'Empezar' }).count(), 0);
});

test('Back from the privacy policy returns to the privacy dialog', async () => {
  const page = await app.open();
  await page.getByRole('button', { name: 'Start' }).click();
  const question = page.getByRole('button', { name: en('button.accept'), exact: true });
  await question.waitFor();
  await page.getByRole('dialog').getByRole('link').click();
  await question.waitFor({ state: 'detached' });
  await page.frameLocator('iframe').getByRole('heading', { name: 'Cookies policy' }).waitFor();
  await page.goBack();
  // Succeeds only if the dialog is back, because its button had left the page before the policy
  // was read.
  await question.click();
  await tab(page, en('title.home')).click();
});
