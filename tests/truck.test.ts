/*
 * Follows a delivery on the map while the sandbox moves the truck, and checks when the app asks
 * for its position and when it stops. `openApp` sets the pace and the delivery before the app
 * starts and logs Ana in; push messages then open the screens. Waiting for the next question, or
 * for a spell without any, tells a running map from one that rests.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { phones, useApp } from './app';
import { logIn, setInBackground, usedPhone } from './customer';
import { en, es } from './texts';

const app = useApp();

/** Ana's order of today has just left, if any; her app asks for the truck every second. */
async function openApp({ locale = 'en-GB', delivery = true } = {}) {
  // Set before the app opens, so that it starts with the short interval; the waits of `isQuiet`
  // are measured against it.
  await app.sandbox.configure({ config: { shipping_refresh_time: '1' } });
  await app.sandbox.underWay({ delivery });
  const page = await app.open({ ...usedPhone(app.address), locale, viewport: phones.large });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  return page;
}

/**
 * Strings must equal the whole text, including case; for a regular expression `exact` has no
 * effect.
 */
const text = (page: Page, words: string | RegExp) => page.getByText(words, { exact: true });
const open = (scene: string, entity_id = '') =>
  app.sandbox.push({ data: { action_type: '3', internal_link: scene, entity_id }, userInteraction: true });
const tracking = 'customer/shippingtracking/7001';

/** The app's next question for a truck: one comes every second, or none any more. */
const nextQuestion = (page: Page, timeout?: number) =>
  page.waitForRequest(/shippingtracking\/(?!delivering)/, { timeout });
/**
 * Passes when no question comes within 1.5 seconds. With one question a second, a map that still
 * asks would be caught in that time; a much longer interval would slip through. The pattern leaves
 * out paths that go on with `delivering`, so those requests do not count as questions.
 */
const isQuiet = (page: Page) => assert.rejects(nextQuestion(page, 1500));

test('a customer follows the truck to the door, through a server in trouble and a lost connection', async () => {
  const page = await openApp();
  await page.getByRole('button', { name: 'See where it is' }).click();
  await text(page, 'It comes in 3 min').waitFor();
  await text(page, '3 minutes away').waitFor();
  const truck = page.getByRole('img', { name: en('homeDelivery.title') });
  assert.equal(await truck.count(), 1);
  // The mark sits on the element itself, so a picture drawn anew in its place would come without
  // it.
  await page.evaluate(() => document.querySelector('[alt="Home delivery"]')?.setAttribute('data-same', ''));

  // Failures are limited in number here: three errors bring up a dialog, and two dropped
  // connections the retry button. After them the questions are answered again, so the app can
  // recover without a tap on that button.
  await app.sandbox.next({ match: { path: tracking }, times: 3, status: 500 });
  await page.getByRole('alertdialog').getByRole('button').click();
  await app.sandbox.next({ match: { path: tracking }, times: 2, drop: true });
  await page.getByRole('button', { name: en('button.retry') }).waitFor();
  // Moves the truck from "3 min" to "2 min"; the 180 further down then take it past the end of the
  // way.
  await app.sandbox.driveOn(70);
  await text(page, 'It comes in 2 min').waitFor();
  // These counts do not wait, but the new time is already on show, so the signs of trouble must
  // have gone by then.
  assert.equal(await page.getByRole('button', { name: en('button.retry') }).count(), 0);
  assert.equal(await page.getByRole('alertdialog').count(), 0);

  await app.sandbox.driveOn(180);
  await text(page, 'Your order has arrived').first().waitFor();
  // The same picture has moved: none has come and gone.
  assert.notEqual(await truck.getAttribute('data-same'), null);

  // The questions stop in the background, start again in the foreground, and end for good when the
  // map is closed.
  await setInBackground(page, true);
  await isQuiet(page);
  await setInBackground(page, false);
  await nextQuestion(page);
  await page
    .getByRole('button', { name: en('button.close') })
    .last()
    .click();
  await isQuiet(page);
  await page.context().close();
});

test('beside an order stands how far it is; when the map closes, that is read again', async () => {
  const page = await openApp({ locale: 'es-ES' });
  const step = page.locator('[aria-current="step"]');
  await open('orderTrackingDelivery', '100007002');
  await step.getByText('Recibido').waitFor();
  // A message about another order.
  await open('orderTrackingDelivery', '100007001');
  await step.getByText('En camino').waitFor();
  await page.getByRole('button', { name: /^Sigue a tu camión/ }).click();
  await text(page, 'Llega en 3 min').waitFor();
  await app.sandbox.driveOn(180);
  await text(page, 'Tu compra ha llegado').last().waitFor();
  await page
    .getByRole('button', { name: es('button.close') })
    .last()
    .click();
  // The order showed "En camino" before the map was opened. It is not opened again, so the new
  // step can only come from reading it once more.
  await step.getByText('Entregado').waitFor();
  await page.getByRole('button', { name: es('digitalTicketDetail.rateHomeService') }).click();
  await page.getByRole('button', { name: es('button.send') }).waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});

test('a message opens the map of the delivery under way, whatever was on show; without one, the map says so', async () => {
  const page = await openApp({ delivery: false });
  // Puts a ticket on show first, to have a screen that must reappear when the map closes.
  await open('digitalTicketGroup', '40998');
  await text(page, en('button.seePaperTicket')).waitFor();
  await open('mapsTrackingDelivery');
  await text(page, en('map.messageError')).waitFor();
  await isQuiet(page);
  await page
    .getByRole('button', { name: en('button.close') })
    .last()
    .click();
  await text(page, en('button.seePaperTicket')).waitFor();
  // The delivery begins while the app is running, so the same message that found nothing before
  // must now lead to a truck.
  await app.sandbox.underWay({ delivery: true });
  await open('mapsTrackingDelivery');
  await text(page, 'It comes in 3 min').waitFor();

  // The truck drives on beneath what another message opens.
  await open('appliedCoupons');
  await text(page, 'It comes in 3 min').waitFor({ state: 'hidden' });
  await app.sandbox.driveOn(70);
  // `attached` asks for presence, not visibility: the time has to change while the map is still
  // covered. After going back, the plain wait below asks for it to be visible.
  await text(page, 'It comes in 2 min').waitFor({ state: 'attached' });
  await page.goBack();
  await text(page, 'It comes in 2 min').waitFor();
  await page.context().close();
});
