/*
 * Tries the services on the shop tab: taking a turn, digital tickets and the Wi-Fi of the shop.
 * openShopTab starts the app, logs in and opens the tab, and each test passes the location,
 * language or screen size it needs. The sandbox plays the surroundings, such as the state of the
 * Wi-Fi, and its recorded requests show what the app has sent.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { phoneSizes, setUpApp } from './app';
import { logIn, openLink, usedPhoneOptions } from './customer';
import { en, es } from './texts';

const app = setUpApp();

async function openShopTab(options: object = {}): Promise<Page> {
  // The options of the test come last, so they replace those of the used phone where both set the
  // same one.
  const page = await app.open({ ...usedPhoneOptions(app.address), ...options });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  // Accepts the English and the Spanish name, since one of the tests runs the app in Spanish.
  await page.getByRole('tab', { name: new RegExp(`${en('title.store')}|${es('title.store')}`) }).click();
  return page;
}

test('a customer uses the services of the shop where they are', async () => {
  const mesaYLopez = { latitude: 28.1366, longitude: -15.4341 };
  const page = await openShopTab({ permissions: ['geolocation'], geolocation: mesaYLopez });
  // The tab starts with the shop of the account. Only after the customer has asked for a turn and
  // accepted does the app change to the shop at their location.
  await page.getByText('Velmarket Triana').waitFor();
  const turns = page.getByRole('button', { name: en('shopHome.vemoTurnoTitle') });
  await turns.click();
  await page.getByRole('button', { name: en('button.accept') }).click();
  await page.getByRole('heading', { name: en('vemoTurn.title') }).waitFor();

  // After a restart the new shop must still be there, so it was more than a passing state of the
  // screen.
  await page.reload();
  await page.getByRole('tab', { name: en('title.store') }).click();
  await page.getByText('Velmarket Mesa y López').waitFor();
  const requests = await app.sandbox.requests();
  const codes = requests
    .map(({ body }) => (body as { customerInfo?: { w540_store_code?: string } }).customerInfo?.w540_store_code)
    .filter(Boolean);
  // Requests without a shop code are filtered out. Exactly one may remain, so the code of the new
  // shop was sent once and no other was sent.
  assert.deepEqual(codes, ['4102']);

  // The link names another shop, 4103. The tab then shows that shop as the one where the customer
  // is buying, without the button to change it.
  await openLink(page, 'https://www.velmarket.example/vemoturn/?offline_store_code=4103');
  await page.getByRole('heading', { name: en('vemoTurn.title') }).waitFor();
  await page.getByRole('button', { name: en('title.back') }).click();
  await turns.waitFor();
  await page.getByText(en('shopHome.shopHomeTop.buying')).waitFor();
  // isVisible() answers at once and does not wait, so the text above has to be awaited first.
  assert.equal(await page.getByText('Velmarket Telde').isVisible(), true);
  assert.equal(await page.getByRole('button', { name: en('shopHome.shopHomeTop.changeButton') }).isVisible(), false);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('the digital tickets are explained only the first time', async () => {
  const page = await openShopTab();
  const press = (name: string) => page.getByRole('button', { name }).click();
  const purchases = page.getByRole('switch', { name: en('digitalTicket.textTicketDigital') });
  await press(en('shopHome.digitalTicketTitle'));
  await press('Got it');
  await press(en('button.noThanks'));
  await purchases.waitFor();
  await press(en('title.back'));
  // On the second visit the switch has to appear without another press on "Got it".
  await press(en('shopHome.digitalTicketTitle'));
  await purchases.waitFor();
});

test("a customer reads why the shop's Wi-Fi doesn't work, and joins it", async () => {
  // Set before the app opens, so that the first try to connect finds the Wi-Fi switched off.
  await app.sandbox.wifi({ isOn: false });
  const page = await openShopTab({ locale: 'es-ES', viewport: phoneSizes.large });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await press(es('shopHome.wifiTitle'));
  await press(es('button.accept'));
  await page.getByRole('alertdialog', { name: es('wifi.titleDisabled') }).waitFor();
  await press(es('button.settings'));

  // Now the Wi-Fi is on, but the phone is not in the shop, which leads to a different message than
  // before.
  await app.sandbox.wifi({ isOn: true, isInShop: false });
  await press(es('button.connect'));
  await page.getByText(/No hemos podido conectarte/).waitFor();
  await press(es('button.accept'));

  await app.sandbox.wifi({ isInShop: true });
  await press(es('button.connect'));
  await page.getByText('Ya estás en el wifi de la tienda.').waitFor();
  await press(es('button.accept'));
  await page.getByText(es('wifi.descriptionConnected', { store: 'Velmarket Triana' })).waitFor();
  const requests = await app.sandbox.requests();
  // The message alone is not enough: the app must also have called the portal with success.
  // Without such a request the status is undefined and the check fails.
  assert.equal(requests.find(({ path }) => path === '/wifi/portal')?.status, 200);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
