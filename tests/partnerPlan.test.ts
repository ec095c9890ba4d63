/*
 * Takes a customer through the whole life of a partner card: a refused attempt to add it, a
 * successful one, its movements and its removal. Everything runs on one logged-in page, while the
 * sandbox holds back the list of cards to show what the app does before it arrives.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

test('a customer adds their card of the fuel partner, opens its movements, and removes it', async () => {
  // Set before the app opens, so that it already applies at the start.
  await app.sandbox.configure({ config: { wallet_show_in_account: false } });
  const page = await app.open(usedPhoneOptions(app.address));
  await logIn(page, app.sandbox);
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  const field = (name: string) => page.getByRole('textbox', { name });

  await page.getByRole('tab', { name: en('title.more') }).click();
  await press(en('title.vemoBPPlan'));
  await press(en('button.addCard'));
  await field(en('vemoBP.cardVemoBP')).fill('7056904100010032');
  await field(en('vemoBP.userVemoBP')).fill('ana');
  await field(en('vemoBP.passwordVemoBP')).fill('somebody’s');
  // Delays the list of cards. The form must close without waiting for it, and the app must not offer to add a card
  // meanwhile.
  await app.sandbox.prepareResponse({ match: { path: 'customer/bpcard' }, times: 10, delay: 60_000 });
  await press(en('button.continue'));
  await page.getByText(/don’t belong together/).waitFor();
  await press(en('button.accept'));
  // After the refusal the form must keep the user name, so that just the password has to be typed
  // again.
  assert.equal(await field(en('vemoBP.userVemoBP')).inputValue(), 'ana');
  await field(en('vemoBP.passwordVemoBP')).fill('velmarket');
  await field(en('vemoBP.passwordVemoBP')).press('Enter');
  await field(en('vemoBP.passwordVemoBP')).waitFor({ state: 'detached' });
  // Must run before the delay is cleared, because it checks the time in which the list is still
  // unknown.
  assert.equal(await page.getByRole('button', { name: en('button.addCard') }).count(), 0);
  await app.sandbox.clearPreparedResponses();

  // The card is shown by the last four digits of the number typed above.
  await page.getByText(en('label.card', { cardNumber: '*0032' })).waitFor();
  await press(en('vemoBP.movementsTitle'));
  await press(/^Fuel/);
  // An empty value leaves the bare label, which matches whatever the amount is.
  await page.getByText(en('label.accumulated', { value: '' })).waitFor();
  await page.goBack();
  // Makes sure that the first step back is finished before the second one.
  await page.getByText(en('label.accumulated', { value: '' })).waitFor({ state: 'detached' });
  await page.goBack();
  await press(en('button.remove'));
  await page.getByRole('button', { name: en('button.addCard') }).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
