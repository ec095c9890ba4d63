/*
 * Walks through the services of the shop scene: taking a turn, digital tickets and Wi-Fi. Each
 * test enters through the same helper, which logs in and opens the shop tab, and closes its own
 * browser context at the end. The state of the world outside the app, such as the phone's position
 * or its Wi-Fi, comes from the browser options and the sandbox.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { phones, useApp } from './app';
import { logIn, openLink, usedPhone } from './customer';

const app = useApp();

/**
 * The caller's options are spread last and so override those of the used phone.
 */
async function enter(options: object = {}): Promise<Page> {
  const page = await app.open({ ...usedPhone(app.address), ...options });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  // The name is matched in both languages, since a caller may set a Spanish locale.
  await page.getByRole('tab', { name: /Store|Tienda/ }).click();
  return page;
}

test('the shop where a customer stands is the one whose services they use', async () => {
  const mesaYLopez = { latitude: 28.1366, longitude: -15.4341 };
  const page = await enter({ permissions: ['geolocation'], geolocation: mesaYLopez });
  // The browser already grants the position, yet the app still names Triana. The shop where the
  // phone is shows up only after the service has been used and accepted.
  await page.getByText('Velmarket Triana').waitFor();
  const turns = page.getByRole('button', { name: 'VEMO TURNO' });
  await turns.click();
  await page.getByRole('button', { name: 'Accept' }).click();
  await page.getByRole('heading', { name: 'VEMOTURNO' }).waitFor();

  await page.reload();
  await page.getByRole('tab', { name: 'Store' }).click();
  await page.getByText('Velmarket Mesa y López').waitFor();
  const requests = await app.sandbox.requests();
  // Collects the store codes from the bodies of all requests and drops those without one. The
  // comparison thus also fails if a code is sent twice or a different one is sent in between.
  const codes = requests
    .map(({ body }) => (body as { customerInfo?: { w540_store_code?: string } }).customerInfo?.w540_store_code)
    .filter(Boolean);
  assert.deepEqual(codes, ['4102']);

  // This link names a shop itself, and that one must win over the phone's position.
  await openLink(page, 'https://www.velmarket.example/vemoturn/?offline_store_code=4103');
  await page.getByRole('heading', { name: 'VEMOTURNO' }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await turns.waitFor();
  // isVisible answers at once, so the scene has to be waited for before the two checks below.
  await page.getByText('Buying in').waitFor();
  assert.equal(await page.getByText('Velmarket Telde').isVisible(), true);
  assert.equal(await page.getByRole('button', { name: 'Change' }).isVisible(), false);
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});

test('the digital tickets are explained once, and then open at once', async () => {
  const page = await enter();
  const press = (name: string) => page.getByRole('button', { name }).click();
  // This switch belongs to the tickets themselves, so seeing it means that no explanation is in
  // the way.
  const purchases = page.getByRole('switch', { name: /paper ticket/ });
  await press('DIGITAL TICKET');
  await press('Got it');
  await press('No thanks');
  await purchases.waitFor();
  await press('Back');
  // Neither "Got it" nor "No thanks" is pressed this time. If the explanation came back, the wait
  // for the switch would time out.
  await press('DIGITAL TICKET');
  await purchases.waitFor();
  await page.context().close();
});

test('a customer joins the Wi-Fi of the shop, and reads why it doesn’t work', async () => {
  await app.sandbox.wifi({ isOn: false });
  const page = await enter({ locale: 'es-ES', viewport: phones.large });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await press('WIFI');
  await press('Aceptar');
  await page.getByRole('alertdialog', { name: 'WIFI deshabilitada' }).waitFor();
  await press('Ajustes');

  // Turns the Wi-Fi on, as the customer would in the settings, but out of reach of the shop's
  // network. That gives the second kind of failure.
  await app.sandbox.wifi({ isOn: true, isInShop: false });
  await press('Conectar');
  await page.getByText(/No hemos podido conectarte/).waitFor();
  await press('Aceptar');

  // Only the place changes. The Wi-Fi has to be still on from the call before.
  await app.sandbox.wifi({ isInShop: true });
  await press('Conectar');
  await page.getByText('Ya estás en el wifi de la tienda.').waitFor();
  await press('Aceptar');
  await page.getByText('Estás conectado a la WIFI de Velmarket Triana').waitFor();
  const requests = await app.sandbox.requests();
  // The app must also have reached the network's portal and got a good answer, not just have shown
  // the message.
  assert.equal(requests.find(({ path }) => path === '/wifi/portal')?.status, 200);
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
