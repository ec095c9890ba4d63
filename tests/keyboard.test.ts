/*
 * Uses the app without a pointer and checks where the focus is after each step, and what is
 * announced to screen readers. Buttons are focused and pressed with Enter, then the test waits for
 * the control or heading that should have received the focus. Several steps press a key without
 * focusing anything first, so they also depend on the focus having landed in the right place.
 * Requests that are held back show whether a busy button keeps it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { addMilkToCart, logIn, typeCard, usedPhoneOptions, waitUntilResultSeen } from './customer';
import { anyValue, en, startsWith } from './texts';

const app = setUpApp();

/**
 * The button's accessible name joins both texts with a comma.
 */
const orderButton = `${en('button.continue')}, ${en('checkout.stepOrder')}`;

/** Waits until a control or heading has the focus. */
const waitForFocus = (page: Page, role: 'button' | 'heading' | 'tab' | 'textbox', name: string | RegExp) =>
  page.locator(':focus').and(page.getByRole(role, { name })).waitFor({ timeout: 4000 });

/**
 * Uses the keyboard instead of a click, so that the app handles it as a key press. The last match
 * is taken, since an earlier scene may still be in the document.
 */
async function press(page: Page, name: string) {
  await page.getByRole('button', { name, exact: true }).last().focus();
  await page.keyboard.press('Enter');
}

/** Opens the shadow root in which the app announces messages to screen readers, so that locators find them. */
const openShadowRootsScript = `
  const { attachShadow } = Element.prototype;
  Element.prototype.attachShadow = function () { return attachShadow.call(this, { mode: 'open' }); };`;

test('the focus moves to each new scene and back, and search results are announced', async () => {
  const phone = await app.newPhone(usedPhoneOptions(app.address));
  // Must be added before the page loads, as it replaces attachShadow for the roots created
  // afterwards. Playwright's locators look into open shadow roots only.
  await phone.addInitScript(openShadowRootsScript);
  const page = await phone.newPage();
  await page.goto(app.address);
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await page.getByRole('tab').first().focus();
  await page.keyboard.press('Space');
  await waitForFocus(page, 'tab', en('title.toBuy'));

  await press(page, 'Dairy and eggs');
  await press(page, 'Milk and plant drinks');
  await waitForFocus(page, 'heading', 'Milk and plant drinks');

  await press(page, `${en('button.add')}, Whole milk Velmarket 1 L`);
  // The pressed button gives way to a field for the quantity. The focus must move there and, once
  // the article is removed, to the new button.
  await waitForFocus(page, 'textbox', /Whole milk Velmarket 1 L/);
  await press(page, `${en('button.removeArticle')}, Whole milk Velmarket 1 L`);
  await waitForFocus(page, 'button', `${en('button.add')}, Whole milk Velmarket 1 L`);
  // Adds the milk again through the focused button, without looking it up.
  await page.keyboard.press('Enter');
  await press(page, `${en('title.cart')} 1`);
  await page.getByRole('button', { name: en('button.clearCart') }).focus();
  // Holding the key down must not confirm the dialog that it opens.
  for (let repeat = 0; repeat < 3; repeat += 1) await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  // Cancel can only be pressed if the dialog is still open, so this fails if a repeated key press
  // has confirmed it.
  await press(page, en('button.cancel'));
  await waitForFocus(page, 'button', en('button.clearCart'));
  await page.goBack();
  // Going back must return the focus to the button that opened the scene, first from the cart and
  // then from the category.
  await waitForFocus(page, 'button', `${en('title.cart')} 1`);
  await press(page, en('title.back'));
  await waitForFocus(page, 'button', 'Milk and plant drinks');

  await press(page, en('title.search'));
  await page.keyboard.type('milk');
  await page.keyboard.press('Enter');
  // The number of results is left open, as only the sentence and the search words matter.
  await page
    .getByRole('status')
    .getByText(startsWith(en('search.infoResult', { index: anyValue, search: 'milk' })))
    .waitFor();
});

/**
 * Presses a button whose request hangs, and waits for longer than the app waits for a disabled control. Returns a
 * function that ends the request.
 */
async function pressAndKeepBusy(page: Page, name: string, path: string) {
  // Prepared before the press, and for longer than the busy state is watched.
  await app.sandbox.prepareResponse({ match: { path }, delay: 60_000 });
  await press(page, name);
  await page.getByRole('status').getByText(en('global.loading'), { exact: true }).last().waitFor();
  await page.waitForTimeout(3000);
  // Handed over without being called. Callers run it as a plain function, so it has to work
  // without its object.
  return app.sandbox.clearPreparedResponses;
}

test('a customer orders, cancels and buys again with the keyboard, and the focus stays on a busy button', async () => {
  const phone = await app.newPhone(usedPhoneOptions(app.address));
  await phone.addInitScript(openShadowRootsScript);
  const page = await phone.newPage();
  await page.goto(app.address);
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await addMilkToCart(page, '6');
  await press(page, en('title.cart'));
  await press(page, en('button.makeAnOrder'));
  // Chooses a place, a day such as "05 ..." and an hour such as "10:00", in this order. Space is
  // the key that selects a radio button.
  for (const name of [/Perojo/, /^\d\d /, /^\d\d:\d\d/]) await page.getByRole('radio', { name }).first().press('Space');
  await press(page, en('button.continue'));
  await waitForFocus(page, 'button', en('checkout.stepPayment'));
  await typeCard(page);
  await press(page, en('button.continue'));
  await waitForFocus(page, 'button', en('checkout.stepOrder'));
  const finish = await pressAndKeepBusy(page, orderButton, 'cart/order');
  // The three seconds are over and the request still hangs, yet the button must have kept the
  // focus.
  await waitForFocus(page, 'button', orderButton);
  await finish();
  await waitForFocus(page, 'heading', en('checkout.paymentSuccess'));

  await waitUntilResultSeen(page);
  await press(page, en('button.seeOrder'));
  const finishAdding = await pressAndKeepBusy(page, en('button.tryCart'), 'customer/reorder/*');
  // While the articles are being added, Tab must not reach anything in the main part of the page.
  await page.keyboard.press('Tab');
  assert.equal(await page.getByRole('main').locator(':focus').count(), 0, 'The app is blocked');
  await finishAdding();
  await press(page, en('button.accept'));
  // Closing the dialog must bring the focus back to the button that started it all.
  await waitForFocus(page, 'button', en('button.tryCart'));

  // The returned function isn't used: the test ends while the cancellation is still waiting for
  // its answer.
  await pressAndKeepBusy(page, en('button.cancelOrder'), 'customer/cancelorder/*');
  await waitForFocus(page, 'button', en('button.cancelOrder'));
});
