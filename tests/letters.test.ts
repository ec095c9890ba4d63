/*
 * Checks with doubled text size that an unfolded section and a product's "Add" button end up
 * between the top button and the tab bar. Positions come from edges, in pixels of the window, and
 * are compared after the list has stopped rolling.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Locator } from 'playwright-core';
import { useApp } from './app';
import { usedPhone } from './customer';

const app = useApp();

async function edges(control: Locator) {
  // Rounding keeps fractions of a pixel from deciding a comparison: y 99.6 with height 44.2 gives
  // top 100 and bottom 144.
  const { y, height } = (await control.boundingBox()) ?? assert.fail('It is nowhere');
  return { top: Math.round(y), bottom: Math.round(y + height) };
}

test('with letters twice as large, what unfolds and what is sold come into sight whole', async () => {
  const page = await app.open({ ...usedPhone(app.address), textScale: 2 });
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
  await page.getByRole('tab', { name: 'To buy' }).click();
  await button('Dairy and eggs').click();
  await button('Yoghurts and desserts').waitFor();
  // The list rolls there.
  await page.waitForTimeout(600);
  // The top of the tab bar is the lower limit for whatever must be in sight.
  const end = (await edges(page.getByRole('tablist'))).top;
  assert((await edges(button('Dairy and eggs'))).top >= (await edges(button('Vemo Delivery'))).bottom);
  assert((await edges(button('Yoghurts and desserts'))).bottom <= end);

  await button('Milk and plant drinks').click();
  await button('Add, Whole milk Velmarket 1 L').waitFor();
  assert((await edges(button('Add, Whole milk Velmarket 1 L'))).bottom <= end);
});
