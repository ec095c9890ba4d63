import assert from 'node:assert/strict';
import { test } from 'node:test';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';

const app = useApp();

test('a customer reads a receipt, gets its invoice with a new tax id in spite of a broken line, and that of an order with the same', async () => {
  const page = await app.open(usedPhone(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  const press = (name: RegExp | string) => page.getByRole('button', { name }).last().click();
  const typeTaxId = async (taxId: string) => {
    await press('Request invoice');
    await page.getByLabel('DNI / NIE / CIF').fill(taxId);
    await page.keyboard.press('Enter');
  };
  /** Reads a dialog and closes it. */
  const accept = async (text: RegExp) => {
    const dialog = page.getByRole('alertdialog').filter({ hasText: text });
    await dialog.getByRole('button').click();
    await dialog.waitFor({ state: 'detached' });
  };
  const open = (internal_link: string, entity_id = '') =>
    app.sandbox.push({ data: { action_type: '3', internal_link, entity_id }, userInteraction: true });
  await open('digitalTicketGroup', '41000');
  await press('See ticket');
  await page.getByText('TOTAL COMPRA:').waitFor();
  await page.goBack();
  await typeTaxId('12345678A');
  await page.getByText('Invalid Format').waitFor();
  await page.getByLabel('DNI / NIE / CIF').fill('12345678Z');
  await page.keyboard.press('Enter');
  const name = page.getByLabel('Name and Surname');
  await name.fill('');
  await press('REQUEST INVOICE');
  await page.getByText('Invalid name').waitFor();
  await name.fill('Ana Gil');
  await app.sandbox.next({ match: { path: 'invoice' }, drop: true, times: 100 });
  await press('REQUEST INVOICE');
  await accept(/Internet connection/);
  await app.sandbox.forgetNext();
  assert.equal(await name.inputValue(), 'Ana Gil');
  await press('REQUEST INVOICE');
  await page.getByText(/^We will send the invoice/).waitFor();
  await press('CONTINUE');

  await typeTaxId('12345678Z');
  await accept(/has an invoice already/);
  await page.goBack();
  await page.getByRole('button', { name: 'Request invoice' }).waitFor();
  // The last order arrives.
  for (let step = 0; step < 3; step += 1) await app.sandbox.moveOrdersOn();
  await open('orders');
  await page
    .getByRole('button', { name: /^See, / })
    .first()
    .click();
  await typeTaxId('12345678Z');
  await page.getByText(/^We will send the invoice/).waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
