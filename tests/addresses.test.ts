/*
 * Follows one address from its creation to its deletion in a single test. The form is filled in by
 * keyboard alone, except for the province and the checkbox, and the first deletion meets a network
 * error. The steps build on each other: the deletion finds the address by the street and number
 * typed before.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();

test('a customer adds a default address, and deletes it at the second try after a network error', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  const button = (name: RegExp | string) => page.getByRole('button', { name });
  const accept = () => page.getByRole('alertdialog').getByRole('button').last().click();
  await logIn(page, app.sandbox);
  await page.getByRole('tab').last().click();
  await button(en('title.myAddresses')).click();
  await page.getByText(en('addresses.defaultAddressBoth')).waitFor();

  await button(en('button.newAddress')).click();
  await page.getByLabel(`${en('placeholder.name')} *`, { exact: true }).focus();
  // Enter moves the focus to the next field.
  for (const text of ['Ana', 'Suárez', 'Calle Triana', 'Las Palmas', '58', '', '', '35002', '+34 612 34 56 78']) {
    // Typing an empty text writes nothing, so Enter alone passes over the two fields that are left
    // blank.
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  }
  await page.getByLabel(`${en('placeholder.province')} *`).selectOption('Las Palmas');
  await page.getByRole('checkbox', { name: en('placeholder.checkBoxDefaultShipping') }).click();
  await button(en('button.save')).click();
  // The customer started with one address for both purposes. Making the new one the default for
  // shipping splits that label in two.
  await page.getByText(en('addresses.defaultAddressShipping')).waitFor();
  await page.getByText(en('addresses.defaultAddressBilling')).waitFor();

  await app.sandbox.prepareResponse({
    match: { method: 'DELETE', path: 'customer/addresses/*' },
    times: 10,
    drop: true,
  });
  // The second click of a double click must not confirm the dialog that has just opened.
  await button(`${en('button.remove')}, Calle Triana, 58`).dblclick();
  await accept();
  await page.getByText(en('error.networkError')).waitFor();
  // Must come before the next deletion, as prepared failures may be left over. The click below
  // then closes the error dialog, and the deletion starts again from its button.
  await app.sandbox.clearPreparedResponses();
  await accept();
  await button(`${en('button.remove')}, Calle Triana, 58`).click();
  await accept();
  await button(`${en('button.remove')}, Calle Triana, 58`).waitFor({ state: 'detached' });
  assert.equal(await button(startsWith(`${en('button.remove')}, `)).count(), 1);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
