/*
 * Walks the way of a newcomer from the first start to a filled cart. The first test runs in both
 * languages on each phone size, and counts what was sent as well as what is shown. The second one
 * cuts the connection at one step after another, and goes on without typing or choosing again.
 * Both work through the same set of hands, which finds buttons and fields by the texts of the
 * chosen language.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { english, spanish } from '../src/ui/texts/tables';
import { phones, useApp } from './app';

const app = useApp();

/**
 * The shelves are pressed in this order, from the outer to the inner one. The misspelt word is
 * what the customer searches for, and it must still find the apple.
 */
const languages = {
  English: {
    locale: 'en-GB',
    texts: english,
    begin: 'Start',
    shelves: ['Dairy and eggs', 'Milk and plant drinks'],
    milk: 'Whole milk Velmarket 1 L',
    misspelt: 'aple',
    apple: 'Red apple',
  },
  Spanish: {
    locale: 'es-ES',
    texts: spanish,
    begin: 'Empezar',
    shelves: ['Lácteos y huevos', 'Leche y bebidas vegetales'],
    milk: 'Leche entera Velmarket 1 L',
    misspelt: 'mansana',
    apple: 'Manzana roja',
  },
};

type Language = (typeof languages)[keyof typeof languages];

/** What a customer sees and does on any screen. */
function handsOf(page: Page, { texts }: Pick<Language, 'texts'>) {
  // Names must match in full here, unless a pattern is given.
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const press = (name: string | RegExp) => button(name).click();
  const type = async (name: string, text: string) => {
    // Replaces what is in the field, and Enter then confirms it.
    await field(name).fill(text);
    await field(name).press('Enter');
  };
  return {
    button,
    field,
    press,
    type,
    see: (text: string) => page.getByText(text, { exact: true }).last().waitFor(),
    begin: async (start: string) => {
      await press(start);
      await press(texts.button.accept);
      await page.getByRole('tab').first().click();
    },
    // Looks at the beginning of the name only, because the rest of it can change with the contents
    // of the cart.
    openCart: () => press(new RegExp(`^${texts.title.cart}`)),
    /** Waits for what is said above the page after a product was added, and puts it away. */
    readAdded: async (text: string) => {
      const notice = page.getByText(text);
      await notice.waitFor();
      await press(texts.button.close);
      // The notice must be gone before the next step, so that a later one isn't mistaken for it.
      await notice.waitFor({ state: 'detached' });
    },
  };
}

/** The quantities that were sent to the cart for lines that are there already. */
async function changesSent() {
  const requests = await app.sandbox.requests();
  // PUT requests change lines, so products that are added by other methods are left out. A PUT
  // without a quantity gives undefined, and makes the comparison in the test fail rather than
  // disappear.
  return requests
    .filter(({ method }) => method === 'PUT')
    .map(({ body }) => /"qty":"([^"]*)"/.exec(JSON.stringify(body))?.[1]);
}

for (const [name, language] of Object.entries(languages)) {
  for (const [size, viewport] of Object.entries(phones)) {
    test(`a newcomer fills the first cart, in ${name} on a ${size} phone`, async () => {
      const { locale, texts, milk, apple } = language;
      // Starts without the options of a used phone, so the app shows its first screens.
      const page = await app.open({ locale, viewport });
      const { begin, press, type, see, openCart, readAdded } = handsOf(page, language);
      await begin(language.begin);
      await type(texts.placeholder.postalCode, '35002');

      for (const shelf of language.shelves) await press(shelf);
      await press(texts.button.brand);
      await page.getByRole('checkbox', { name: 'Velmarket' }).click();
      await press(texts.button.continue);
      await press(`${texts.button.add}, ${milk}`);
      // Adding the first product asks for the account, and the product must be in the cart once
      // the password is entered.
      await type(texts.placeholder.email, 'ana@example.com');
      await type(texts.placeholder.password, 'velmarket');
      // The product starts at 1, and three presses bring it to 4. Each new quantity must show
      // within half a second, before the next press.
      for (const quantity of ['2', '3', '4']) {
        await press(`+, ${milk}`);
        await page.getByText(texts.label.unit.other.replace('{{qty}}', quantity)).waitFor({ timeout: 500 });
      }
      await press(texts.button.removeFilter);

      await press(texts.title.search);
      await type(texts.title.searchOfProduct, language.misspelt);
      await press(`${texts.button.add}, ${apple}`);
      await page.getByRole('radio', { name: texts.product.byWeight }).click();
      // One press raises the weight to the 1 kg 150 g that the notice names below.
      await press(`+, ${apple},${texts.product.kgs}`);
      await press(`${texts.button.add}, ${apple}`);
      await readAdded(`1 Kgs 150 Grs ${apple}`);
      await press(texts.button.close);

      await openCart();
      // Four times 0,92 €, and 1,150 kg at 2,19 €.
      await see(`${texts.label.total} 3,68 €`);
      await see(`${texts.label.total} 2,52 €`);
      // 1,150 times 2,19 is 2,5185, rounded to 2,52. With 3,68 for the milk that makes 6,20.
      await see('6,20 €');
      // The quantities 2 and 3 were shown but not sent: quick presses must end in a single request
      // with the last quantity.
      assert.deepEqual(await changesSent(), ['4']);
      assert.deepEqual(await app.sandbox.faults(), []);
    });
  }
}

test('connections lost on the way take nothing of what was typed or chosen', async () => {
  const language = languages.Spanish;
  const { texts, locale } = language;
  const page = await app.open({ locale, viewport: phones.large });
  const { begin, button, field, press, see, openCart, readAdded } = handsOf(page, language);
  /** Presses a button, or fills a field in, while the backend can't be reached, and answers what the app says. */
  const lose = async (path: string, control: Locator, text?: string, answer: string = texts.button.accept) => {
    // The control must be there before the connection is cut, or the requests that bring it to the
    // screen would fail too.
    await control.waitFor();
    // Enough failures for repeated attempts of the app as well.
    await app.sandbox.next({ match: { path }, times: 100, drop: true });
    if (text === undefined) await control.click();
    else {
      await control.fill(text);
      await control.press('Enter');
    }
    const says = [texts.error.networkError, texts.error.networkError].map((says) => page.getByText(says));
    await says
      .reduce((one, other) => one.or(other))
      .filter({ visible: true })
      .waitFor();
    // The connection returns before the message is answered, because the answer can start the
    // request again.
    await app.sandbox.forgetNext();
    await press(answer);
  };

  await begin(language.begin);
  await lose('config/deliveryzone', field(texts.placeholder.postalCode), '35002');
  // The postal code is not typed again after the failure, so the app must have kept it.
  await press(texts.button.startShopping);
  await lose('catalog/*', button('Pescadería'), undefined, texts.button.retry);

  await lose('catalog/*', button(`${texts.button.add}, Vieja`), undefined, texts.button.retry);
  await page.getByRole('combobox', { name: 'Limpieza' }).selectOption('Limpio');
  await page.getByRole('combobox', { name: 'Preparación' }).selectOption('En filetes');
  await press(`+, Vieja,${texts.product.grs}`);
  await press(`${texts.button.add}, Vieja`);
  await lose('customer/*', field(texts.placeholder.email), 'ana@example.com');
  // Goes on with the email address that is still in its field.
  await press(texts.button.continue);
  await lose('customer/*', field(texts.placeholder.password), 'velmarket');
  // Here the login succeeds and the request to the cart fails.
  await lose('cart/products', button(texts.title.login));
  // Neither the weight nor the two choices are repeated. The notice and the cart below must show
  // them as they were set before the login.
  await press(`${texts.button.add}, Vieja`);
  await readAdded('350 Grs Vieja');
  await press(texts.button.close);

  await openCart();
  await see('En filetes - Limpio');
  await see('6,27 €');
  assert.deepEqual(await app.sandbox.faults(), []);
});
