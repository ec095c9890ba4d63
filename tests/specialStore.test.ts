/*
 * Checks that the choice between Vemo Delivery and the normal store survives a login, a restart
 * and a change of phone. The tests open several phones with openPhone against the same sandbox, so
 * what one phone saves in the account reaches the next one. A guest adds milk, is asked to log in,
 * and the product has to be in the cart afterwards.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp, waitUntil } from './app';
import { submitPostalCode, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

async function openPhone() {
  const page = await app.open(usedPhoneOptions(app.address));
  await tab(page, en('title.home')).waitFor();
  return page;
}

/** Enters Vemo Delivery, and waits until its home is open. */
async function enterExpressStore(page: Page) {
  await tab(page, en('title.toBuy')).click();
  await button(page, en('title.corrivela')).click();
  await button(page, en('button.accept')).click();
  // The app goes to its home after the change of store. The selected tab shows that this is done.
  await page.getByRole('tab', { name: en('title.home'), selected: true }).waitFor();
}

async function type(page: Page, name: string, text: string) {
  await page.getByRole('textbox', { name }).fill(text);
  await page.keyboard.press('Enter');
}

/**
 * Fills in the login form that is already on the screen, whatever has opened it: the shop tab or a
 * product that a guest wants to add.
 */
async function logIn(page: Page) {
  await type(page, en('placeholder.email'), 'ana@example.com');
  await type(page, en('placeholder.password'), 'velmarket');
}

/** Adds milk as a guest, who has to log in first. */
async function addMilkAndLogIn(page: Page) {
  await button(page, en('title.search')).first().click();
  await page.getByRole('textbox').fill('whole milk velmarket');
  await page.keyboard.press('Enter');
  await button(page, startsWith(`${en('button.add')}, Whole milk Velmarket`))
    .first()
    .click();
  await logIn(page);
}

/** Waits until the session is saved on the phone. */
const waitForSession = (page: Page) =>
  page.waitForFunction(() => localStorage.getItem('secret.root.UserReducer.accessToken') !== null);

/**
 * The number in the button's name is the count of products, so "1" also rules out that the milk
 * was added twice.
 */
const waitForProductInCart = (page: Page) => button(page, `${en('title.cart')} 1`).waitFor();

test('a guest in Vemo Delivery logs in and stays there, also after a restart and on another phone', async () => {
  const page = await openPhone();
  await enterExpressStore(page);
  await addMilkAndLogIn(page);
  await waitForProductInCart(page);
  // A reload before the session is saved would start the app without the login.
  await waitForSession(page);
  await page.reload();
  await tab(page, en('title.toBuy')).click();
  await button(page, en('title.corrivelaExit')).waitFor();
  await waitForProductInCart(page);

  // Nothing was chosen on this phone. The store, the cart with the milk and the address can
  // therefore only come from the account.
  const second = await openPhone();
  await tab(second, en('title.store')).click();
  await logIn(second);
  await waitForSession(second);
  await tab(second, en('title.toBuy')).click();
  await button(second, `${en('title.cart')} 1`).click();
  await button(second, en('button.makeAnOrder')).click();
  await second.getByRole('radio', { name: /Perojo/ }).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a guest whose account is in Vemo Delivery logs in, stays elsewhere, and keeps the product', async () => {
  // This phone only prepares the account: it logs in from Vemo Delivery, so that the account
  // belongs to that store.
  const first = await openPhone();
  await enterExpressStore(first);
  await tab(first, en('title.store')).click();
  await logIn(first);
  // The app checks the cart as soon as the account contains the new store.
  await waitUntil(async () => (await app.sandbox.requests()).some(({ path }) => path.endsWith('cart/modifications')));

  const page = await openPhone();
  // The second phone buys for a postal code instead, so its store differs from that of the
  // account.
  await submitPostalCode(page, '35002');
  await page.getByRole('tab', { name: en('title.home'), selected: true }).waitFor();
  await addMilkAndLogIn(page);
  // The login brings up the question which store to use. The customer keeps the one on this phone,
  // and the milk must stay in the cart.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Stay where I am' }).click();
  await waitForProductInCart(page);
  await waitForSession(page);
  await page.reload();
  await tab(page, en('title.toBuy')).click();
  // Staying must also outlast the restart: the postal code is still 35002, although the account
  // was in the other store.
  await button(page, `${en('button.buyingFor')} 35002`).waitFor();
  await waitForProductInCart(page);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
