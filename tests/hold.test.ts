/*
 * Follows one reserved delivery hour through booking, renewal, expiry in the checkout and
 * replacement, all in a single test whose steps build on each other. The length of a hold is set
 * in the sandbox with holdFor, which has to happen before the tap that books or renews.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';
import { en, startsWith } from './texts';

const app = useApp();

/**
 * The exact option applies to string names only. Playwright ignores it for a regular expression,
 * which has to anchor itself.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const choice = (page: Page, name: RegExp) => page.getByRole('radio', { name }).first();

async function fillCart(page: Page) {
  await button(page, en('title.search')).first().click();
  await page.getByRole('textbox').fill('whole milk');
  await page.keyboard.press('Enter');
  await button(page, startsWith(`${en('button.add')}, Whole milk`))
    .first()
    .click();
  // The number in the button's name shows that the article has reached the cart.
  await button(page, `${en('title.cart')} 1`).waitFor();
}

async function chooseHour(page: Page) {
  // A day reads like "05 March" and an hour like "10:00 - 11:00". The day is chosen first, then
  // the first hour on offer.
  await choice(page, /^\d\d \w+$/).click();
  await choice(page, /^\d\d:\d\d - /).click();
}

test('an hour that was held before is in the checkout, and one that runs out there costs nothing but a tap', async () => {
  const page = await app.open(usedPhone(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await page.getByRole('tab').first().click();
  await button(page, en('title.scheduleReservation')).click();
  await chooseHour(page);
  await button(page, startsWith('Book schedules')).click();
  await app.sandbox.holdFor(182);
  await button(page, en('button.bookNewSchedule')).click();
  const renew = button(page, en('button.renew'));
  await renew.waitFor();
  // Lengthens the hold before the renewal is sent, so that the renewed reservation lasts for the
  // rest of the test up to the checkout.
  await app.sandbox.holdFor(1800);
  await renew.click();
  await page.getByText(/We have renewed your reservation/).waitFor();

  await button(page, en('title.back')).click();
  await fillCart(page);
  await button(page, `${en('title.cart')} 1`).click();
  await button(page, en('button.makeAnOrder')).click();
  await page.getByText(/already have an active reservation/).waitFor();
  await choice(page, /\b35\d{3}\b/).click();
  // A hold of 4 runs out while the test waits, which brings up the message that it is over.
  await app.sandbox.holdFor(4);
  await button(page, en('button.continue')).click();
  await page.getByText(en('scheduleReservation.over')).waitFor();

  await app.sandbox.holdFor(1800);
  await button(page, en('scheduleReservation.chooseAnother')).click();
  const hour = choice(page, /^\d\d:\d\d - /);
  // The first hour must lie on the screen without scrolling. Its top is measured once: 500 would
  // pass in a window 640 high, 700 would not.
  await page.waitForFunction((top) => top < window.innerHeight, (await hour.boundingBox())?.y ?? 0);
  // No hour is tapped before this. After an expired hold, one tap on the offer to choose another
  // must be enough to go on.
  await button(page, en('button.continue')).click();
  await page.getByText(en('checkout.titleCardData')).waitFor();
  assert.equal(await page.getByText(en('scheduleReservation.over')).count(), 0);
  assert.deepEqual(await app.sandbox.faults(), []);
  await page.context().close();
});
