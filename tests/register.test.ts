/*
 * Registers a guest who came to the form by adding a product to the cart. The first test makes two
 * mistakes on purpose, a short phone number and an email address that has to be changed, and
 * follows where the focus goes after each. The second one looks at the moment in which the
 * password field gets the focus.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { waitUntil, setUpApp } from './app';
import { usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/** Opens the registration: a guest gets there by adding a product to the cart. */
async function openForm() {
  const page = await app.open(usedPhoneOptions(app.address));
  await button(page, en('title.search')).click();
  await page.getByRole('textbox').fill('vinegar');
  await page.keyboard.press('Enter');
  // A guest can't add a product without an account, so this click leads to the login, which links
  // to the form.
  await button(page, `${en('button.add')}, Wine vinegar Velmarket 1 L`).click();
  await page.getByRole('link', { name: en('login.dontHaveAccount2') }).click();
  return page;
}

test('a new customer registers with the keyboard: the focus moves to fields with errors, and the product is in the cart', async () => {
  const page = await openForm();

  await field(page, `${en('placeholder.name')} *`).focus();
  // Each text goes to the field that has the focus, and Enter must move it on, so the order here
  // is that of the fields. The phone number has seven digits instead of nine.
  for (const text of ['Iballa', 'Peña Rodríguez', 'ana@example.com', '600 70 80', 'atlantic']) {
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  }
  await page.getByRole('checkbox').nth(1).click();
  await button(page, en('button.register')).click();
  // Matches the field only while it has the focus, so the wait fails if the focus stays elsewhere.
  const phone = page.locator(':focus').and(field(page, `${en('placeholder.mobile')} *`));
  await phone.waitFor();
  await phone.fill('600 708 090');
  await button(page, en('button.register')).click();
  await button(page, en('button.accept')).click();
  const email = page.locator(':focus').and(field(page, `${en('placeholder.email')} *`));
  await email.waitFor();
  await email.fill('iballa@example.com');
  await button(page, en('button.register')).click();

  await field(page, en('pinCode.smsCode')).waitFor();
  // The number was typed with spaces, but the code is looked up without them.
  await field(page, en('pinCode.smsCode')).fill(await waitUntil(() => app.sandbox.getLatestCode('600708090')));
  await button(page, en('button.continue')).click();
  await page.getByText(en('label.unit.one')).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('the password field keeps characters that are typed as soon as it gets the focus', async () => {
  const page = await openForm();
  const password = field(page, `${en('placeholder.password')} *`);
  // Focus and text come in the same turn of the event loop, before the page can react with a timer
  // or a new rendering.
  await password.evaluate((input: HTMLInputElement) => {
    input.focus();
    document.execCommand('insertText', false, 'at');
  });
  // Lets waiting work of the page run before the rest is typed: "at" and "lantic" must add up to
  // the whole word.
  await password.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
  await page.keyboard.type('lantic');
  assert.equal(await password.inputValue(), 'atlantic');
});
