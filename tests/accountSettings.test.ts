/*
 * Tests the settings of a logged-in customer: preferences, profile and the deletion of the
 * account. Each test gets its pages from `openMenu`, which logs in on a new phone and opens the
 * last tab, and then answers the app's dialogs with `acceptDialog`. Phones opened within one test
 * share the sandbox, which is how one sees what the other has saved.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp, waitUntil } from './app';
import { logIn, setInBackground, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const option = (page: Page, name: RegExp) => page.getByRole('checkbox', { name });

/**
 * Presses the last button of the open dialog, and returns the dialog's text. The next dialog may open right after it.
 */
async function acceptDialog(page: Page): Promise<string> {
  const text = await page.getByRole('alertdialog').locator('p').innerText();
  // Tied to the text just read. A locator for any dialog would also match the next one, and the
  // wait for its removal might never end.
  const dialog = page.getByRole('alertdialog').filter({ hasText: text });
  await dialog.getByRole('button').last().click();
  await dialog.waitFor({ state: 'detached' });
  return text;
}

async function openMenu(): Promise<Page> {
  const page = await app.open(usedPhoneOptions(app.address));
  await logIn(page, app.sandbox);
  await page.getByRole('tab').last().click();
  return page;
}

test('a customer changes their preferences: only saved changes are kept', async () => {
  const page = await openMenu();
  await button(page, en('title.notifications')).click();
  await option(page, /commercial/).click();
  await button(page, en('button.save')).click();
  assert.equal(await acceptDialog(page), 'Your preferences have been saved');
  await option(page, /location/).click();
  await button(page, en('title.back')).click();
  await button(page, en('title.notifications')).click();
  // Waits for the saved choice to appear as checked. `isChecked` below doesn't wait for a value,
  // so it must come after this, when the preferences have loaded.
  await option(page, /commercial/)
    .and(page.getByRole('checkbox', { checked: true }))
    .waitFor();
  assert.equal(await option(page, /location/).isChecked(), false);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

const field = (page: Page, key: 'placeholder.name' | 'placeholder.surname') =>
  page.getByLabel(`${en(key)} *`, { exact: true });

async function saveProfile(page: Page) {
  await button(page, en('button.save')).click();
  assert.equal(await acceptDialog(page), 'We have saved your details.');
}

test('two phones change the same profile, and neither undoes the change of the other', async () => {
  const [own, partner] = [await openMenu(), await openMenu()];
  for (const page of [own, partner]) await button(page, en('title.accessData')).click();
  await field(own, 'placeholder.name').fill('Ana María');
  // The new name is typed but not saved when this phone goes to the background, so the partner's
  // save happens in between.
  await setInBackground(own, true);
  await field(partner, 'placeholder.surname').fill('Vega');
  await saveProfile(partner);

  await setInBackground(own, false);
  // Back in the foreground, the form must take over the partner's surname and still keep the
  // unsaved name. The save below sends both, and the partner's phone then shows that neither was
  // lost.
  await waitUntil(async () => (await field(own, 'placeholder.surname').inputValue()) === 'Vega');
  await saveProfile(own);
  // Going to the background and back is what makes the partner's phone show the newer profile.
  await setInBackground(partner, true);
  await setInBackground(partner, false);
  await waitUntil(async () => (await field(partner, 'placeholder.name').inputValue()) === 'Ana María');
  assert.equal(await field(partner, 'placeholder.surname').inputValue(), 'Vega');
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test("a customer deletes their account, but can't while an order is on its way", async () => {
  const page = await openMenu();
  await button(page, en('title.accessData')).click();
  await button(page, en('title.deleteAccount')).click();
  await button(page, 'Can I talk to somebody first?').click();

  await app.sandbox.setEvents({ delivery: true });
  await button(page, en('title.deleteAccount')).click();
  assert.match(await acceptDialog(page), /Are you sure/);
  // The refusal arrives as a second dialog after the confirmation, so the account still exists and
  // the deletion can be tried again below.
  assert.match(await acceptDialog(page), /order on its way/);
  await page.getByRole('link', { name: '900 100 200' }).waitFor();

  await app.sandbox.setEvents({ delivery: false });
  await button(page, en('title.deleteAccount')).click();
  assert.match(await acceptDialog(page), /Are you sure/);
  assert.match(await acceptDialog(page), /deleted your account/);
  // The same tab that showed the customer's menu must now show the welcome heading.
  await page.getByRole('tab').last().click();
  await page.getByRole('heading', { name: en('title.welcome'), exact: true }).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
