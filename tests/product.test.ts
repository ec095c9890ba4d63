/*
 * Tests the page of a product: options, quantity, adding to the cart, the message afterwards and
 * the enlarged image. The tests reach the page through `openProduct`, whose double tap checks at
 * the same time that a second tap does no harm. Prepared responses delay or drop the product or
 * cart requests, to show what the page does without an answer. Where timing matters, taps are
 * dispatched as events inside the page rather than by Playwright.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { waitUntilStill, phoneSizes, waitUntil, setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en, es } from './texts';

const app = setUpApp();

const PRODUCT = 'catalog/product/*';
const CART = 'cart/products';

/**
 * `exact` has an effect for strings and none for a regular expression, which must bring its own
 * anchors. `last()` picks the final match in the document if several fit.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const choose = (page: Page, option: string, value: string) =>
  page.getByRole('combobox', { name: option }).selectOption(value);

/** Searches a product and double-taps it: the second tap must not enlarge the image on its page. */
async function openProduct(page: Page, name: string) {
  // Accepts either language, so the tests can share this function whatever their locale.
  await button(page, new RegExp(`^(${en('title.search')}|${es('title.search')})$`)).click();
  await page.getByRole('textbox').fill(name);
  await page.keyboard.press('Enter');
  const product = page.getByRole('button').getByText(name, { exact: true }).last();
  // Sends the taps from within the page: Playwright would send the second one too late on a busy machine.
  await product.evaluate(async (element: HTMLElement) => {
    // The corner is measured once, before the first tap, since the finger stays where it is.
    const { x, y } = element.getBoundingClientRect();
    const finger = { bubbles: true, detail: 1, clientX: x, clientY: y };
    for (const type of ['mousedown', 'click', 'click']) {
      // Looks up the element anew for each event, so the second click hits whatever lies there by
      // then, like a real finger.
      document.elementFromPoint(x, y)?.dispatchEvent(new MouseEvent(type, finger));
      if (type === 'click') await new Promise((resolve) => setTimeout(resolve, 300));
    }
  });
}

/** Returns the body of the last request that added a product to the cart. */
async function getLastAddRequest() {
  const requests = await app.sandbox.requests();
  // Gives undefined if nothing was added yet.
  return requests.findLast(({ method, path }) => method === 'POST' && path.endsWith(CART))?.body;
}

test('a guest chooses options, logs in, and finds the product with these options in the cart', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  // Holds back the details, so the page first has to do with what it knows from the search.
  await app.sandbox.prepareResponse({ match: { path: PRODUCT }, delay: 60_000 });
  await openProduct(page, 'Parrotfish');
  // Joins both boxes into one string, so that a single comparison notices any shift of the price
  // or the button.
  const places = async () =>
    JSON.stringify([
      await page.getByText('17,90 €/Kg').last().boundingBox(),
      await button(page, `${en('button.add')}, Parrotfish`).boundingBox(),
    ]);
  await page.getByRole('heading', { name: 'Parrotfish' }).waitFor();
  await waitUntilStill(button(page, `${en('button.add')}, Parrotfish`));
  const before = await places();
  // Proves that the positions were measured before the options arrived.
  assert.equal(await page.getByRole('combobox').count(), 0);
  await app.sandbox.clearPreparedResponses();
  await choose(page, 'Cleaning', 'Cleaned');
  // The arrival of the options must not move the price or the button.
  assert.equal(await places(), before);

  await button(page, `${en('button.add')}, Parrotfish`).click();
  // One of two options is still open, and the message must name that one.
  await page.getByText(en('product.selectCustomOption', { label: 'Preparation' })).waitFor();
  await button(page, en('button.accept')).click();
  await choose(page, 'Preparation', 'In slices');
  await button(page, `+, Parrotfish,${en('product.grs')}`).click();
  await button(page, `${en('button.add')}, Parrotfish`).click();
  await page.getByLabel(en('placeholder.email')).fill('ana@example.com');
  await button(page, en('button.continue')).click();
  await page.getByLabel(en('placeholder.password'), { exact: true }).fill('velmarket');
  await page.keyboard.press('Enter');
  await page.getByText(en('cart.addedKg.grs', { grs: 350, product: 'Parrotfish' })).waitFor();
  // The 350 g of the message are sent as 0.350 kg. `[^}]*` stays within one object, so each option
  // value must stand in its own entry, in this order.
  const chosen = /"qty":"0.350","options":\[{[^}]*"option_value":"3021"},{[^}]*"option_value":"3032"}\]/;
  assert.match(JSON.stringify(await getLastAddRequest()), chosen);
  await button(page, `${en('button.modify')}, Parrotfish`).waitFor();
});

test('after network errors, a customer can load the product again and keeps the chosen quantity', async () => {
  const page = await app.open({ ...usedPhoneOptions(app.address), locale: 'es-ES', viewport: phoneSizes.large });
  await logIn(page, app.sandbox);
  await app.sandbox.prepareResponse({ match: { path: PRODUCT }, times: 50, drop: true });
  await openProduct(page, 'Plátano de Canarias');
  await button(page, es('button.retry')).waitFor();
  // Without its data the product must not be offered for sale.
  assert.equal(
    await page.getByRole('button', { name: `${es('button.add')}, Plátano de Canarias`, exact: true }).count(),
    0,
  );
  await app.sandbox.clearPreparedResponses();
  await button(page, es('button.retry')).click();

  await page.getByRole('radio', { name: es('product.byUnits') }).click();
  // Raises the quantity from 1 to 2. The 2 must survive the failed request, as the message after
  // the second attempt shows.
  await button(page, '+, Plátano de Canarias').click();
  await app.sandbox.prepareResponse({ match: { path: CART }, times: 50, drop: true });
  await button(page, `${es('button.add')}, Plátano de Canarias`).click();
  await button(page, es('button.accept')).click();
  await app.sandbox.clearPreparedResponses();
  await button(page, `${es('button.add')}, Plátano de Canarias`).click();
  await page.getByText(es('cart.addedUn', { count: 2, product: 'Plátano de Canarias' })).waitFor();
  // While the message is open, a tap just closes it, as the next test shows. Removing the article
  // has to wait until it is gone.
  await page.getByText(es('cart.addedUn', { count: 2, product: 'Plátano de Canarias' })).waitFor({ state: 'detached' });
  await button(page, `${es('button.removeArticle')}, Plátano de Canarias`).click();
  await button(page, `${es('button.add')}, Plátano de Canarias`).waitFor();
});

test('one tap closes the message about an added product, and the next one counts for the page', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await logIn(page, app.sandbox);
  const yoghurt = 'Natural yoghurt Velmarket 4 x 125 g';
  await openProduct(page, yoghurt);
  await button(page, `${en('button.add')}, ${yoghurt}`).click();
  const message = page.getByText(/^Added 1 article/);
  await message.waitFor();
  await page.waitForTimeout(500);
  const { x, y } = (await button(page, `${en('button.removeArticle')}, ${yoghurt}`).boundingBox()) ?? assert.fail();
  // Sends the taps from within the page: a click by Playwright would move the page's clock forward.
  const tap = () =>
    page.evaluate(
      ([clientX, clientY]) =>
        document
          .elementFromPoint(clientX, clientY)
          ?.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1, clientX, clientY })),
      [x + 5, y + 5] as const,
    );
  await tap();
  await message.waitFor({ state: 'detached' });
  // Same point, but the message is gone now, so this tap must remove the article and bring back
  // the add button.
  await tap();
  await button(page, `${en('button.add')}, ${yoghurt}`).waitFor();
});

test('a double click enlarges an image', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await openProduct(page, 'Parrotfish');
  await page.getByRole('radio').last().click();
  await button(page, 'Parrotfish').click();
  const image = page.locator('img[src$=".jpg"]').last();
  await image.waitFor({ state: 'attached' });
  // Measures anew at each call, with 0 for an image that has no box.
  const width = async () => (await image.boundingBox())?.width ?? 0;
  const whole = await width();
  await page.mouse.dblclick(180, 320);
  // Polls, because the image may need time to grow. From a width of 360 it must get beyond 720.
  await waitUntil(async () => (await width()) > 2 * whole);
});
