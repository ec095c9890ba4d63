/*
 * Checks that important content stays visible when the window is low, because of an open keyboard
 * or a phone held sideways. The first two tests measure the visible part of an element with
 * visibleHeight after it has appeared or been scrolled to. The third compares the box of the QR
 * code with the window after each turn.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Locator } from 'playwright-core';
import { phoneSizes, setUpApp, waitUntilStill } from './app';
import { addMilkToCart, logIn, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();

const sideways = { width: 640, height: 360 };
const withKeyboard = { width: 360, height: 300 };

/** Returns how much of an element's height is visible, in pixels. */
const visibleHeight = (element: Locator) =>
  element.evaluate(
    (target) =>
      new Promise<number>((resolve) => {
        // An observer reports once soon after observe, even if nothing changes, so the promise
        // resolves without scrolling. The rectangle is clipped by the window and by scrolling
        // containers: a button 48 pixels high with 10 cut off gives 38. An element that merely
        // lies on top isn't noticed.
        new IntersectionObserver(([entry]) => resolve(entry?.intersectionRect.height ?? 0)).observe(target);
      }),
  );

test('with the keyboard open, a customer can scroll to the focused field and the "Continue" button of the checkout, also during a delivery', async () => {
  // Set before the app opens, so that the delivery notice takes up room during the checkout.
  await app.sandbox.setEvents({ delivery: true });
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await addMilkToCart(page, '6');
  await page.getByRole('button', { name: startsWith(en('title.cart')) }).click();
  await page.getByRole('button', { name: en('button.makeAnOrder') }).click();
  // Picks the first radio button for each pattern in turn: a name containing "Perojo", one
  // starting with two digits and a space, and one starting with a time such as 10:00.
  for (const name of [/Perojo/, /^\d\d /, /^\d\d:\d\d/]) await page.getByRole('radio', { name }).first().click();
  await page.getByRole('button', { name: en('button.continue') }).click();

  const card = page.getByRole('textbox').first();
  await card.click();
  // The keyboard is imitated by shrinking the window once the field has the focus. The delivery
  // notice has to give way then.
  await page.setViewportSize(withKeyboard);
  await page.getByText('Your order is on its way').waitFor({ state: 'detached' });
  await card.scrollIntoViewIfNeeded();
  assert((await visibleHeight(card)) >= 44);
  const next = page.getByRole('button', { name: en('button.continue') });
  await next.scrollIntoViewIfNeeded();
  assert((await visibleHeight(next)) >= 44);
});

test('in landscape orientation, the privacy dialog shows its text', async () => {
  const page = await app.open({ viewport: sideways });
  await page.getByRole('button', { name: 'Start' }).click();
  const text = page.getByText(/^We use identifiers/);
  await text.waitFor();
  assert((await visibleHeight(text)) >= 30);
  await page.getByRole('button', { name: en('button.accept'), exact: true }).click();
});

test("the customer's QR code is completely visible, however the phone is turned", async () => {
  const page = await app.open({ ...usedPhoneOptions(app.address), viewport: sideways });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await page.getByRole('button', { name: 'My card' }).click();
  await page.getByRole('button', { name: startsWith(en('home.myCardVelmarket')) }).click();
  const code = page.getByRole('dialog').getByRole('img', { name: en('home.myCardVelmarket') });
  // Ends sideways again, so that turning back from upright is covered as well as turning to it.
  for (const size of [sideways, phoneSizes.small, sideways]) {
    await page.setViewportSize(size);
    // A box measured during a movement would say nothing about where the code comes to rest.
    await waitUntilStill(code);
    const { x, y, width, height } = (await code.boundingBox()) ?? assert.fail('It is not visible');
    // The far edges count too: in a window 360 high, a code at y 100 may be 260 high, but not 270.
    assert(x >= 0 && y >= 0 && x + width <= size.width && y + height <= size.height, JSON.stringify(size));
    assert(width >= 200, 'Large enough for the scanner at the till');
  }
});
