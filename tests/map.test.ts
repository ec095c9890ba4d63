import assert from 'node:assert/strict';
import { test } from 'node:test';
import { useApp } from './app';
import { buyMilk, logIn, usedPhone } from './customer';

const app = useApp();

test('a shop is chosen on the map, and without one', async () => {
  const page = await app.open(usedPhone(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await buyMilk(page, '6');
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  const choose = async (shop: string) => {
    // On the map, another shop's marker may lie over it.
    await page.getByRole('button', { name: shop }).press('Enter');
    await press('Select a shop');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Accept' }).click();
    await page.getByRole('button', { name: `Select a shop, ${shop}` }).waitFor();
  };
  await press(/^Cart/);
  await press('Make an Order');
  await page.getByRole('radio', { name: 'Store pickup' }).click();

  await page.route('**/map/**', (route) => route.abort());
  await press('See Map');
  await press('Rejection');
  await choose('Velmarket Telde');

  await press('See Map');
  await press('Rejection');
  await page.unroute('**/map/**');
  await press('Retry');
  await page.locator('img[src*="/map/"]').first().waitFor();
  await choose('Velmarket Mesa y López');
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
