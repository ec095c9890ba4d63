/*
 * Takes the list of saved cards from empty, through one save that fails and one that works, back
 * to empty. Each checkbox opens the bank's form in an iframe, and the outcome is then read from a
 * dialog and the list in the app. The steps build on each other, because the last one removes the
 * card that the second save has added.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

test("a customer saves a card on the bank's page, and removes it; a message from outside of that page can't fake the result", async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const accept = async (text: string) => {
    await page.getByRole('alertdialog').filter({ hasText: text }).waitFor();
    await button(en('button.accept')).click();
  };
  const bank = page.frameLocator('iframe');
  const openBank = (name: string) => page.getByRole('checkbox', { name }).click();
  await logIn(page, app.sandbox);
  await page.getByRole('tab', { name: en('title.more') }).click();
  await button(en('title.myPaymentData')).click();
  await page.getByText(en('paymentData.emptyList')).waitFor();

  await openBank(en('button.saveCardForNextPurchases'));
  await bank.getByLabel('Number').fill('4111 1111 1111 1112');
  // Comes from the app's own window instead of the iframe, before the form is sent. If the app
  // took it for the result, the bank's fields or the `paymentData.notAdd` dialog below would be
  // missing.
  await page.evaluate(() =>
    window.postMessage({ visited: 'http://127.0.0.1:4600/bank/saved' }, window.location.origin),
  );
  await bank.getByLabel('Expiry').fill('12/40');
  await bank.getByRole('button', { name: 'Save' }).click();
  await accept(en('paymentData.notAdd'));

  await openBank(en('button.saveCardForNextPurchases'));
  await bank.getByLabel('Number').fill('4111 1111 1111 1111');
  await bank.getByLabel('Expiry').fill('12/40');
  await bank.getByRole('button', { name: 'Save' }).click();
  await accept(en('paymentData.add'));

  await page.getByRole('link', { name: `${en('button.remove')} 1111` }).click();
  await accept(en('paymentData.deleteMessage'));
  await page.getByText(en('paymentData.emptyList')).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
