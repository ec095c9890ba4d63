/*
 * Opens the app with text at twice its size and measures whether controls are cut off or overlap.
 * The checks compare the boxes of elements in pixels, so movement has to have ended before a
 * position means anything.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Locator } from 'playwright-core';
import { waitUntilStill, phoneSizes, waitUntil, setUpApp } from './app';
import { addMilkToCart, logIn, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();

/**
 * Gives the upper and lower edge in whole pixels, so that fractions don't decide a comparison: y
 * 99.6 and height 40 become 100 and 140. An element without a box fails the test.
 */
async function getEdges(control: Locator) {
  const { y, height } = (await control.boundingBox()) ?? assert.fail('It is not visible');
  return { top: Math.round(y), bottom: Math.round(y + height) };
}

test('at double font size, an opened category and its first product are completely visible', async () => {
  const page = await app.open({ ...usedPhoneOptions(app.address), textScale: 2 });
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
  await page.getByRole('tab', { name: en('title.toBuy') }).click();
  await button('Dairy and eggs').click();
  // The tab bar covers the bottom of the screen, so its top is the lower limit for visible
  // content.
  const end = (await getEdges(page.getByRole('tablist'))).top;
  // Opening a category scrolls the list, until the category's last row is visible.
  await waitUntil(async () => (await getEdges(button('Yoghurts and desserts'))).bottom <= end);
  // The row may pass the limit while the list is still scrolling. Measured then, the category's
  // own position below would be wrong.
  await waitUntilStill(button('Yoghurts and desserts'));
  // The scrolling must not go so far that the opened category disappears under the button above
  // the list.
  assert((await getEdges(button('Dairy and eggs'))).top >= (await getEdges(button(en('title.corrivela')))).bottom);

  await button('Milk and plant drinks').click();
  await button(`${en('button.add')}, Whole milk Velmarket 1 L`).waitFor();
  // The test doesn't scroll here, so the product must fit above the tabs as the scene opens.
  assert((await getEdges(button(`${en('button.add')}, Whole milk Velmarket 1 L`))).bottom <= end);
});

test("at double font size, the steps of the checkout don't overlap", async () => {
  const page = await app.open({ ...usedPhoneOptions(app.address), textScale: 2 });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await addMilkToCart(page, '6');
  await page.getByRole('button', { name: startsWith(en('title.cart')) }).click();
  await page.getByRole('button', { name: en('button.makeAnOrder') }).click();
  // Holds the right edge of the previous step. If one step starts at 10 and is 90 wide, the next
  // must start at 100 or later.
  let end = 0;
  for (const step of [en('checkout.stepShipping'), en('checkout.stepPayment'), en('checkout.stepOrder')]) {
    const { x, width } = (await page.getByText(step, { exact: true }).boundingBox()) ?? assert.fail(`No ${step}`);
    assert(x >= end, `${step} overlaps the previous step`);
    end = x + width;
  }
  // After the loop this is the right edge of the last step, which must still be on the small
  // screen.
  assert(end <= phoneSizes.small.width);
});
