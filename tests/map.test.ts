/*
 * Chooses a pickup shop twice in one checkout, first while requests for the map are aborted, then
 * after they work again. The helper choose serves both cases, because shops are buttons with the
 * same names in the list and on the map.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { addMilkToCart, logIn, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();

test("a customer chooses a shop on the map, or in a list when the map doesn't load", async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await addMilkToCart(page, '6');
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  const choose = async (shop: string) => {
    // Uses the keyboard, because the marker of another shop may cover this one.
    await page.getByRole('button', { name: shop }).press('Enter');
    await press(en('checkout.error.selectShop'));
    await page
      .getByRole('alertdialog')
      .getByRole('button', { name: en('button.accept') })
      .click();
    // The button's name now includes the shop, which shows that the choice has reached the
    // checkout.
    await page.getByRole('button', { name: `${en('checkout.error.selectShop')}, ${shop}` }).waitFor();
  };
  await press(startsWith(en('title.cart')));
  await press(en('button.makeAnOrder'));
  await page.getByRole('radio', { name: 'Store pickup' }).click();

  await page.route('**/map/**', (route) => route.abort());
  await press(en('checkout.seeMap'));
  await press(en('button.rejection'));
  await choose('Velmarket Telde');

  await press(en('checkout.seeMap'));
  await press(en('button.rejection'));
  // The map has been opened with its requests still blocked. They are released before "Retry", or
  // that attempt would fail as well.
  await page.unroute('**/map/**');
  await press(en('button.retry'));
  // A map image in the page proves that the next choice is made on the loaded map.
  await page.locator('img[src*="/map/"]').first().waitFor();
  await choose('Velmarket Mesa y López');
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
