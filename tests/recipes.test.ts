/*
 * Covers recipes and news, both reached through the menu in the last tab. The first test compares
 * what the app sent to the cart and to a shopping list, the second one the order of screens behind
 * the Back button, and the third one a filter, a failed article and the text handed to the phone
 * for sharing.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { anyValue, en, startsWith } from './texts';

const app = setUpApp();

/**
 * Text names match in part and without regard to case. Callers pass an anchored pattern where a
 * longer name, such as that of the button for lists, would match too.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();

/** Opens a section of the menu and one of its rows. */
async function openFromMenu(page: Page, section: RegExp, row: string) {
  await page.getByRole('tab').last().click();
  await press(page, section);
  await press(page, row);
}

/** Returns the quantities of the last request to a path. */
async function getSentQuantities(path: string) {
  // If no request went to the path, this is undefined and the next line throws, so a request that
  // wasn't sent can't pass as an empty list.
  const sent = (await app.sandbox.requests()).findLast((request) => request.path.endsWith(path));
  // Searching the JSON text finds quantities at whatever depth they are, in the order they were
  // sent. A body with "qty":"2.000" and "qty":"1" gives 2.000 and 1. Quantities sent as numbers
  // instead of strings are not found.
  return [...JSON.stringify(sent?.body).matchAll(/"qty":"([^"]*)"/g)].map(([, quantity]) => quantity);
}

test('a customer changes the quantities of a recipe, and adds its products to the cart and to a list', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await logIn(page, app.sandbox);
  await openFromMenu(page, startsWith(en('title.onlineShopping')), en('drawer.recipes'));
  await press(page, /Wrinkled potatoes/);
  await press(page, startsWith(`${en('button.modify')}, Black potato`));
  await press(page, startsWith(`+, Black potato${anyValue}${en('product.kgs')}`));
  await press(page, /^\+, .*Lanzarote/);
  // Also adds the quantity in the open panel.
  await press(page, new RegExp(`^${en('button.add')}$`));
  await page.getByText(en('recipes.productsAddedToCart')).waitFor();
  await page.getByText('13,80 €').waitFor();
  await press(page, en('button.accept'));

  await press(page, en('button.addToList'));
  await page.getByRole('radio').first().click();
  await press(page, new RegExp(`^${en('button.add')}$`));
  // The message shows that the app is done with the list, so its request can be read below.
  await page.getByRole('alertdialog').waitFor();
  // The product by the kilo is sent with three decimals, the others as whole numbers. The list
  // must get the same changed quantities as the cart.
  const quantities = ['2.000', '2', '1', '1'];
  assert.deepEqual(await getSentQuantities('cart/products'), quantities);
  assert.deepEqual(await getSentQuantities('wishlists/items'), quantities);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('Back returns to the first recipe after a push message and a second recipe were opened', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  const title = (name: string) => page.getByRole('heading', { name }).waitFor();
  await openFromMenu(page, startsWith(en('title.onlineShopping')), en('drawer.recipes'));
  await press(page, /Potato omelette/);
  await title('Potato omelette');
  // Opens the recipes a second time, on top of the first recipe. The screens are then recipes,
  // omelette, recipes, soup, and Back has to undo them one by one.
  await app.sandbox.sendPushMessage({ data: { action_type: '3', internal_link: 'recipes' }, userInteraction: true });
  await press(page, /Pumpkin soup/);
  await title('Pumpkin soup');
  await page.goBack();
  // The button for categories tells the list of recipes from a single recipe.
  await page.getByRole('button', { name: en('button.categories') }).waitFor();
  await page.goBack();
  await title('Potato omelette');
});

test('a customer filters the news by category, and shares one', async () => {
  const context = await app.newPhone(usedPhoneOptions(app.address));
  // Replaces the share dialog of the phone, and keeps what the app passes to it. The script must
  // be added before the page loads, which is why this test builds its phone and page step by step.
  await context.addInitScript('navigator.share = async (text) => { window.shared = text }');
  const page = await context.newPage();
  await page.goto(app.address);
  await openFromMenu(page, startsWith(en('title.corporateInformation')), en('drawer.news'));
  const fruit = page.getByRole('button', { name: /El Hierro pineapples/ });
  await fruit.waitFor();
  await press(page, en('button.categories'));
  await page.getByRole('radio', { name: 'Sustainability' }).click();
  // The article about pineapples is in another category, so its disappearance shows that the
  // filter works.
  await fruit.waitFor({ state: 'detached' });
  await app.sandbox.prepareResponse({ match: { path: 'blog/*' }, times: 50, drop: true });
  await press(page, /Fruit bags/);
  await page.getByRole('button', { name: en('button.retry') }).waitFor();
  await app.sandbox.clearPreparedResponses();
  await press(page, en('button.retry'));
  await press(page, en('button.share'));
  // Sharing may happen a moment after the click, so this waits until there is a value.
  const shared = await page.waitForFunction(() => (window as { shared?: object }).shared);
  assert.deepEqual(await shared.jsonValue(), {
    title: 'Fruit bags are made of potato starch now',
    text: 'Look what Velmarket says: https://www.velmarket.example/blog/823',
  });
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
