/*
 * Requests invoices as a customer would, first for a shop receipt and then for a delivered order.
 * The receipt takes a tax id and then a form with the name, while the order takes the tax id
 * alone. One test covers both, because the refusal of a second invoice depends on the first having
 * been sent.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();

test("a customer requests the invoice of a receipt, retries after a network error, and needs only the tax id for an order's invoice", async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  // Takes the last match, as a scene beneath may hold a button of the same name.
  const press = (name: RegExp | string) => page.getByRole('button', { name }).last().click();
  const typeTaxId = async (taxId: string) => {
    await press(en('digitalTicketDetail.requestInvoice'));
    // Press Enter in the field: the tabs behind the form may take the focus away when it opens.
    await page.getByLabel(en('placeholder.dni')).fill(taxId);
    await page.getByLabel(en('placeholder.dni')).press('Enter');
  };
  // Waits until the dialog has gone, so that the next press can't meet it. The dialog must have
  // exactly one button, or the click fails.
  const accept = async (text: RegExp | string) => {
    const dialog = page.getByRole('alertdialog').filter({ hasText: text });
    await dialog.getByRole('button').click();
    await dialog.waitFor({ state: 'detached' });
  };
  const open = (internal_link: string, entity_id = '') =>
    app.sandbox.sendPushMessage({ data: { action_type: '3', internal_link, entity_id }, userInteraction: true });
  await open('digitalTicketGroup', '41000');
  await press(en('button.seePaperTicket'));
  await page.getByText(en('paperTicket.grandTotal')).waitFor();
  await page.goBack();
  // The letter of a Spanish tax id is a check on its number: 12345678 modulo 23 is 14, which
  // stands for Z. With an A the form must refuse it.
  await typeTaxId('12345678A');
  await page.getByText(en('error.form.invalidFormat')).waitFor();
  await page.getByLabel(en('placeholder.dni')).fill('12345678Z');
  await page.keyboard.press('Enter');
  const name = page.getByLabel(en('placeholder.nameAndSurnames'));
  await name.fill('');
  await press(en('requestInvoice.textButtonSendInvoice'));
  await page.getByText(en('error.form.invalidName')).waitFor();
  await name.fill('Ana Gil');
  // Enough drops to fail repeated attempts as well, until they are cleared below.
  await app.sandbox.prepareResponse({ match: { path: 'invoice' }, drop: true, times: 100 });
  await press(en('requestInvoice.textButtonSendInvoice'));
  await accept(en('error.networkError'));
  await app.sandbox.clearPreparedResponses();
  // The error must not cost the customer what they typed, so the same form is sent again without
  // filling it in.
  assert.equal(await name.inputValue(), 'Ana Gil');
  await press(en('requestInvoice.textButtonSendInvoice'));
  await page.getByText(/^We will send the invoice/).waitFor();
  await press(en('button.continue'));

  // The same receipt once more: its invoice exists by now, which the app says after the tax id.
  await typeTaxId('12345678Z');
  await accept(/has an invoice already/);
  await page.goBack();
  // Waits for the receipt to be back before the push message opens another scene.
  await page.getByRole('button', { name: en('digitalTicketDetail.requestInvoice') }).waitFor();
  // Delivers the order. Its invoice can't be requested earlier.
  for (let step = 0; step < 3; step += 1) await app.sandbox.advanceOrders();
  await open('orders');
  await page
    .getByRole('button', { name: startsWith(`${en('button.see')}, `) })
    .first()
    .click();
  // The confirmation follows directly, with no form for the name in between.
  await typeTaxId('12345678Z');
  await page.getByText(/^We will send the invoice/).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
