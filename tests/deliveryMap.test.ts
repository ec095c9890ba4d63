/*
 * Plays through the delivery of an order in a real page and checks the map, the order's steps and
 * the scenes that push messages open. The tests change the state of the sandbox, by moving trucks,
 * preparing failures or sending push messages, and then wait for the text that the app derives
 * from it. Polling is watched from outside, through the page's own requests. A prepared response
 * has to be in place before the request that it is meant for.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { phoneSizes, setUpApp, waitUntil } from './app';
import { logIn, setInBackground, usedPhoneOptions } from './customer';
import { en, es } from './texts';

const app = setUpApp();

/**
 * Logs Ana in. Her order is on its way, unless `delivery` is false. On the map, the app fetches the truck's position
 * every second.
 */
async function openApp({ locale = 'en-GB', delivery = true } = {}) {
  // Both sandbox calls come before the app opens, so that its first requests already meet this
  // state.
  await app.sandbox.configure({ config: { shipping_refresh_time: '1' } });
  await app.sandbox.setEvents({ delivery });
  const page = await app.open({ ...usedPhoneOptions(app.address), locale, viewport: phoneSizes.large });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  return page;
}

const text = (page: Page, words: string | RegExp) => page.getByText(words, { exact: true });
const openByPushMessage = (scene: string, entity_id = '') =>
  app.sandbox.sendPushMessage({ data: { action_type: '3', internal_link: scene, entity_id }, userInteraction: true });
const tracking = 'customer/shippingtracking/7001';

/** Waits for the next request for the truck's position. */
const waitForPositionRequest = (page: Page, timeout?: number) =>
  page.waitForRequest(/shippingtracking\/(?!delivering)/, { timeout });
/** Waits until no position has been requested for 2 s. A last request may have been on its way when polling stopped. */
const waitUntilPollingStops = (page: Page) =>
  waitUntil(() =>
    waitForPositionRequest(page, 2000).then(
      () => false,
      () => true,
    ),
  );

test('a customer follows the truck on the map, in spite of server and network errors', async () => {
  const page = await openApp();
  await page.getByRole('button', { name: 'See where it is' }).click();
  await text(page, 'It comes in 3 min').waitFor();
  await text(page, '3 minutes away').waitFor();
  const truck = page.getByRole('img', { name: en('homeDelivery.title') });
  assert.equal(await truck.count(), 1);
  // Marks this very DOM element. A marker that is removed and drawn again would come without the
  // attribute, which is checked at the end of the journey.
  await truck.evaluate((image) => image.setAttribute('data-same', ''));

  // Clicking the dialog's button waits for the dialog first, so the dropped connections are only
  // prepared once a server error has been shown.
  await app.sandbox.prepareResponse({ match: { path: tracking }, times: 3, status: 500 });
  await page.getByRole('alertdialog').getByRole('button').click();
  await app.sandbox.prepareResponse({ match: { path: tracking }, times: 2, drop: true });
  await page.getByRole('button', { name: en('button.retry') }).waitFor();
  // Nobody presses the retry button here. The new text can only come from a position that the app
  // fetched by itself after the failures.
  await app.sandbox.moveTrucks(70);
  await text(page, 'It comes in 2 min').waitFor();
  // count() doesn't wait, so these two checks must follow the wait for the new position, which has
  // to clear both error displays.
  assert.equal(await page.getByRole('button', { name: en('button.retry') }).count(), 0);
  assert.equal(await page.getByRole('alertdialog').count(), 0);

  await app.sandbox.moveTrucks(180);
  // The text can occur more than once, and Playwright refuses to wait for a locator with several
  // matches, hence first().
  await text(page, 'Your order has arrived').first().waitFor();
  // The marker has moved: it was not replaced by a new one.
  assert.notEqual(await truck.getAttribute('data-same'), null);

  await setInBackground(page, true);
  // Each round listens for 2 s, twice the refresh time. A request makes it false and starts
  // another round, and the timeout makes it true. The pattern skips paths that go on with
  // "delivering", so they don't count as polling.
  await waitUntilPollingStops(page);
  await setInBackground(page, false);
  await waitForPositionRequest(page);
  await page
    .getByRole('button', { name: en('button.close') })
    .last()
    .click();
  await waitUntilPollingStops(page);
});

test('an order shows its delivery state, and refetches it when the map is closed', async () => {
  const page = await openApp({ locale: 'es-ES' });
  // A locator is evaluated anew at each use, so this one follows the current step through both
  // orders and after the refetch.
  const step = page.locator('[aria-current="step"]');
  await openByPushMessage('orderTrackingDelivery', '100007002');
  await step.getByText('Recibido').waitFor();
  // A push message about another order.
  await openByPushMessage('orderTrackingDelivery', '100007001');
  await step.getByText('En camino').waitFor();
  // The button's name goes on after these words, so only its beginning is matched.
  await page.getByRole('button', { name: /^Sigue a tu camión/ }).click();
  await text(page, 'Llega en 3 min').waitFor();
  await app.sandbox.moveTrucks(180);
  await text(page, 'Tu compra ha llegado').last().waitFor();
  await page
    .getByRole('button', { name: es('button.close') })
    .last()
    .click();
  // This step said "En camino" before the map was opened. "Entregado" therefore needs data that
  // was fetched after the truck had moved.
  await step.getByText('Entregado').waitFor();
  await page.getByRole('button', { name: es('digitalTicketDetail.rateHomeService') }).click();
  await page.getByRole('button', { name: es('button.send') }).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a push message opens the map of the current delivery, or a message that there is none', async () => {
  const page = await openApp({ delivery: false });
  // Puts a known scene beneath the map, to which closing the map must return further down.
  await openByPushMessage('digitalTicketGroup', '40998');
  await text(page, en('button.seePaperTicket')).waitFor();
  await openByPushMessage('mapsTrackingDelivery');
  await text(page, en('trackingDelivery.noDelivery')).waitFor();
  await waitUntilPollingStops(page);
  await page
    .getByRole('button', { name: en('button.close') })
    .last()
    .click();
  await text(page, en('button.seePaperTicket')).waitFor();
  await app.sandbox.setEvents({ delivery: true });
  await openByPushMessage('mapsTrackingDelivery');
  await text(page, 'It comes in 3 min').waitFor();

  // The map is still updated behind the scene that another push message opens.
  await openByPushMessage('appliedCoupons');
  // In the state "hidden" the text may still be in the document. The next wait asks for "attached"
  // only, because the updated text is there but covered.
  await text(page, 'It comes in 3 min').waitFor({ state: 'hidden' });
  await app.sandbox.moveTrucks(70);
  await text(page, 'It comes in 2 min').waitFor({ state: 'attached' });
  await page.goBack();
  // Without a state, waitFor wants the text to be visible, so this proves that the map is
  // uncovered again with the newer time.
  await text(page, 'It comes in 2 min').waitFor();
});
