/*
 * Follows a logged-in customer through shopping lists: filling the cart from one, creating one
 * while the network fails, and copying, subscribing to, sharing and deleting one. openLists builds
 * on openHome, press triggers a step, and closeDialog confirms its result by text before the next
 * step starts. Each test ends by checking that the sandbox rejected no request.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

async function openHome(): Promise<Page> {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  return page;
}

async function openLists(): Promise<Page> {
  const page = await openHome();
  await page.getByRole('button', { name: en('title.myLists') }).click();
  return page;
}

/**
 * Takes the last match, since several buttons may fit the name. A string matches any part of a
 * name here, so patterns that start with ^ are used where the beginning counts.
 */
const press = (page: Page, name: RegExp | string) => page.getByRole('button', { name }).last().click();

/** Closes a dialog with one of its buttons. */
async function closeDialog(page: Page, text: RegExp | string, button = en('button.accept')) {
  // Finding the dialog by its text makes this an assertion too: with another message, the click
  // times out and the test fails.
  const dialog = page.getByRole('alertdialog').filter({ hasText: text });
  await dialog.getByRole('button', { name: button }).click();
  await dialog.waitFor({ state: 'detached' });
}

test('a customer puts a whole list into the cart', async () => {
  const page = await openLists();
  // The name of a list's button starts with a number, directly followed by the list's name.
  await press(page, /^6\s*Cada semana/);
  await page.getByRole('checkbox', { name: en('lists.selectAllProducts') }).click();
  await press(page, en('button.add'));
  await closeDialog(page, en('lists.addedToCart'), en('button.goToCart'));
  await page.getByText('Canary Islands banana').last().waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test("a customer adds a product to a new list, and a network error doesn't create the list twice", async () => {
  const page = await openHome();
  await page.getByRole('tab', { name: en('title.toBuy') }).click();
  await press(page, 'Dairy and eggs');
  await press(page, 'Milk and plant drinks');
  await press(page, `${en('button.addToList')}, Whole milk Velmarket 1 L`);
  await page.getByRole('radio', { name: en('lists.createNewList') }).click();
  // The name is still empty, so this press has to bring up the error about the list name.
  await press(page, en('button.add'));
  await page.getByText(en('lists.error.invalidListName')).waitFor();
  await page.getByLabel(en('placeholder.listName')).fill('Leche');
  // The backend creates the list, but the app gets no response. The request that adds the product fails.
  await app.sandbox.prepareResponse({ match: { method: 'POST', path: 'wishlists' }, lost: true });
  // The high count makes repeated attempts fail as well, until the prepared responses are cleared.
  // Otherwise a retry by the app could succeed before the error dialog is seen.
  await app.sandbox.prepareResponse({ match: { path: 'wishlists/items' }, drop: true, times: 100 });
  await press(page, en('button.add'));
  await closeDialog(page, en('error.networkError'));
  await app.sandbox.clearPreparedResponses();
  // The list must already be offered and selected although its creation got no response. A second
  // list with this name would make the locator ambiguous, and isChecked would throw.
  assert.ok(await page.getByRole('radio', { name: 'Leche' }).isChecked());
  // Nothing is typed again: this press adds the product to the list that is already there.
  await press(page, en('button.add'));
  await closeDialog(page, en('lists.addedToWishList'));
  await page.getByRole('heading', { name: en('title.listSelect') }).waitFor({ state: 'detached' });
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a customer copies the products of a ready-made list to their own, turns on reminders for it, shares it and deletes it', async () => {
  const page = await openLists();
  await press(page, en('button.listsVM', { appName: en('global.appName') }));
  await press(page, /^5\s*Breakfasts/);
  await press(page, en('button.copyToMyList'));
  await page.getByRole('radio', { name: 'Cumpleaños de Leo' }).click();
  await press(page, en('button.add'));
  await closeDialog(page, en('lists.addedToWishList'));
  await press(page, en('button.backToMyLists'));
  // The list must now show 5, the number that the ready-made list showed.
  await page.getByRole('button', { name: /^5\s*Cumpleaños de Leo/ }).waitFor();

  await press(page, en('lists.subscribe', { name: 'Cumpleaños de Leo' }));
  // Pressed before a frequency is chosen, to see that the form refuses to go on.
  await press(page, en('button.continue'));
  await page.getByText(en('lists.error.selectTheFrequency'), { exact: true }).waitFor();
  // Indexes count from zero, so this takes the second option of the first box, and the next line
  // the third option of the last box.
  await page.getByRole('combobox').first().selectOption({ index: 1 });
  await page.getByRole('combobox').last().selectOption({ index: 2 });
  await press(page, en('button.continue'));
  await closeDialog(page, 'We will remind you');
  await page.getByRole('button', { name: en('lists.cancelSubscription', { name: 'Cumpleaños de Leo' }) }).waitFor();

  await press(page, `${en('button.shareList')}, Cumpleaños de Leo`);
  await page.getByLabel(en('placeholder.email')).fill('carmen@velmarket.example');
  await page.keyboard.press('Enter');
  await closeDialog(page, en('lists.sharedList'));
  // Looks at the latest message. With no message at all, the empty string fails the match.
  assert.match((await app.sandbox.messages()).at(-1)?.text ?? '', /Cumpleaños de Leo/);

  await press(page, `${en('button.removeList')}, Cumpleaños de Leo`);
  // The default button accepts, which here confirms the deletion.
  await closeDialog(page, en('lists.messageRemoveList'));
  await page.getByRole('button', { name: /^5\s*Cumpleaños de Leo/ }).waitFor({ state: 'detached' });
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
