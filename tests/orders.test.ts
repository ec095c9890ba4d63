/*
 * Runs the app in a browser and follows a customer's orders through new states, cancelling,
 * dropped requests and buying again. The first two tests start with `openApp`, which logs in and
 * returns helpers bound to one page and one language; the third does its own setup, as it needs
 * larger text and real mouse positions. The sandbox plays the other side: it moves orders on,
 * drops requests and records what the app sent. The steps of a test depend on their order, since
 * each starts from the scene and order state that the previous one left.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { waitUntilStill, phoneSizes, waitUntil, setUpApp } from './app';
import { addMilkToCart, logIn, setInBackground, typeCard, usedPhoneOptions, waitUntilResultSeen } from './customer';
import { en, es, startsWith } from './texts';

const app = setUpApp();

/**
 * The locale and `strings` of an entry must be the same language, because the helpers find buttons
 * and states by their visible text. The entries also differ in screen size.
 */
const phoneIn = {
  English: { locale: 'en-GB', strings: en, viewport: phoneSizes.small },
  Spanish: { locale: 'es-ES', strings: es, viewport: phoneSizes.large },
};

/** Logs Ana in. `openList` taps a push message about her orders. */
async function openApp({ strings, ...phone }: (typeof phoneIn)[keyof typeof phoneIn]) {
  // `phone` is spread last, so its locale and viewport win over equal keys in the shared options.
  const page = await app.open({ ...usedPhoneOptions(app.address), ...phone });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  // Matches part of the name, ignoring case, when given a string. `last()` settles the choice if
  // several buttons match.
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
  return {
    page,
    press,
    openList: () =>
      app.sandbox.sendPushMessage({
        data: { action_type: '3', internal_link: 'orders', entity_id: '' },
        userInteraction: true,
      }),
    // Relies on the newest order coming first. The name begins with the text of the button, a
    // comma and a space; the `^` keeps out buttons that contain this text further on.
    seeNewest: () =>
      page
        .getByRole('button', { name: new RegExp(`^${strings('button.see')}, `) })
        .first()
        .click(),
    // Matches the state with its caption in front, as the page of an order shows it. The list
    // shows the bare state, so the two can't be confused.
    state: (label: string) =>
      page
        .getByText(`${strings('orders.orderState')} ${label}`, { exact: true })
        .last()
        .waitFor(),
    // Finding the dialog by its text also checks the message. Waiting until it is gone keeps the
    // next step from meeting a dialog that is still closing.
    accept: async (text: string | RegExp) => {
      const dialog = page.getByRole('alertdialog').filter({ hasText: text });
      await dialog.getByRole('button', { name: strings('button.accept') }).click();
      await dialog.waitFor({ state: 'detached' });
    },
  };
}

/**
 * Counts at once, without waiting. Wait for the new state first, or a count of 0 may just mean
 * that the page isn't ready.
 */
const count = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).count();

test("a customer sees each new state of an order, can't cancel it any more, and buys it again after the delivery", async () => {
  const { page, press, openList, seeNewest, state, accept } = await openApp(phoneIn.English);
  const listed = (label: string) => page.getByText(label, { exact: true }).first().waitFor();
  await openList();
  await seeNewest();
  await state('Received');
  // The order moves on while the page still shows "Received". The cancel button is therefore still
  // there, and pressing it must lead to the refusal and then to the new state.
  await app.sandbox.advanceOrders();
  await press(en('button.cancelOrder'));
  await accept(/preparing your order already/);
  await state('Being prepared');
  assert.equal(await count(page, en('button.cancelOrder')), 0);

  // The order changes while the app is in the background, and the open page must show this after
  // the return without a tap.
  await setInBackground(page, true);
  await app.sandbox.advanceOrders();
  await setInBackground(page, false);
  await state('On its way');
  await page.goBack();
  await listed('On its way');
  await seeNewest();
  await page.getByRole('tab', { name: en('homeDelivery.title') }).waitFor();
  await state('On its way');

  await app.sandbox.advanceOrders();
  await page.goBack();
  await listed('Delivered');
  await seeNewest();
  await state('Delivered');
  await press(en('digitalTicketDetail.requestInvoice'));
  await page
    .getByRole('heading', { name: en('requestInvoice.title') })
    .first()
    .waitFor();
  await page.goBack();
  await press(en('button.tryCart'));
  await press(en('button.goToCart'));
  await page.getByRole('button', { name: en('button.makeAnOrder') }).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a customer retries after network errors, and cancels an order', async () => {
  const { page, press, openList, seeNewest, state, accept } = await openApp(phoneIn.Spanish);
  const { prepareResponse, clearPreparedResponses } = app.sandbox;
  // `times` is far above the number of attempts expected here, so that automatic repeats fail too
  // until `clearPreparedResponses` is called.
  await prepareResponse({ match: { path: 'customer/ordersList' }, drop: true, times: 100 });
  await openList();
  await page.getByText(es('error.networkError')).waitFor();
  await clearPreparedResponses();
  await press(es('button.retry'));

  const newest = page.getByRole('button', { name: new RegExp(`^${es('button.see')}, `) }).first();
  // Measured before the failing reload. Once the retry button shows that the error is on screen,
  // position and size must be equal: a message inserted above the list would raise `y`.
  const place = await newest.boundingBox();
  await prepareResponse({ match: { path: 'customer/ordersList' }, drop: true, times: 100 });
  await setInBackground(page, true);
  await setInBackground(page, false);
  await page.getByRole('button', { name: es('button.retry') }).waitFor();
  assert.deepEqual(await newest.boundingBox(), place, 'The error message must not move the list');
  await clearPreparedResponses();
  await seeNewest();
  await state('Recibido');

  // The first attempt fails, so the order must stay as it was and keep its button for the second
  // one.
  await prepareResponse({ match: { path: 'cancelorder/*' }, drop: true, times: 100 });
  await press(es('button.cancelOrder'));
  await accept(es('error.networkError'));
  await clearPreparedResponses();
  await press(es('button.cancelOrder'));
  await accept(/Hemos anulado tu pedido/);
  await state('Anulado');
  assert.equal(await count(page, es('button.cancelOrder')), 0);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('at large font size, an accidental second tap on an order neither cancels it nor buys it again', async () => {
  const page = await app.open({ ...usedPhoneOptions(app.address), textScale: 1.5 });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await addMilkToCart(page, '6');
  const button = (name: string | RegExp) => page.getByRole('button', { name }).last();
  // Searches everything recorded since the start of the test, so `path` must be one that no
  // earlier step requests.
  const isRequested = async (path: string) =>
    (await app.sandbox.requests()).some((request) => request.path.includes(path));
  /**
   * Double-taps `opener`. Its second tap must not press the button `next`, which has appeared in the same place; a
   * later tap there must.
   */
  const doubleTapAndTap = async (opener: Locator, next: string, path: string) => {
    const box = (await opener.boundingBox()) ?? assert.fail('It is not visible');
    // The middle of the opener, saved before it disappears. A box at x 20, y 600 of 320 by 48
    // gives the point 180, 624.
    const finger = [box.x + box.width / 2, box.y + box.height / 2] as const;
    await page.mouse.dblclick(...finger);
    await waitUntilStill(button(next));
    // Gives a request that was sent by mistake time to be recorded; checking at once could pass
    // too early.
    await page.waitForTimeout(500);
    assert.equal(await isRequested(path), false);
    await page.mouse.click(...finger);
    await waitUntil(() => isRequested(path));
  };

  await button(startsWith(en('title.cart'))).click();
  await button(en('button.makeAnOrder')).click();
  // Picks the first match by the form of its name, so no date is fixed: "07 " fits the second
  // pattern and "10:00" the third.
  for (const name of [/Perojo/, /^\d\d /, /^\d\d:\d\d/]) await page.getByRole('radio', { name }).first().click();
  await button(en('button.continue')).click();
  await page.getByRole('heading', { name: en('checkout.titleCardData') }).waitFor();
  await typeCard(page);
  await button(en('button.continue')).click();
  await page.getByRole('heading', { name: en('title.summary') }).waitFor();
  await button(en('button.continue')).click();
  await waitUntilStill(button(en('button.seeOrder')));
  await waitUntilResultSeen(page);
  await doubleTapAndTap(button(en('button.seeOrder')), en('button.cancelOrder'), 'cancelorder');
  // The later tap did cancel the order, which leaves a dialog to close.
  await button(en('button.accept')).click();

  await app.sandbox.sendPushMessage({
    data: { action_type: '3', internal_link: 'orders', entity_id: '' },
    userInteraction: true,
  });
  const listed = page.getByRole('button', { name: startsWith(`${en('button.see')}, `) });
  // Counts from zero, so this is the fifth order. The row matters: `tryCart` must appear under the
  // same point.
  await waitUntilStill(listed.nth(4));
  await doubleTapAndTap(listed.nth(4), en('button.tryCart'), 'customer/reorder');
});
