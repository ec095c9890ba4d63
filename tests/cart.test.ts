import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { phones, useApp } from './app';
import { logIn, usedPhone } from './customer';

const app = useApp();

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** Opens the app for a customer, at the product search. */
async function openSearch(options: BrowserContextOptions = {}): Promise<Page> {
  const page = await app.open({ ...usedPhone(app.address), ...options });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await button(page, /^(Search|Buscador)$/)
    .first()
    .click();
  return page;
}

/** Finds a product and puts it into the cart. */
async function add(page: Page, name: string) {
  const field = page.getByRole('textbox', { name: /^(Search|Buscar) product/ });
  await field.fill(name);
  await field.press('Enter');
  await button(page, new RegExp(`^(Add|Añadir), ${name}`)).click();
  await button(page, `+, ${name}`).waitFor();
}

/** Sets the quantity in the panel of a line, which is unfolded. */
async function modify(page: Page, name: string, quantity: string) {
  await page.getByRole('textbox', { name: new RegExp(`, ${name}$`) }).fill(quantity);
  await button(page, new RegExp(`^Modif(y|icar), ${name}$`)).click();
}

/** Reads a dialog and closes it. */
async function accept(page: Page, text: RegExp) {
  const dialog = page.getByRole('alertdialog').filter({ hasText: text });
  await dialog.getByRole('button', { name: /^(Accept|Aceptar)$/ }).click();
  await dialog.waitFor({ state: 'detached' });
}

const total = (page: Page, amount: string) => page.getByText(amount, { exact: true }).last().waitFor();

test('a customer fills the cart, changes it, is refused twice, gives in and orders', async () => {
  const oil = 'Extra virgin olive oil Velmarket 1 L';
  const milk = 'Fresh goat milk Tres Barrancos 1 L';
  const page = await openSearch();
  await add(page, milk);
  await add(page, oil);
  await app.sandbox.forgetRequests();
  for (const quantity of [2, 3, 4]) {
    await button(page, `+, ${oil}`).click();
    await page.getByText(`${quantity} uns.`).waitFor({ timeout: 500 });
  }
  await button(page, /^Cart/).click();
  await total(page, '26,15 €');
  const changes = (await app.sandbox.requests()).filter(({ method }) => method === 'PUT');
  assert.equal(changes.length, 1);
  assert.match(JSON.stringify(changes[0]?.body), /"qty":"4"/);

  await button(page, new RegExp(`^Modify, ${milk}`)).click();
  await modify(page, milk, '9');
  await accept(page, /only have 5 units/);
  await total(page, '26,15 €');
  await page.getByRole('link', { name: `Remove article, ${milk}` }).click();
  await total(page, '23,80 €');

  await button(page, new RegExp(`^Modify, ${oil}`)).click();
  await modify(page, oil, '8');
  await total(page, '47,60 €');
  const order = button(page, 'Make an Order');
  await order.click();
  await accept(page, /at most 6/);
  await page.getByText(/Take out 2 to go on/).waitFor();
  await modify(page, oil, '6');
  await total(page, '35,70 €');
  await order.click();
  await order.waitFor({ state: 'hidden' });
  assert.ok((await app.sandbox.requests()).some(({ path }) => path.endsWith('customer/addresses')));
  assert.deepEqual(await app.sandbox.faults(), []);
});

test('a lost connection takes nothing of what was chosen', async () => {
  const oil = 'Aceite de oliva virgen extra Velmarket 1 L';
  const page = await openSearch({ locale: 'es-ES', viewport: phones.large });
  await add(page, oil);
  await button(page, /^Cesta/).click();
  await button(page, new RegExp(`^Modificar, ${oil}`)).click();
  await app.sandbox.next({ match: { path: 'cart/products' }, times: 20, drop: true });
  await modify(page, oil, '3');
  await accept(page, /conexión a Internet/);
  await app.sandbox.forgetNext();
  await button(page, `Modificar, ${oil}`).click();
  await total(page, '17,85 €');

  await button(page, 'Vaciar').click();
  await accept(page, /¿Quieres eliminar todos los productos/);
  await page.getByRole('heading', { name: 'Todavía no has añadido productos a tu carrito' }).waitFor();
});
