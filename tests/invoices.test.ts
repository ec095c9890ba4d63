import assert from 'node:assert/strict';
import { test } from 'node:test';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';

const app = useApp();

test('a customer gets two invoices: a new tax id takes all that stands on it, in spite of a broken line, a known one nothing more', async () => {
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
  // The last two orders arrive.
  for (let step = 0; step < 5; step += 1) await app.sandbox.moveOrdersOn();
  await app.sandbox.push({ data: { action_type: '3', internal_link: 'orders', entity_id: '' }, userInteraction: true });
  const orders = page.getByRole('button', { name: /^See, / });

  await orders.first().click();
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
  await page.goBack();
  await orders.nth(1).click();
  await typeTaxId('12345678Z');
  await page.getByText(/^We will send the invoice/).waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
