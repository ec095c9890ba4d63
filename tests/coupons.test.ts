/*
 * Checks that the coupons on the screen, in the backend and in push messages agree, above all when
 * responses come late. Delays of a minute hold responses back until `clearPreparedResponses` is
 * called, which lets a test act while requests are pending. `waitUntilNoRequests` then lets the
 * app settle before anything is compared, since the functions that read the switches and the
 * backend take one snapshot and don't wait.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { readSettings } from '../settings';
import { phoneSizes, waitUntil, setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();
const { API_VERSION, BASE_URL, DEFAULT_STORE_CODE } = readSettings({});

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const coupon = (page: Page, name: string) => page.getByRole('switch', { name });

/** Returns the names of the coupons that Ana has turned on, as the backend knows them. */
async function getCouponsActiveInBackend(page: Page): Promise<string[]> {
  const query = `active=true&used=false&checkout=false&apiVersion=${API_VERSION}`;
  // Runs in the page, because only the page's requests reach this test's sandbox, and uses Ana's
  // token directly, so the answer doesn't depend on what the app has stored.
  const { items } = await page.evaluate(
    async (url) =>
      (await fetch(url, { headers: { Authorization: 'Bearer sandbox-ana', 'Accept-Language': 'en' } })).json(),
    `${BASE_URL}rest/${DEFAULT_STORE_CODE}/app/V1/kupla/coupons?${query}`,
  );
  // Filters and maps in one go: a coupon that is active without having been chosen by hand gives
  // an empty list, which `flatMap` drops.
  return items.flatMap((item: { name: string; manual_selection: boolean }) => (item.manual_selection ? item.name : []));
}

async function getCouponsActiveOnScreen(page: Page): Promise<string[]> {
  // `all` returns what is there at this moment, in the order of the page, so the switches have to
  // be settled before.
  const switches = await page.getByRole('switch', { checked: true }).all();
  return Promise.all(switches.map(async (each) => (await each.getAttribute('aria-label')) ?? ''));
}

/** Taps a push message about one coupon, or without `entity_id` about all coupons. */
const tapPushMessage = (entity_id?: string) =>
  app.sandbox.sendPushMessage({
    data: { action_type: '3', internal_link: 'myAccountCoupons', entity_id },
    userInteraction: true,
  });

/** Waits until no request is pending and none has come for 300 ms. */
async function waitUntilNoRequests(before = 0): Promise<void> {
  await wait(300);
  const requests = await app.sandbox.requests();
  // Compares with the count of the previous round. If the first round finds 4 requests, it calls
  // itself with 4, and ends 300 ms later if there are still 4 and each has a status. A pending
  // request has the status `null` and keeps the wait going.
  const isQuiet = requests.length === before && requests.every(({ status }) => status !== null);
  return isQuiet ? undefined : waitUntilNoRequests(requests.length);
}

test('a customer turns coupons on and off quickly on a slow network, and the backend agrees with the screen in the end', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await page.getByRole('tab', { name: en('title.more') }).click();
  await page.getByText(en('title.myCoupons'), { exact: true }).click();
  await button(page, 'See coupons').click();
  await coupon(page, '3 € off fruit').waitFor();
  await page.getByRole('tab', { name: en('title.more'), selected: true }).waitFor();

  // Holds back the first responses, so that all six taps below happen before the app hears from
  // the backend.
  await app.sandbox.prepareResponse({ match: { path: 'kupla/coupons/active' }, times: 2, delay: 60_000 });
  await app.sandbox.prepareResponse({ match: { path: 'cart/coupon' }, delay: 60_000 });
  // The fruit coupon is tapped three times, so it goes on, off and on again, mixed with taps on
  // others. The last tap has to win, whatever order the responses come in.
  for (const name of ['3 € off fruit', '1 € off breakfast', '3 € off fruit', 'Welcome', 'Weekend', '3 € off fruit']) {
    await coupon(page, name).click();
  }
  await app.sandbox.clearPreparedResponses();
  // "Welcome" and "Weekend" need a minimum purchase, and the cart is empty.
  for (const least of ['20,00', '60,00']) {
    const dialog = page.getByRole('alertdialog').filter({ hasText: `for purchases from ${least}` });
    await dialog.getByRole('button').click();
    await dialog.waitFor({ state: 'detached' });
  }
  await waitUntilNoRequests();
  assert.deepEqual(await getCouponsActiveOnScreen(page), ['3 € off fruit and vegetables', '1 € off breakfast']);
  // Also compares the order, so the backend has to list the coupons as the screen does.
  assert.deepEqual(await getCouponsActiveInBackend(page), await getCouponsActiveOnScreen(page));

  await button(page, en('button.add')).click();
  await button(page, en('coupon.enterNumber')).click();
  await page.getByRole('textbox', { name: en('coupon.couponNumber') }).fill('VERANO6');
  await button(page, en('coupon.addCoupon')).click();
  await button(page, en('coupon.goToCoupons')).click();
  await coupon(page, '6 € off the whole purchase').waitFor();
  await button(page, en('title.back')).click();
  // Going back once from the list has to lead to the menu, not to the form where the code was
  // typed.
  await page.getByText(en('title.myAddresses'), { exact: true }).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test("a late response to the first coupon code doesn't close the form where the customer types another one", async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await tapPushMessage('FRUTA3');
  // A locator searches anew at each use, so this one also finds the field of the form that is
  // opened the second time.
  const field = page.getByRole('textbox', { name: en('coupon.couponNumber') });
  await button(page, en('button.add')).click();
  await button(page, en('coupon.enterNumber')).click();
  await app.sandbox.prepareResponse({ match: { path: 'kupla/coupons/add' }, delay: 60_000 });
  await field.fill('VERANO6');
  await button(page, en('coupon.addCoupon')).click();
  // Leaves the form while its request is pending and opens it again, so that the response to
  // VERANO6 arrives when PAN1 is already typed.
  await button(page, en('title.back')).click();
  await button(page, en('coupon.enterNumber')).click();
  await field.fill('PAN1');
  await app.sandbox.clearPreparedResponses();
  await waitUntilNoRequests();
  assert.equal(await field.inputValue(), 'PAN1');
});

test('a push message scrolls to its coupon, or opens the tab of the redeemed coupons', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await tapPushMessage('FINDE10');
  const last = coupon(page, 'Weekend');
  // The coupon's top edge has to be above the bottom of a small phone's screen. While the coupon
  // isn't rendered, `Infinity` keeps the wait going.
  await waitUntil(async () => ((await last.boundingBox())?.y ?? Infinity) <= phoneSizes.small.height);
  await tapPushMessage('PAN1');
  await page.getByRole('tab', { name: en('coupon.consumed'), selected: true }).waitFor();
  await page.getByText('1 € off bread and pastries').waitFor();
  await tapPushMessage();
  await page.getByRole('tab', { name: en('coupon.current'), selected: true }).waitFor();
  // A late response to one of the earlier messages could still switch the tab, so it is checked
  // again when all is quiet.
  await waitUntilNoRequests();
  await page.getByRole('tab', { name: en('coupon.current'), selected: true }).waitFor();
});

test('a push message scrolls to its coupon in a long list', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  // From place 30 on, the names are twelve times as long, so the rows differ in height. A position
  // worked out from the short rows at the top would miss coupon 45.
  const items = Array.from({ length: 60 }, (_, place) => ({
    coupon_code: `C${place}`,
    name: `Coupon ${place} `.repeat(place < 30 ? 1 : 12),
    is_active: true,
  }));
  // Answers several requests, so that loading the list again doesn't bring back the sandbox's own
  // coupons.
  await app.sandbox.prepareResponse({ match: { path: 'kupla/coupons' }, times: 9, body: { items } });
  await tapPushMessage('C45');
  const target = coupon(page, 'Coupon 45 ').first();
  await waitUntil(async () => {
    // The row can disappear while the list scrolls. A missing box or a failed search gives y = -1,
    // which counts as not visible, and the wait goes on.
    const { y = -1 } = (await target.boundingBox().catch(() => null)) ?? {};
    return y >= 0 && y <= phoneSizes.small.height;
  });
  await app.sandbox.clearPreparedResponses();
});
