/*
 * Sends push messages to the app and checks which scene opens and which purchase requests follow.
 * A message counts as tapped with `userInteraction: true`; without it, the app asks first. The
 * tests cover a running app, one that is still starting, a guest, and a login in progress. The
 * recorded requests are cleared before the steps that judge them, so that earlier traffic can't
 * satisfy a check.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { waitUntil, setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

const homeTab = (page: Page) => page.getByRole('tab', { name: en('title.home') });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).first();

/**
 * The id 55 turns up again in the expected requests, such as `orders/55`.
 */
const createMessage = (internal_link: string, purchase_type?: unknown) => ({
  data: { action_type: '3', internal_link, entity_id: '55', purchase_type },
});
const tapPushMessage = (message: object) => app.sandbox.sendPushMessage({ ...message, userInteraction: true });

/** Returns the paths of the requests about purchases. */
const requestedPaths = async () =>
  (await app.sandbox.requests())
    .map(({ path }) => path.split('/V1/customer/')[1] ?? '')
    .filter((path) => /^(digitalticket|orders|purchases|shippingtracking)/.test(path));

/**
 * The scene that a push message names, the title of the scene that it opens, the request that the app then sends, and
 * the purchase type in the message.
 */
const targets: [key: string, title: string, request?: string, purchaseType?: unknown][] = [
  ['digitalTicketGroup', en('title.myShopping'), 'digitalticketdetail/55'],
  ['ordersGroup', en('title.myOrderDetail'), 'orders/55'],
  ['digitalTicketTrackingDelivery', en('title.myShopping'), 'digitalticketdetail/55'],
  ['orderTrackingDelivery', en('title.myOrderDetail'), 'orders/55'],
  ['ratingHomeService', en('title.rateTheHomeService'), 'digitalticketdetail/55', '1'],
  ['rating', en('title.ratingShop'), 'purchases'],
  ['ratingHomeService', en('title.rateTheHomeService'), 'orders/55', '2'],
  ['vemoTurn', en('vemoTurn.title')],
  ['myAccountCoupons', en('title.myCoupons')],
  ['anniversaryContainer', 'Anniversary'],
  ['shopHome', en('shopHome.shopHomeTop.shopPurchase')],
  ['brochure', en('drawer.brochure')],
];

/**
 * In milliseconds. One test goes through all the targets and then starts the app again.
 */
const limit = { timeout: 120_000 };

test('a tapped push message opens its scene, also while the app is starting', limit, async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await homeTab(page).waitFor();
  await logIn(page, app.sandbox);
  for (const [key, title, request, purchaseType] of targets) {
    await app.sandbox.clearRequests();
    await tapPushMessage(createMessage(key, purchaseType));
    await heading(page, title).waitFor();
    // Polls, as the heading can appear before the request is recorded.
    if (request) await waitUntil(async () => (await requestedPaths()).includes(request));
  }

  await page.close();
  await app.sandbox.prepareResponse({ match: { path: 'config/info' }, delay: 60_000 });
  // A new page in the same browser context shares its storage, so Ana's login can carry over.
  const started = await page.context().newPage();
  await started.goto(app.address);
  await tapPushMessage(createMessage('ordersGroup'));
  // Shows that the message arrived before the start was finished. The app has to keep it until the
  // configuration is there.
  assert.equal(await homeTab(started).count(), 0);
  await app.sandbox.clearPreparedResponses();
  await heading(started, en('title.myOrderDetail')).waitFor();
});

test('a push message that arrives while a guest uses the app asks first, then shows the login once', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await homeTab(page).waitFor();
  await app.sandbox.clearRequests();
  const message = { ...createMessage('ordersGroup'), message: 'Your order is on its way' };
  const question = page.getByRole('alertdialog', { name: message.message });
  // Cancelling comes first, as it must leave the app where it was, ready for the same message
  // again.
  for (const answer of [en('button.cancel'), en('button.accept')]) {
    await app.sandbox.sendPushMessage(message);
    await question.waitFor();
    await homeTab(page).waitFor();
    await question.getByRole('button', { name: answer }).click();
  }
  await heading(page, en('title.login')).waitFor();
  // A guest has no purchases to load, so no such request may go out before the login.
  assert.deepEqual(await requestedPaths(), []);

  // A message during the login returns to the open step. Its scene opens after the login.
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  await field(en('placeholder.email')).fill('ana@example.com');
  await page.getByRole('button', { name: en('button.continue'), exact: true }).click();
  await field(en('placeholder.password')).fill('velmarket');
  await tapPushMessage(createMessage('vemoTurn'));
  // Leaves the message time to take effect before the login goes on.
  await page.waitForTimeout(1000);
  // The password isn't typed again, so both the step and its input must have survived the message.
  await field(en('placeholder.password')).press('Enter');
  await heading(page, en('vemoTurn.title')).waitFor();
});
