import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { until, useApp } from './app';
import { usedPhone } from './customer';

const app = useApp();

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/** What a guest puts in the cart asks for an account. */
async function openForm() {
  const page = await app.open(usedPhone(app.address));
  await button(page, 'Search').click();
  await page.getByRole('textbox').fill('vinegar');
  await page.keyboard.press('Enter');
  await button(page, 'Add, Wine vinegar Velmarket 1 L').click();
  await page.getByRole('link', { name: 'register here' }).click();
  return page;
}

test('a newcomer registers with the keyboard alone, is taken to what is wrong, and has what they wanted to buy', async () => {
  const page = await openForm();

  await field(page, 'Name *').focus();
  for (const text of ['Iballa', 'Peña Rodríguez', 'ana@example.com', '600 70 80', 'atlantic']) {
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  }
  await page.getByRole('checkbox').nth(1).click();
  await button(page, 'Register').click();
  const phone = page.locator(':focus').and(field(page, 'Mobile *'));
  await phone.waitFor();
  await phone.fill('600 708 090');
  await button(page, 'Register').click();
  await button(page, 'Accept').click();
  const email = page.locator(':focus').and(field(page, 'Email *'));
  await email.waitFor();
  await email.fill('iballa@example.com');
  await button(page, 'Register').click();

  await field(page, 'SMS code').waitFor();
  await field(page, 'SMS code').fill(await until(() => app.sandbox.codeFor('600708090')));
  await button(page, 'Continue').click();
  await page.getByText('1 un.').waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
});

test('what is typed the moment a password field opens is kept', async () => {
  const page = await openForm();
  const password = field(page, 'Password *');
  await password.evaluate((input: HTMLInputElement) => {
    input.focus();
    document.execCommand('insertText', false, 'at');
  });
  await password.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
  await page.keyboard.type('lantic');
  assert.equal(await password.inputValue(), 'atlantic');
});
