import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';

const app = useApp();

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const choice = (page: Page, name: RegExp) => page.getByRole('radio', { name }).first();

async function fillCart(page: Page) {
  await button(page, 'Search').first().click();
  await page.getByRole('textbox').fill('whole milk');
  await page.keyboard.press('Enter');
  await button(page, /^Add, Whole milk/)
    .first()
    .click();
  await button(page, 'Cart 1').waitFor();
}

async function chooseHour(page: Page) {
  await choice(page, /^\d\d \w+$/).click();
  await choice(page, /^\d\d:\d\d - /).click();
}

test('an hour that was held before is in the checkout, and one that runs out there costs nothing but a tap', async () => {
  const page = await app.open(usedPhone(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await page.getByRole('tab').first().click();
  await button(page, 'Available times').click();
  await chooseHour(page);
  await button(page, /^Book schedules/).click();
  await app.sandbox.holdFor(182);
  await button(page, 'Book schedule').click();
  const renew = button(page, 'Renew');
  await renew.waitFor();
  await app.sandbox.holdFor(1800);
  await renew.click();
  await page.getByText('We have renewed your reservation').waitFor();

  await button(page, 'Back').click();
  await fillCart(page);
  await button(page, 'Cart 1').click();
  await button(page, 'Make an Order').click();
  await page.getByText(/already have an active reservation/).waitFor();
  await choice(page, /\b35\d{3}\b/).click();
  await app.sandbox.holdFor(4);
  await button(page, 'Continue').click();
  await page.getByText('Your reservation has expired').waitFor();

  await app.sandbox.holdFor(1800);
  await button(page, 'Choose another time').click();
  const hour = choice(page, /^\d\d:\d\d - /);
  await page.waitForFunction((top) => top < window.innerHeight, (await hour.boundingBox())?.y ?? 0);
  await button(page, 'Continue').click();
  await page.getByText('Card data').waitFor();
  assert.equal(await page.getByText('Your reservation has expired').count(), 0);
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
