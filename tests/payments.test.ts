/*
 * Pays parts of a cart with a food card and a gift card, and checks the amounts that the app
 * shows. The card and the cart are prepared by direct requests to the backend, which saves the way
 * through the shop; push messages then open the two payment scenes. Both amounts count against the
 * same cart, so the order of the steps decides the final total.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { articles } from '../sandbox/catalog/articles';
import { readSettings } from '../settings';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();
const { API_VERSION, BASE_URL, DEFAULT_STORE_CODE } = readSettings({});

/** Sends a request as Ana, to prepare her account. */
const postAsAna = (page: Page, path: string, body: object) =>
  page.evaluate(([address, request]) => fetch(address, request), [
    `${BASE_URL}rest/${DEFAULT_STORE_CODE}/app/V1/${path}?apiVersion=${API_VERSION}`,
    {
      method: 'POST',
      headers: { Authorization: 'Bearer sandbox-ana', 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    },
  ] as const);

/**
 * Takes the first article whose name starts with `name`, or an empty id if there is none. The
 * quantity is a string, such as '5'.
 */
const createLine = (name: string, qty: string) => ({
  item_id: '',
  product_id: articles.find((article) => article.name.startsWith(name))?.id ?? '',
  qty,
  options: [],
});

const foodCard = {
  card_type: { code: 'ALIMENTOS', id: 2 },
  number: '2820004100029',
  pin_code: '1234',
  accept_wallet_crm: true,
};

/** Taps a push message that opens a scene. */
const openByPushMessage = (internal_link: string) =>
  app.sandbox.sendPushMessage({ data: { action_type: '3', internal_link, entity_id: '' }, userInteraction: true });

test("a customer removes the products that a card can't pay for, and applies its balance and a gift card's", async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await postAsAna(page, 'wallet/card/assign', { card: foodCard });
  // The milk can be paid with the food card and the beer can't, so the cart has one line to keep
  // and one to remove.
  const items = [createLine('Leche entera', '5'), createLine('Cerveza', '1')];
  await postAsAna(page, 'cart/products', { productItemRequestList: { items } });

  await openByPushMessage('myAccountWalletAssignCardList');
  // Counts from zero, so this is the second such button.
  await button(en('button.applyCardAmount')).nth(1).click();
  await page.getByRole('textbox').fill('1,5');
  await button(en('button.applyCardBalance')).click();
  await page.getByText(/Lager/).waitFor();
  await button(en('wallet.removeProducts')).click();

  // Back in the form with the typed amount, now without restricted products in the cart.
  await button(en('button.applyCardBalance')).click();
  await button(en('button.modifyAppliedBalance')).waitFor();
  // The typed "1,5" comes back with two decimals, and a non-breaking space before the euro sign.
  await page.getByText('1,50\u00A0€').waitFor();

  await openByPushMessage('listGifCar');
  await button(/0018/).click();
  // This amount must be refused with a message, and the form must stay open for the next one.
  await page.getByRole('textbox').fill('9');
  await button(en('checkoutListGiftCard.modalGiftCard.button')).click();
  await page.getByText(en('checkoutListGiftCard.messageLower')).waitFor();
  await page.getByRole('textbox').fill('2,10');
  await button(en('checkoutListGiftCard.modalGiftCard.button')).click();
  await button(en('button.modifyAppliedBalance')).click();
  // This total is read with both amounts applied, 1,50 from the food card and 2,10 from the gift
  // card.
  await page.getByText(`${en('wallet.currentTotal')} 2,50\u00A0€`).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
