/*
 * Takes a new customer from the first start to a filled cart, in two languages and each phone
 * size, and then once more with a network failure at nearly every step. createActions binds the
 * basic steps to one page and one language, so the tests read as a sequence of actions. The cart
 * is judged by the amounts shown, and the sandbox is asked which requests were sent or rejected.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { phoneSizes, setUpApp } from './app';
import { en, es } from './texts';

const app = setUpApp();

/**
 * Each language brings the names of goods in the sandbox's catalogue along with the app's own
 * strings, because the tests find both by their visible text. The misspelt word must still lead to
 * the apple.
 */
const languages = {
  English: {
    locale: 'en-GB',
    strings: en,
    begin: 'Start',
    shelves: ['Dairy and eggs', 'Milk and plant drinks'],
    milk: 'Whole milk Velmarket 1 L',
    misspelt: 'aple',
    apple: 'Red apple',
  },
  Spanish: {
    locale: 'es-ES',
    strings: es,
    begin: 'Empezar',
    shelves: ['Lácteos y huevos', 'Leche y bebidas vegetales'],
    milk: 'Leche entera Velmarket 1 L',
    misspelt: 'mansana',
    apple: 'Manzana roja',
  },
};

type Language = (typeof languages)[keyof typeof languages];

function createActions(page: Page, { strings }: Pick<Language, 'strings'>) {
  // For a regular expression Playwright ignores exact, which lets openCart match just the
  // beginning of a name.
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const press = (name: string | RegExp) => button(name).click();
  const type = async (name: string, text: string) => {
    await field(name).fill(text);
    await field(name).press('Enter');
  };
  return {
    button,
    field,
    press,
    type,
    see: (text: string) => page.getByText(text, { exact: true }).last().waitFor(),
    // The first start has to be passed in this order: the start button, the consent dialog, then
    // the first tab.
    begin: async (start: string) => {
      await press(start);
      await press(strings('button.accept'));
      await page.getByRole('tab').first().click();
    },
    openCart: () => press(new RegExp(`^${strings('title.cart')}`)),
    /** Waits for the banner that confirms an added product, and closes it. */
    closeAddedBanner: async (text: string) => {
      const notice = page.getByText(text);
      await notice.waitFor();
      await press(strings('button.close'));
      // Without this wait, a later step could find the old banner or press its "Close" button
      // instead of the intended one.
      await notice.waitFor({ state: 'detached' });
    },
  };
}

/** Returns the quantities of the requests that changed a cart line. */
async function getSentQuantities() {
  const requests = await app.sandbox.requests();
  // A body containing "qty":"4" becomes '4'. A PUT without a quantity stays in the result as
  // undefined, so an unexpected one would show up in the comparison.
  return requests
    .filter(({ method }) => method === 'PUT')
    .map(({ body }) => /"qty":"([^"]*)"/.exec(JSON.stringify(body))?.[1]);
}

for (const [name, language] of Object.entries(languages)) {
  for (const [size, viewport] of Object.entries(phoneSizes)) {
    test(`a new customer fills the cart, in ${name} on a ${size} phone`, async () => {
      const { locale, strings, milk, apple } = language;
      const page = await app.open({ locale, viewport });
      const { begin, press, type, see, openCart, closeAddedBanner } = createActions(page, language);
      await begin(language.begin);
      await type(strings('placeholder.postalCode'), '35002');

      // The second shelf lies inside the first, so the order counts.
      for (const shelf of language.shelves) await press(shelf);
      await press(strings('button.brand'));
      await page.getByRole('checkbox', { name: 'Velmarket' }).click();
      await press(strings('button.continue'));
      await press(`${strings('button.add')}, ${milk}`);
      // Adding the milk as a guest leads to the login, so the address and the password are entered
      // here, in the middle of shopping.
      await type(strings('placeholder.email'), 'ana@example.com');
      await type(strings('placeholder.password'), 'velmarket');
      // Starts listening before the first press and is awaited after the last. Begun later, it
      // could miss the response.
      const saved = page.waitForResponse((response) => /"qty":"4"/.test(response.request().postData() ?? ''));
      for (const quantity of ['2', '3', '4']) {
        await press(`+, ${milk}`);
        // The new quantity must appear within half a second of each press.
        await page.getByText(strings('label.unit.other', { qty: quantity, count: 2 })).waitFor({ timeout: 500 });
      }
      // "Add" is disabled while a quantity is being saved.
      await saved;
      await press(strings('button.removeFilter'));

      await press(strings('title.search'));
      await type(strings('title.searchOfProduct'), language.misspelt);
      await press(`${strings('button.add')}, ${apple}`);
      await page.getByRole('radio', { name: strings('product.byWeight') }).click();
      await press(`+, ${apple},${strings('product.kgs')}`);
      await press(`${strings('button.add')}, ${apple}`);
      // The weight is shown in two parts: 1 kg and 150 g for the 1,150 kg in the cart.
      await closeAddedBanner(strings('cart.addedKg.kgs', { kgr: 1, grs: 150, product: apple }));
      await press(strings('button.close'));

      await openCart();
      // 4 × 0,92 € and 1,150 kg × 2,19 €.
      await see(`${strings('label.total')} 3,68 €`);
      // 1,150 × 2,19 is 2,5185, rounded to 2,52. Together with 3,68 that gives the 6,20 below.
      await see(`${strings('label.total')} 2,52 €`);
      await see('6,20 €');
      // Three quick presses must end in a single request with the final quantity. Separate ones
      // for 2 and 3 would make this list longer.
      assert.deepEqual(await getSentQuantities(), ['4']);
      assert.deepEqual(await app.sandbox.rejectedRequests(), []);
    });
  }
}

test('a new customer fills the cart in spite of network errors, and types nothing twice', async () => {
  const language = languages.Spanish;
  const { strings, locale } = language;
  const page = await app.open({ locale, viewport: phoneSizes.large });
  const { begin, button, field, press, see, openCart, closeAddedBanner } = createActions(page, language);
  /**
   * Presses a button or submits a field while requests to `path` fail, then closes the error message with the button
   * `answer`.
   */
  const failOffline = async (
    path: string,
    control: Locator,
    text?: string,
    answer: string = strings('button.accept'),
  ) => {
    // The control must be there before the failure is prepared, or requests that are still loading
    // this part of the page could be dropped as well.
    await control.waitFor();
    // Dropping up to 100 requests also covers repeated attempts by the app, so the error message
    // really appears.
    await app.sandbox.prepareResponse({ match: { path }, times: 100, drop: true });
    if (text === undefined) await control.click();
    else {
      await control.fill(text);
      await control.press('Enter');
    }
    await page.getByText(strings('error.networkError')).filter({ visible: true }).waitFor();
    // Cleared before the answer is pressed, because that button may be "Retry", which needs a
    // working connection.
    await app.sandbox.clearPreparedResponses();
    await press(answer);
  };

  await begin(language.begin);
  await failOffline('config/deliveryzone', field(strings('placeholder.postalCode')), '35002');
  // The postal code isn't typed again. This press uses what the field has kept.
  await press(strings('button.startShopping'));
  // With "Retry" as the answer, the failed step repeats itself and the shelf needs no second
  // press.
  await failOffline('catalog/*', button('Pescadería'), undefined, strings('button.retry'));

  await failOffline('catalog/*', button(`${strings('button.add')}, Vieja`), undefined, strings('button.retry'));
  await page.getByRole('combobox', { name: 'Limpieza' }).selectOption('Limpio');
  await page.getByRole('combobox', { name: 'Preparación' }).selectOption('En filetes');
  await press(`+, Vieja,${strings('product.grs')}`);
  await press(`${strings('button.add')}, Vieja`);
  await failOffline('customer/*', field(strings('placeholder.email')), 'ana@example.com');
  await press(strings('button.continue'));
  await failOffline('customer/*', field(strings('placeholder.password')), 'velmarket');
  // A different path fails this time: the login itself may go through, but putting the product
  // into the cart doesn't. The product therefore has to be added once more below, with its options
  // and weight still set.
  await failOffline('cart/products', button(strings('title.login')));
  await press(`${strings('button.add')}, Vieja`);
  // The 350 g include the press on "+" made before the login, so the weight has survived the
  // errors.
  await closeAddedBanner(strings('cart.addedKg.grs', { grs: 350, product: 'Vieja' }));
  await press(strings('button.close'));

  await openCart();
  // The cart names the preparation before the cleaning, the reverse of the order in which they
  // were chosen.
  await see('En filetes - Limpio');
  await see('6,27 €');
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
