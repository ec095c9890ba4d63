/*
 * Takes a customer through adding a card, from a malformed number to the right PIN, and then
 * through deleting both cards. The small helpers work on whatever form or dialog is open, so their
 * calls must keep to the order of the screens. The balances tell the cards apart: after the first
 * deletion the other card's amount has to appear, after the second the note that there are none.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();

test('a customer corrects number and PIN of a new card, adds it, and deletes both their cards', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  const button = (name: RegExp | string) => page.getByRole('button', { name }).last();
  const closeDialog = async (words: RegExp) => {
    await page.getByRole('alertdialog', { name: words }).getByRole('button').click();
  };
  const add = async (number: string, pin: string) => {
    await page.getByLabel(en('wallet.cardNumber')).fill(number);
    await page.getByLabel(en('wallet.cardPIN'), { exact: true }).fill(pin);
    await button(en('button.addCard')).click();
  };
  const remove = async () => {
    await button(`${en('lightBoxDeleteCard.deleteCard')}, Velmarket purse`).click();
    // The confirmation has the same name as the button that opened it, but it is a link, so the
    // role tells them apart.
    await page.getByRole('link', { name: en('lightBoxDeleteCard.deleteCard') }).click();
    await closeDialog(/removed/);
  };
  await logIn(page, app.sandbox);
  await page.getByRole('tab').last().click();
  await button(startsWith(en('title.myCardsVelmarket'))).click();
  await button(en('button.addCard')).click();
  await button('Purse').click();
  await button(en('coupon.enterNumber')).click();

  // One attempt with both fields wrong must bring both messages, not just the first.
  await add('28100', '0000');
  await page.getByText(en('error.form.invalidCard')).waitFor();
  await page.getByText(en('error.form.invalidPin')).waitFor();
  // From here on the number is accepted as typed, with spaces, and the refusals come as dialogs:
  // first for a card of another customer, then for a wrong PIN.
  await add('2810 0041 00020', '1234');
  await closeDialog(/somebody else/);
  await add('2810 0041 00044', '4321');
  await closeDialog(/PIN/);
  // Only the PIN is filled in again, so this also checks that the form kept the number after the
  // refusal.
  await page.getByLabel(en('wallet.cardPIN'), { exact: true }).fill('1234');
  await button(en('button.addCard')).click();
  await button(en('wallet.goToMyCards')).click();

  // Turns to the second card, which is then the one that `remove` deletes.
  await button('2 of 2').click();
  await page.getByText('+20,00€').waitFor();
  await remove();
  await page.getByText('+30,00€').waitFor();
  await remove();
  await page.getByText(en('wallet.noCards')).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
