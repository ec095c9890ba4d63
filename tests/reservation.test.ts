/*
 * Reserves time slots and checks what the checkout makes of them. The sandbox decides how long a
 * reservation lasts, so the tests set that time just before the click that it should affect. In
 * the second test two pages belong to the same customer, and the first one has to notice what the
 * other has changed.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { anyValue, en, startsWith } from './texts';

const app = setUpApp();

/**
 * The option for exact names has no effect on patterns, which match as they are written.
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
  // Waits until the product is counted, so that callers can go on to the cart at once.
  await button(page, `${en('title.cart')} 1`).waitFor();
}

/**
 * Matches two digits and one word, such as "07 May", but not a time such as "10:00 - 12:00".
 */
const days = (page: Page) => page.getByRole('radio', { name: /^\d\d \w+$/ });

/**
 * Days are counted from 0, and the first time on the chosen day is taken.
 */
async function chooseTimeSlot(page: Page, day = 0) {
  await days(page).nth(day).click();
  await choice(page, /^\d\d:\d\d - /).click();
}

/** Opens the app for Ana, and the scene in which she reserves a time slot. */
async function openReservation() {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await page.getByRole('tab').first().click();
  await button(page, en('title.scheduleReservation')).click();
  return page;
}

/**
 * Without a day, undefined is passed on, and the default of the function above applies.
 */
async function reserve(page: Page, day?: number) {
  await chooseTimeSlot(page, day);
  await button(page, startsWith(en('button.bookSchedules', { min: anyValue }))).click();
  await button(page, en('button.bookNewSchedule')).click();
  await page.getByText(en('scheduleReservation.reservationExpire')).waitFor();
}

test('a customer reserves a time slot, finds it in the checkout, and replaces it when it expires there', async () => {
  const page = await openReservation();
  await chooseTimeSlot(page);
  await button(page, startsWith(en('button.bookSchedules', { min: anyValue }))).click();
  // Set between the two clicks, so that the reservation made by the next one is short and the
  // button to renew it appears.
  await app.sandbox.setReservationTime(182);
  await button(page, en('button.bookNewSchedule')).click();
  const renew = button(page, en('button.renew'));
  await renew.waitFor();
  // The longer time must be in place before the renewal asks for it.
  await app.sandbox.setReservationTime(1800);
  await renew.click();
  await page.getByText(startsWith(en('lightboxSchedule.messageRenew', { min: anyValue }))).waitFor();

  await button(page, en('title.back')).click();
  await fillCart(page);
  await button(page, `${en('title.cart')} 1`).click();
  await button(page, en('button.makeAnOrder')).click();
  await page
    .getByText(
      startsWith(
        en('scheduleReservation.infoReservation', { date: anyValue, timeStart: anyValue, timeStop: anyValue }),
      ),
    )
    .waitFor();
  // Chooses the address by its postal code: five digits that start with 35, such as 35002.
  await choice(page, /\b35\d{3}\b/).click();
  // Makes the reservation run out while the customer is in the checkout.
  await app.sandbox.setReservationTime(4);
  await button(page, en('button.continue')).click();
  await page.getByText(en('scheduleReservation.over')).waitFor();

  // Otherwise the replacement would run out just as quickly.
  await app.sandbox.setReservationTime(1800);
  await button(page, en('scheduleReservation.chooseAnother')).click();
  const slot = choice(page, /^\d\d:\d\d - /);
  await page.waitForFunction((top) => top < window.innerHeight, (await slot.boundingBox())?.y ?? 0);
  // No slot has been clicked since the old one expired, so the app must have selected another by
  // itself.
  await button(page, en('button.continue')).click();
  await page.getByText(en('checkout.titleCardData')).waitFor();
  assert.equal(await page.getByText(en('scheduleReservation.over')).count(), 0);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('the checkout selects the time slot that another phone has reserved meanwhile', async () => {
  const page = await openReservation();
  await reserve(page);
  await button(page, en('title.back')).first().click();
  await fillCart(page);

  const other = await openReservation();
  await button(other, en('button.cancel')).click();
  await button(other, en('button.accept')).click();
  // Index 2 is the third day, while the first phone has reserved the first day.
  await reserve(other, 2);

  await button(page, `${en('title.cart')} 1`).click();
  await button(page, en('button.makeAnOrder')).click();
  // The line below reads the days at once without waiting, so they must be there already.
  await days(page).first().waitFor();
  const selected = await days(page).evaluateAll((radios) => radios.map((radio) => radio.ariaChecked === 'true'));
  // The third of four days is selected, not the first, which this phone chose itself.
  assert.deepEqual(selected, [false, false, true, false]);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
