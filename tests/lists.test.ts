import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';

const app = useApp();

async function openHome(): Promise<Page> {
  const page = await app.open(usedPhone(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  return page;
}

async function openLists(): Promise<Page> {
  const page = await openHome();
  await page.getByRole('button', { name: 'My lists' }).click();
  return page;
}

const press = (page: Page, name: RegExp | string) => page.getByRole('button', { name }).last().click();

/** Reads a dialog and answers it. */
async function answer(page: Page, text: RegExp | string, button = 'Accept') {
  const dialog = page.getByRole('alertdialog').filter({ hasText: text });
  await dialog.getByRole('button', { name: button }).click();
  await dialog.waitFor({ state: 'detached' });
}

test("two taps put a week's list into the cart", async () => {
  const page = await openLists();
  await press(page, /^6\s*Cada semana/);
  await page.getByRole('checkbox', { name: 'Select all the products' }).click();
  await press(page, 'Add');
  await answer(page, 'Products added to the cart', 'Go to Cart');
  await page.getByText('Canary Islands banana').last().waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});

test('a product goes into a new list in one go, also when the line breaks on the way', async () => {
  const page = await openHome();
  await page.getByRole('tab', { name: 'To buy' }).click();
  await press(page, 'Dairy and eggs');
  await press(page, 'Milk and plant drinks');
  await press(page, 'Add to my list, Whole milk Velmarket 1 L');
  await page.getByRole('radio', { name: '... o create a new list' }).click();
  await press(page, 'Add');
  await page.getByText('Invalid list name').waitFor();
  await page.getByLabel('Name of the list').fill('Leche');
  // The list is made, but nobody hears of it, and its products don't get there.
  await app.sandbox.next({ match: { method: 'POST', path: 'wishlists' }, lost: true });
  await app.sandbox.next({ match: { path: 'wishlists/items' }, drop: true, times: 100 });
  await press(page, 'Add');
  await answer(page, /Internet connection/);
  await app.sandbox.forgetNext();
  assert.ok(await page.getByRole('radio', { name: 'Leche' }).isChecked());
  await press(page, 'Add');
  await answer(page, 'Products added to the list');
  await page.getByRole('heading', { name: 'Select a list' }).waitFor({ state: 'detached' });
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});

test("a customer copies a chain's list, is reminded of the copy, sends it to a friend and deletes it", async () => {
  const page = await openLists();
  await press(page, 'See Velmarket lists');
  await press(page, /^5\s*Breakfasts/);
  await press(page, 'Copy to my list');
  await page.getByRole('radio', { name: 'Cumpleaños de Leo' }).click();
  await press(page, 'Add');
  await answer(page, 'Products added to the list');
  await press(page, 'Back to My Lists');
  await page.getByRole('button', { name: /^5\s*Cumpleaños de Leo/ }).waitFor();

  await press(page, 'Subscribe to Cumpleaños de Leo');
  await press(page, 'Continue');
  await page.getByText('Select the frequency', { exact: true }).waitFor();
  await page.getByRole('combobox').first().selectOption({ index: 1 });
  await page.getByRole('combobox').last().selectOption({ index: 2 });
  await press(page, 'Continue');
  await answer(page, 'We will remind you');
  await page.getByRole('button', { name: 'Cancel subscription Cumpleaños de Leo' }).waitFor();

  await press(page, 'Share list, Cumpleaños de Leo');
  await page.getByLabel('Email').fill('carmen@velmarket.example');
  await page.keyboard.press('Enter');
  await answer(page, 'Your list have been shared');
  assert.match((await app.sandbox.messages()).at(-1)?.text ?? '', /Cumpleaños de Leo/);

  await press(page, 'Remove list, Cumpleaños de Leo');
  await answer(page, 'The list will be deleted');
  await page.getByRole('button', { name: /^5\s*Cumpleaños de Leo/ }).waitFor({ state: 'detached' });
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
