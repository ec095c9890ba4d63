/*
 * Drives the app as a logged-in customer, first to change what they receive, then to delete the
 * account. Both tests enter through openMenu, which logs in and opens the last tab, and both pass
 * dialogs through answer, which confirms a dialog and hands its text back for the assertion. Each
 * test ends by demanding an empty fault list from the sandbox.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';
import { en } from './texts';

const app = useApp();

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const choice = (page: Page, name: RegExp) => page.getByRole('checkbox', { name });

/** Reads the dialog and presses its last button. The next one may stand there at once. */
async function answer(page: Page): Promise<string> {
  const text = await page.getByRole('alertdialog').locator('p').innerText();
  // Ties the locator to this text. Without the filter, the wait below would also match a following
  // dialog and never see the first one go.
  const dialog = page.getByRole('alertdialog').filter({ hasText: text });
  await dialog.getByRole('button').last().click();
  await dialog.waitFor({ state: 'detached' });
  return text;
}

async function openMenu(): Promise<Page> {
  const page = await app.open(usedPhone(app.address));
  await logIn(page, app.sandbox);
  await page.getByRole('tab').last().click();
  return page;
}

test('a customer chooses what to receive: what is saved is there again, what is not saved is not', async () => {
  const page = await openMenu();
  await button(page, en('title.notifications')).click();
  await choice(page, /commercial/).click();
  await button(page, en('button.save')).click();
  assert.equal(await answer(page), 'Your preferences have been saved');
  // This change is deliberately left without "Save", so going back has to discard it.
  await choice(page, /location/).click();
  await button(page, en('title.back')).click();
  await button(page, en('title.notifications')).click();
  // Waiting for the checked state gives the reopened scene time to load. The check of "location"
  // reads its box once, so it has to come after this.
  await choice(page, /commercial/)
    .and(page.getByRole('checkbox', { checked: true }))
    .waitFor();
  assert.equal(await choice(page, /location/).isChecked(), false);
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});

test('a customer leaves for good, but not while an order is on its way', async () => {
  const page = await openMenu();
  await button(page, en('title.accessData')).click();
  await button(page, en('title.deleteAccount')).click();
  await button(page, 'Can I talk to somebody first?').click();

  await app.sandbox.underWay({ delivery: true });
  await button(page, en('title.deleteAccount')).click();
  assert.match(await answer(page), /Are you sure/);
  // The confirmation comes first and the refusal second, so a delivery under way takes two
  // answers.
  assert.match(await answer(page), /order on its way/);
  await page.getByRole('link', { name: '900 100 200' }).waitFor();

  await app.sandbox.underWay({ delivery: false });
  await button(page, en('title.deleteAccount')).click();
  assert.match(await answer(page), /Are you sure/);
  assert.match(await answer(page), /deleted your account/);
  await page.getByRole('tab').last().click();
  await page.getByRole('heading', { name: en('title.welcome'), exact: true }).waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
