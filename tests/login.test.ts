/*
 * Exercises the ways to log in: password, code by SMS, code by e-mail, and a login closed before
 * its response arrives. openLogin brings a guest to the form, pressAndCloseDialog and pressOffline
 * provoke errors and return their text, and checkLogin proves the result by the token that the app
 * sends. Fields are left as they are after a network error, so a repeated press succeeds only if
 * the app has kept the input.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { phoneSizes, waitUntil, setUpApp } from './app';
import { usedPhoneOptions } from './customer';
import { en, es } from './texts';

const app = setUpApp();

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/** Opens the login as a guest, with the "Store" tab. */
async function openLogin(options: BrowserContextOptions = {}): Promise<Page> {
  // The given options come last, so a test can override the language or the window size of the
  // used phone.
  const page = await app.open({ ...usedPhoneOptions(app.address), ...options });
  // Tabs count from zero, so this is the fourth.
  await page.getByRole('tab').nth(3).click();
  await page.getByRole('textbox').first().waitFor();
  return page;
}

/** Presses a button, closes the dialog that opens, and returns the dialog's text. */
async function pressAndCloseDialog(page: Page, name: string): Promise<string> {
  await button(page, name).click();
  const dialog = page.getByRole('alertdialog');
  // The text has to be read before the button is pressed, because the dialog disappears with it.
  const text = await dialog.locator('p').innerText();
  await dialog.getByRole('button').last().click();
  return text;
}

/**
 * Waits until the login has closed and the app uses the customer's token. Then checks that the app has sent no invalid
 * request about the customer.
 */
async function checkLogin(page: Page, token: string) {
  // The first textbox belongs to the login form, so its removal shows that the form has closed.
  await page.getByRole('textbox').first().waitFor({ state: 'detached' });
  await page.getByRole('tab', { selected: true }).waitFor();
  // The proof is a cart request that carries this customer's token. It may be sent after the form
  // has closed, hence the polling.
  await waitUntil(async () =>
    (await app.sandbox.requests()).some(
      ({ path, headers }) => path.endsWith('/V1/cart') && headers.authorization === `Bearer ${token}`,
    ),
  );
  // Rejected requests outside the customer paths are ignored here.
  const faults = await app.sandbox.rejectedRequests();
  assert.deepEqual(
    faults.filter(({ path }) => path.includes('/customer/')),
    [],
  );
}

/** Presses a button while the phone is offline, and returns the error message. */
async function pressOffline(page: Page, name: string): Promise<string> {
  await page.context().setOffline(true);
  const text = await pressAndCloseDialog(page, name);
  // The connection returns only after the error dialog has been answered, so the failed attempt
  // can't succeed late. If the dialog never appears, the call above throws and the phone stays
  // offline.
  await page.context().setOffline(false);
  return text;
}

test('a customer logs in by e-mail after a wrong password, and types nothing twice after network errors', async () => {
  const page = await openLogin();
  await field(page, en('placeholder.email')).fill('ana@example.com');
  assert.equal(await pressOffline(page, en('button.continue')), en('error.networkError'));
  // The address isn't filled in again: the field must still hold it.
  await button(page, en('button.continue')).click();

  await field(page, en('placeholder.password')).fill('Velmarket');
  assert.match(await pressAndCloseDialog(page, en('title.login')), /password is not right/);
  await field(page, en('placeholder.password')).fill('velmarket');
  await page.getByRole('checkbox').click();
  assert.equal(await pressOffline(page, en('title.login')), en('error.networkError'));
  // Submits with the key instead of the button, with the password left over from the offline
  // attempt.
  await field(page, en('placeholder.password')).press('Enter');
  await checkLogin(page, 'sandbox-ana');
});

test('a customer logs in by phone number, with a code by SMS', async () => {
  const page = await openLogin({ locale: 'es-ES', viewport: phoneSizes.large });
  // The number is typed with prefix and spaces, while the sandbox knows its code under the bare
  // 612345678. The app therefore has to normalise it.
  await field(page, es('placeholder.mobile')).fill('+34 612 34 56 78');
  await button(page, es('button.continue')).click();
  await field(page, es('placeholder.password')).waitFor();
  assert.equal(await pressOffline(page, es('button.requestSMSCode')), es('error.networkError'));
  await button(page, es('button.requestSMSCode')).click();

  const code = field(page, es('pinCode.smsCode'));
  await code.fill('000000');
  assert.match(await pressAndCloseDialog(page, es('button.continue')), /código no es correcto/);
  // Fills in a whole sentence, as if the message had been pasted, so the app must pick the code
  // out of it. The polling covers the time until the sandbox has a code for this number.
  await code.fill(`Tu código es ${await waitUntil(() => app.sandbox.getLatestCode('612345678'))}.`);
  assert.equal(await pressOffline(page, es('button.continue')), es('error.networkError'));
  await button(page, es('button.continue')).click();
  await checkLogin(page, 'sandbox-ana');
});

test('a customer who has forgotten the password logs in with a code by e-mail', async () => {
  const page = await openLogin();
  await field(page, en('placeholder.email')).fill('ana@example.com');
  await field(page, en('placeholder.email')).press('Enter');
  await page.getByRole('link', { name: en('button.forgotPasswordLink') }).click();
  await page
    .getByRole('textbox', { name: en('label.enterCode') })
    .fill(await waitUntil(() => app.sandbox.getLatestCode('ana@example.com')));
  await button(page, en('button.send')).click();
  await checkLogin(page, 'sandbox-ana');
});

test('a response that arrives after the login was closed logs nobody in', async () => {
  const page = await openLogin();
  await field(page, en('placeholder.email')).fill('ana@example.com');
  await field(page, en('placeholder.email')).press('Enter');
  await field(page, en('placeholder.password')).fill('velmarket');
  // A minute is long enough to close the login while its request is still unanswered.
  await app.sandbox.prepareResponse({ match: { path: 'customer/login' }, delay: 60_000 });
  await button(page, en('title.login')).click();
  await button(page, en('button.close')).click();
  await page.getByRole('tab').nth(3).click();
  // A second customer's address is already in the form when the first login is let go, so a late
  // response would meet a login in progress.
  await field(page, en('placeholder.email')).fill('carmen@velmarket.example');
  await app.sandbox.clearPreparedResponses();
  // A status other than null shows that the sandbox has answered the old request. Going on earlier
  // could end the test before the late response had any chance to do harm.
  await waitUntil(async () =>
    (await app.sandbox.requests()).some(({ path, status }) => path.endsWith('customer/login') && status !== null),
  );
  await button(page, en('button.continue')).click();
  await field(page, en('placeholder.password')).fill('Guanche1');
  await button(page, en('title.login')).click();
  await checkLogin(page, 'sandbox-carmen');
  const tokens = (await app.sandbox.requests()).map(({ headers }) => headers.authorization);
  // Looks at the requests of the whole test, so even a single one with the first customer's token
  // fails it.
  assert.ok(!tokens.includes('Bearer sandbox-ana'));
});
