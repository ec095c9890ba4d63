/*
 * Logs a customer out in one browser tab and watches another tab that shows their addresses and a
 * half-filled form. Both pages belong to one phone and share its storage, which is why the second
 * one greets Ana without a login of its own. Before the logout, a trip to the background and back
 * proves that the form does not vanish merely because the session is checked.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { logIn, setInBackground, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

test("a logout in one browser tab removes the customer's data from the others", async () => {
  const phone = await app.newPhone(usedPhoneOptions(app.address));
  const first = await phone.newPage();
  await first.goto(app.address);
  await logIn(first, app.sandbox);
  await first.getByRole('tab').last().click();
  await first.getByRole('button', { name: en('title.myAddresses') }).click();
  await first.getByText('Perojo').first().waitFor();
  await first.getByRole('button', { name: en('button.newAddress') }).click();
  const name = first.getByLabel(`${en('placeholder.name')} *`, { exact: true });
  await name.fill('Luis');

  const second = await phone.newPage();
  await second.goto(app.address);
  await second.getByRole('tab').last().click();
  await second.getByRole('heading', { name: /Ana/ }).waitFor();
  // The app checks the session when it returns to the foreground. The customer is still logged in, so the form keeps
  // the typed text.
  await setInBackground(first, true);
  await setInBackground(first, false);
  // Nothing visible marks the end of a check that changes nothing, so a fixed second gives a wrong
  // reset the time to show.
  await first.waitForTimeout(1000);
  assert.equal(await name.inputValue(), 'Luis');

  await second.getByRole('button', { name: en('button.logout') }).click();
  await second.getByRole('alertdialog').getByRole('button').last().click();
  // The first page has not been touched since the logout: its form must go by itself.
  await name.waitFor({ state: 'detached' });
  await first.getByRole('tab').last().click();
  await first.getByRole('heading', { name: en('title.welcome'), exact: true }).waitFor();
  // The name was on show in this tab earlier, so finding it in any stored entry would mean that
  // customer data stayed behind.
  assert.equal(await first.evaluate(() => JSON.stringify(localStorage).includes('Perojo')), false);
});
