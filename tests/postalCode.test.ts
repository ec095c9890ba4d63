/*
 * Checks how a postal code gets into the account, once when saving fails at first, and once when a
 * guest's code differs from the account's at login. In both tests a dialog asks the customer, and
 * the answer must reach the backend. The proof comes from the requests that the sandbox recorded,
 * not from the page, so clearing them also resets what counts as saved.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { waitUntil, setUpApp } from './app';
import { logIn, setInBackground, submitPostalCode, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Returns the postal code that was last saved in the account. */
async function getSavedPostalCode() {
  const requests = await app.sandbox.requests();
  // Searches from the newest request backwards. The status leaves out failed attempts, and without
  // any success the result is undefined, which makes `waitUntilSaved` go on polling.
  const saved = requests.findLast(({ path, status }) => path.endsWith('customer/deliveryzone') && status === 200);
  return (saved?.body as { deliveryZone: { postcode: string } } | undefined)?.deliveryZone.postcode;
}

const waitUntilSaved = (postcode: string) => waitUntil(async () => (await getSavedPostalCode()) === postcode);

test('a new postal code that could not be saved shows an error, and is saved at the retry, also on a German phone', async () => {
  // The locale comes last, so it replaces one from the shared options.
  const page = await app.open({ ...usedPhoneOptions(app.address), locale: 'de-DE' });
  await page.getByRole('tab', { name: en('title.home') }).waitFor();
  await logIn(page, app.sandbox);
  await app.sandbox.prepareResponse({ match: { path: 'customer/deliveryzone' }, times: 100, drop: true });
  await submitPostalCode(page, '38201');
  // For a German phone, the backend's texts are Spanish, and the app's English.
  await button(page, 'Cambiar de código postal').click();

  // The filter matches once the dialog contains the error, which tells it from the first question
  // with the same button.
  const question = page.getByRole('alertdialog').filter({ hasText: en('error.networkError') });
  await question.waitFor();
  // Has to come before the retry, or that would be dropped too.
  await app.sandbox.clearPreparedResponses();
  await question.getByRole('button', { name: 'Cambiar de código postal' }).click();
  await waitUntilSaved('38201');
  // This is the price on Tenerife, where the postal code 38201 is.
  await page.getByText('2,23 €').first().waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test("a customer who logs in with another postal code than the account's can keep it, even if the app was in the background", async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab', { name: en('title.home') }).waitFor();
  // Chosen as a guest, before the login, to create the conflict with the code in the account.
  await submitPostalCode(page, '35010');
  await page.getByRole('tab', { name: en('title.store') }).click();
  await page.getByRole('textbox', { name: en('placeholder.email') }).fill('ana@example.com');
  await page.getByRole('textbox', { name: en('placeholder.email') }).press('Enter');
  await page.getByRole('textbox', { name: en('placeholder.password') }).fill('velmarket');
  await page.getByRole('textbox', { name: en('placeholder.password') }).press('Enter');
  const question = page.getByRole('alertdialog').filter({ hasText: '35010' });
  await question.waitFor();

  // Forgets the requests of the login. The `extrainfo` request below must then come from the
  // return to the app, and a saved 35010 from the answer.
  await app.sandbox.clearRequests();
  await setInBackground(page, true);
  await setInBackground(page, false);
  await waitUntil(async () => (await app.sandbox.requests()).some(({ path }) => path.endsWith('customer/extrainfo')));
  // The question must have survived the reload of the account data.
  await question.getByRole('button', { name: 'Stay where I am' }).click();
  await waitUntilSaved('35010');
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
