/*
 * Takes customers into the Black Friday sale and out again. The sale has its own shop, prices and
 * cart, so the tests tell the two sides apart by the price of the same milk, 0,78 € inside and
 * 0,92 € outside, by the number on the cart button and by the postal code. Functions that enter,
 * leave or order start from the shopping tab or from a page with the cart button, so their order
 * in a test matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { logIn, typeCard, usedPhoneOptions, waitUntilResultSeen } from './customer';
import { anyValue, en, startsWith } from './texts';

const app = setUpApp();

/**
 * An exact name matters for the cart: its button has the plain title when the cart is empty, and
 * the title with a number otherwise.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

async function openShopping() {
  const page = await app.open(usedPhoneOptions(app.address));
  // Nobody is logged in at this point. Tests that need an account log in afterwards.
  await page.getByRole('tab', { name: en('title.toBuy') }).click();
  return page;
}

/** Closes the message that the products can't be taken to the other store. */
async function closeCartMessage(page: Page) {
  // The message names the products, and the text tells it apart from other dialogs.
  const message = page.getByRole('alertdialog').filter({ hasText: 'Whole milk' });
  await message.getByRole('button').click();
}

/** Enters the Black Friday sale with a shop on Tenerife. */
async function enterSale(page: Page) {
  // Doesn't close the message about the cart, since that depends on whether something was in it.
  // Callers with milk in the cart close it themselves.
  await button(page, en('blackFriday.enterBlackFriday')).click();
  await button(page, en('button.accept')).click();
  await page.getByLabel(en('job.selectAnIsland')).selectOption('Tenerife');
  await page.getByLabel(en('shop.selectALocation')).selectOption('Adeje');
  await button(page, en('button.search')).click();
  await button(page, `${en('button.select')}, Velmarket Costa Adeje`).click();
}

/** Leaves the sale with milk in the cart. */
async function leaveSale(page: Page) {
  await button(page, en('blackFriday.exitBlackFriday')).click();
  await button(page, en('button.accept')).click();
  await closeCartMessage(page);
  // Leaving the sale ends on the home tab. Pressing the other tab earlier could be undone by that
  // change.
  await page.getByRole('tab', { name: en('title.home'), selected: true }).waitFor();
  await page.getByRole('tab', { name: en('title.toBuy') }).click();
}

async function findMilk(page: Page) {
  // Starts from the tab, so it works from other screens that show the tabs.
  await page.getByRole('tab', { name: en('title.toBuy') }).click();
  await button(page, en('title.search')).first().click();
  await page.getByRole('textbox').fill('whole milk velmarket');
  await page.keyboard.press('Enter');
}

const waitForPrice = (page: Page, price: string) => page.getByText(price, { exact: true }).first().waitFor();
const addMilk = (page: Page) =>
  button(page, startsWith(`${en('button.add')}, Whole milk Velmarket`))
    .first()
    .click();
const goBack = (page: Page) => button(page, en('title.back')).first().click();

/** Chooses the first free time slot. */
async function chooseTimeSlot(page: Page) {
  // The day comes first, then the time. The first pattern takes names such as "07 May", the second
  // one names that start with a time and a dash.
  for (const name of [/^\d\d \w+$/, /^\d\d:\d\d - /]) await page.getByRole('radio', { name }).first().click();
}

async function reserveTimeSlot(page: Page) {
  await button(page, en('title.scheduleReservation')).click();
  await chooseTimeSlot(page);
  await button(page, startsWith(en('button.bookSchedules', { min: anyValue }))).click();
  await button(page, en('button.bookNewSchedule')).click();
  await page.getByText(en('scheduleReservation.reservationExpire')).waitFor();
  // Returns to the screen it started from, so that the caller can go on shopping.
  await goBack(page);
}

/** Orders the cart, with pickup at the shop of the sale. */
async function placeOrder(page: Page) {
  // The cart must hold exactly one product, or the button has another name.
  await button(page, `${en('title.cart')} 1`).click();
  await button(page, en('button.makeAnOrder')).click();
  await page.getByText('Velmarket Costa Adeje').waitFor();
  assert.equal(await page.getByRole('radio', { name: 'Store pickup' }).count(), 1);
  // A slot that was reserved for the usual store must not be offered in the sale. The count
  // doesn't wait, but the shop's name above shows that the page is there.
  assert.equal(
    await page
      .getByText(
        startsWith(
          en('scheduleReservation.infoReservation', { date: anyValue, timeStart: anyValue, timeStop: anyValue }),
        ),
      )
      .count(),
    0,
  );
  // The sale needs a time of its own for the pickup.
  await chooseTimeSlot(page);
  await page.getByRole('textbox').last().fill('612345678');
  await button(page, en('button.continue')).click();
  await page.getByRole('heading', { name: en('checkout.titleCardData') }).waitFor();
  await typeCard(page);
  await button(page, en('button.continue')).click();
  await page.getByRole('heading', { name: en('title.summary') }).waitFor();
  await button(page, `${en('button.continue')}, ${en('checkout.stepOrder')}`).click();
  await waitUntilResultSeen(page);
  await button(page, en('button.continueShopping')).click();
}

test('a customer orders in the sale, and has their previous store, prices and postal code afterwards', async () => {
  const page = await openShopping();
  await logIn(page, app.sandbox);
  await page.getByRole('tab', { name: en('title.toBuy') }).click();
  // Reserved before the sale, so that the order can show that it doesn't use this slot.
  await reserveTimeSlot(page);
  await findMilk(page);
  await addMilk(page);
  await button(page, `${en('title.cart')} 1`).waitFor();
  await goBack(page);

  await enterSale(page);
  // Appears because the milk added before belongs to the usual store.
  await closeCartMessage(page);
  await findMilk(page);
  await waitForPrice(page, '0,78 €');
  // The plain title means that the cart of the sale starts empty.
  await button(page, en('title.cart')).waitFor();
  await addMilk(page);
  await button(page, `${en('title.cart')} 1`).waitFor();
  // The sale and its cart must outlast a restart of the app.
  await page.reload();
  await placeOrder(page);
  await findMilk(page);
  // The order has emptied the cart. Milk goes in again because leaving the sale waits for the
  // message about it.
  await addMilk(page);
  await button(page, `${en('title.cart')} 1`).waitFor();

  await goBack(page);
  await leaveSale(page);
  await button(page, `${en('button.buyingFor')} 35002`).waitFor();
  await button(page, en('blackFriday.enterBlackFriday')).waitFor();
  await findMilk(page);
  // The price and the empty cart below show that the customer is back in the usual store.
  await waitForPrice(page, '0,92 €');
  await button(page, en('title.cart')).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test("a guest who logs in during the sale stays in it, and gets the account's postal code afterwards", async () => {
  const page = await openShopping();
  await enterSale(page);
  await findMilk(page);
  // For a guest this leads to the login, and the milk is added after it.
  await addMilk(page);
  await page.getByRole('textbox', { name: en('placeholder.email') }).fill('airam@velmarket.example');
  await page.keyboard.press('Enter');
  await page.getByRole('textbox', { name: en('placeholder.password') }).fill('Guanche2');
  await page.keyboard.press('Enter');
  await button(page, `${en('title.cart')} 1`).waitFor();
  // The login must not switch to the prices of the account's own store.
  await waitForPrice(page, '0,78 €');
  await goBack(page);
  await leaveSale(page);
  // The guest gave no postal code before the sale, so this one comes with the account.
  await button(page, `${en('button.buyingFor')} 38201`).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test("a customer who can't enter the sale because of a network error keeps their cart", async () => {
  const page = await openShopping();
  await logIn(page, app.sandbox);
  await findMilk(page);
  await addMilk(page);
  await button(page, `${en('title.cart')} 1`).waitFor();
  await goBack(page);
  // Limited to PUT, so that reading the same path still works. It is prepared after the milk is in
  // the cart, and makes the last step into the sale fail.
  await app.sandbox.prepareResponse({ match: { method: 'PUT', path: 'customer/extrainfo' }, times: 100, drop: true });
  await enterSale(page);
  const question = page.getByRole('alertdialog').filter({ hasText: en('error.networkError') });
  await question.waitFor();
  // The failures end before the question is answered, so what the app does next can reach the
  // backend.
  await app.sandbox.clearPreparedResponses();
  await question.getByRole('button').first().click();
  // The number is still there, and the postal code below is the one from before the attempt.
  await button(page, `${en('title.cart')} 1`).waitFor();
  await page.getByRole('tab', { name: en('title.toBuy') }).click();
  await button(page, `${en('button.buyingFor')} 35002`).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
