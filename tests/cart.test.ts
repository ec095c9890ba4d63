/*
 * Tests the cart through the screen, and compares it with the requests that the sandbox has
 * recorded. `openSearch` logs the customer in and returns helpers that are bound to one page and
 * one language, so the strings have to fit the locale. The totals serve as the main check: a wait
 * for an amount ends only when the screen has caught up with the quantities. Dialogs have to be
 * closed before the next step.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { phoneSizes, setUpApp } from './app';
import { addMilkToCart, logIn, usedPhoneOptions } from './customer';
import { en, es, startsWith } from './texts';

const app = setUpApp();

/** Pulls the visible list down with a finger. */
async function pullDown(page: Page) {
  // Playwright's own touchscreen can only tap, so the drag is sent through a DevTools session,
  // which needs Chromium.
  const touches = await page.context().newCDPSession(page);
  // The finger lands at y = 300 and moves down by 150 px in three steps.
  for (const y of [300, 350, 400, 450]) {
    const type = y === 300 ? 'touchStart' : 'touchMove';
    await touches.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 150, y }] });
  }
  await touches.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** Logs a customer in and opens the product search. Returns the page and functions to use it. */
async function openSearch(strings: typeof en, options: BrowserContextOptions = {}) {
  // Later keys win, so `options` can set the locale and the viewport while the stored state of the
  // used phone stays.
  const page = await app.open({ ...usedPhoneOptions(app.address), ...options });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  // `exact` counts only for strings; a regular expression decides for itself what it matches.
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  await button(strings('title.search')).first().click();
  const typeQuantity = (name: string, quantity: string) =>
    page.getByRole('textbox', { name: `, ${name}` }).fill(quantity);
  return {
    page,
    button,
    openCart: () => button(startsWith(strings('title.cart'))).click(),
    searchAndAdd: async (name: string) => {
      const field = page.getByRole('textbox', { name: strings('title.searchOfProduct') });
      await field.fill(name);
      await field.press('Enter');
      await button(startsWith(`${strings('button.add')}, ${name}`)).click();
      // Without this wait, the next search could start before the article has been added.
      await button(`+, ${name}`).waitFor();
    },
    /** Opens the panel of a cart line. */
    togglePanel: (name: string) => button(startsWith(`${strings('button.modify')}, ${name}`)).click(),
    /** Types a quantity in the open panel of a cart line, without saving it. */
    typeQuantity,
    /** Sets the quantity in the open panel of a cart line. */
    setQuantity: async (name: string, quantity: string) => {
      await typeQuantity(name, quantity);
      await button(`${strings('button.modify')}, ${name}`).click();
    },
    closeDialog: async (text: string | RegExp) => {
      const dialog = page.getByRole('alertdialog').filter({ hasText: text });
      await dialog.getByRole('button', { name: strings('button.accept') }).click();
      await dialog.waitFor({ state: 'detached' });
    },
    // The same amount can stand in several places, for example at a line and in the sum below it,
    // so the last one is taken.
    seeTotal: (amount: string) => page.getByText(amount, { exact: true }).last().waitFor(),
  };
}

test('a customer changes the cart, corrects quantities that the backend refuses, and goes to the checkout', async () => {
  const oil = 'Extra virgin olive oil Velmarket 1 L';
  const milk = 'Fresh goat milk Tres Barrancos 1 L';
  const { page, button, openCart, searchAndAdd, togglePanel, typeQuantity, setQuantity, closeDialog, seeTotal } =
    await openSearch(en);
  await searchAndAdd(milk);
  await searchAndAdd(oil);
  // Forgets the requests of the two additions, so that only the taps on the plus button are
  // examined below.
  await app.sandbox.clearRequests();
  for (const qty of [2, 3, 4]) {
    await button(`+, ${oil}`).click();
    // The label has to follow each tap within half a second, whether or not the backend has been
    // told yet.
    await page.getByText(en('label.unit.other', { qty })).waitFor({ timeout: 500 });
  }
  await openCart();
  // 4 × 5,95 € for the oil and 2,35 € for the milk make 26,15 €.
  await seeTotal('26,15 €');
  const changes = (await app.sandbox.requests()).filter(({ method }) => method === 'PUT');
  // Three quick taps have to end in a single PUT, which carries the last quantity, 4, and not the
  // steps 2 and 3.
  assert.equal(changes.length, 1);
  assert.match(JSON.stringify(changes[0]?.body), /"qty":"4"/);

  await togglePanel(milk);
  await setQuantity(milk, '9');
  await closeDialog(/only have 5 units/);
  // The refused 9 leaves the total as it was, with one carton of milk.
  await seeTotal('26,15 €');
  await page.getByRole('link', { name: `${en('button.removeArticle')}, ${milk}` }).click();
  await seeTotal('23,80 €');

  await togglePanel(oil);
  await typeQuantity(oil, '8');
  // The order includes the quantity in the open panel.
  const order = button(en('button.makeAnOrder'));
  await order.click();
  // 8 × 5,95 € = 47,60 €: the typed 8 counts although nobody has pressed the button that saves it.
  // The backend then allows 6, hence the request to take out 2.
  await seeTotal('47,60 €');
  await closeDialog(/at most 6/);
  await page.getByText(/Take out 2 to go on/).waitFor();
  await setQuantity(oil, '6');
  await seeTotal('35,70 €');
  await order.click();
  await order.waitFor({ state: 'hidden' });
  assert.ok((await app.sandbox.requests()).some(({ path }) => path.endsWith('customer/addresses')));
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('after a network error, the typed quantity is still there and can be sent again', async () => {
  const oil = 'Aceite de oliva virgen extra Velmarket 1 L';
  const { page, button, openCart, searchAndAdd, togglePanel, setQuantity, closeDialog, seeTotal } = await openSearch(
    es,
    { locale: 'es-ES', viewport: phoneSizes.large },
  );
  await searchAndAdd(oil);
  await openCart();
  await togglePanel(oil);
  // One failure wouldn't be enough, because the browser may repeat a request by itself.
  await app.sandbox.prepareResponse({ match: { path: 'cart/products' }, times: 20, drop: true });
  await setQuantity(oil, '3');
  await closeDialog(es('error.networkError'));
  await app.sandbox.clearPreparedResponses();
  // Presses the button without filling the field again, so the total of 3 × 5,95 € = 17,85 €
  // proves that the typed 3 has survived the error.
  await button(`${es('button.modify')}, ${oil}`).click();
  await seeTotal('17,85 €');

  await button(es('button.clearCart')).click();
  await closeDialog(es('cart.messageEmptyCart'));
  await page.getByRole('heading', { name: es('cart.emptyCart') }).waitFor();
});

test('pulling down shows what another device has put into the cart', async () => {
  const { page, openCart, searchAndAdd, seeTotal } = await openSearch(en);
  await searchAndAdd('Extra virgin olive oil Velmarket 1 L');
  await openCart();
  await seeTotal('5,95 €');
  // This request bypasses the app's own code, so the open cart still shows 5,95 € until it is
  // loaded again. Six cartons at 0,92 € add 5,52 €.
  await addMilkToCart(page, '6');
  await pullDown(page);
  await seeTotal('11,47 €');
});
