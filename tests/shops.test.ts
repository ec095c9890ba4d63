/*
 * Looks for shops in two ways: as a guest who picks an island from a list, and as a logged-in
 * customer whose location puts the nearest shop first. The second test also reads from the
 * recorded requests which shop the app has saved in the account.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en, es } from './texts';

const app = setUpApp();

/** In Las Palmas, close to the shop of Mesa y López. */
const location = { latitude: 28.135, longitude: -15.434 };

/**
 * Takes the last match in the page if several buttons fit. A name given as a string also matches a
 * part of a longer name.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();

test('a customer searches a shop on another island, and sees its opening hours and location', async () => {
  const page = await app.open({ ...usedPhoneOptions(app.address), locale: 'es-ES' });
  await page.getByRole('tab').last().click();
  await press(page, es('title.ourShops'));
  // Chooses the island by the label of the option.
  await page.getByRole('combobox').first().selectOption('La Palma');
  await press(page, es('button.search'));
  await page.getByRole('link', { name: /Velmarket Los Llanos/ }).click();
  await page.getByText('De lunes a sábado, de 9:00 a 21:30').last().waitFor();
  await page.getByText('Aparcamiento gratuito, cajero automático').waitFor();
  await page.getByRole('img', { name: 'Velmarket Los Llanos' }).last().waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

/** Returns the shop code that was last saved in the account. */
async function getSavedShop() {
  const requests = await app.sandbox.requests();
  // The account can be saved more than once, so the last request counts. Without one, the function
  // returns undefined.
  const saved = requests.findLast(({ method, path }) => method === 'PUT' && path.endsWith('customer/extrainfo'));
  return (saved?.body as { customerInfo: { w540_store_code: string } } | undefined)?.customerInfo.w540_store_code;
}

test('a customer sees the nearest shop first, and chooses another one', async () => {
  const page = await app.open({
    ...usedPhoneOptions(app.address),
    geolocation: location,
    permissions: ['geolocation'],
  });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await page.getByRole('tab', { name: en('title.store') }).click();
  await press(page, en('shopHome.shopHomeTop.changeButton'));
  await press(page, en('button.accept'));
  // The marker of the customer's location.
  await page.locator('.leaflet-overlay-pane path').waitFor();
  await press(page, en('button.search'));
  // The name must begin with "Velmarket" and contain five digits in a row, which keeps other
  // buttons out of the list.
  const shops = page.getByRole('button', { name: /^Velmarket .*\d{5}/ });
  // Checks the order and not just the presence: the first entry itself must contain "Mesa y
  // López", and the second one "Triana".
  await shops.first().filter({ hasText: 'Mesa y López' }).waitFor();
  await shops.nth(1).filter({ hasText: 'Triana' }).click();
  await page.getByRole('button', { name: en('shopHome.shopHomeTop.changeButton') }).waitFor();
  await page.getByText('Velmarket Triana').waitFor();
  // Read only after the chosen shop is on the screen. 4101 is the code of Velmarket Triana.
  assert.equal(await getSavedShop(), '4101');
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
