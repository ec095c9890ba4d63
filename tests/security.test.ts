/*
 * Turns two-step verification on in the security settings, first with a wrong password, then with
 * the right one and the code that the sandbox has sent by SMS.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { waitUntil, setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

test('a customer turns two-step verification on with their password and a code by SMS', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await logIn(page, app.sandbox);
  await page.getByRole('tab', { name: en('title.more') }).click();
  await press(en('title.security'));
  const twoSteps = page.getByRole('checkbox', { name: 'Two-step verification' });
  await twoSteps.click();
  await press(en('button.save'));

  const question = page.getByRole('dialog');
  // Differs from the right password only in its capital V, so the check has to be case-sensitive.
  // The dialog stays open for the second try.
  await question.getByRole('textbox').fill('Velmarket');
  await press(en('button.continue'));
  await question.getByText('The password is not right.').waitFor();
  await question.getByRole('textbox').fill('velmarket');
  await press(en('button.continue'));

  const code = page.getByRole('textbox', { name: en('pinCode.smsCode') });
  await code.waitFor();
  // The code exists only after the app has asked for it, so the test waits for it.
  await code.fill(await waitUntil(() => app.sandbox.getLatestCode('612345678')));
  await press(en('button.continue'));
  await press(en('button.accept'));
  await code.waitFor({ state: 'detached' });

  // Leaves the screen and opens it again, so that the checkbox shows more than the click from
  // before.
  await press(en('title.back'));
  await press(en('title.security'));
  await twoSteps.waitFor();
  assert.equal(await twoSteps.getAttribute('aria-checked'), 'true');
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
