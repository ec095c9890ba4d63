import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { english, spanish } from '../src/ui/texts/tables';
import { phones, useApp } from './app';
import { usedPhone } from './customer';

const app = useApp();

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

/** What a customer does on any screen. */
function handsOf(page: Page, { texts }: Pick<Language, 'texts'>) {
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  const type = async (field: string, text: string) => {
    const input = page.getByRole('textbox', { name: field, exact: true });
    await input.fill(text);
    await input.press('Enter');
  };
  return {
    press,
    type,
    see: (text: string) => page.getByText(text, { exact: true }).last().waitFor(),
    choose: (role: 'checkbox' | 'radio', name: string) => page.getByRole(role, { name, exact: true }).click(),
    openCart: () => press(new RegExp(`^${texts.title.cart}`)),
    signIn: async () => {
      await type(texts.placeholder.email, 'ana@example.com');
      await type(texts.placeholder.password, 'velmarket');
    },
  };
}

/** The quantities that were sent to the cart for lines that are there already. */
async function changesSent() {
  const requests = await app.sandbox.requests();
  return requests
    .filter(({ method }) => method === 'PUT')
    .map(({ body }) => /"qty":"([^"]*)"/.exec(JSON.stringify(body))?.[1]);
}

for (const [name, language] of Object.entries(languages)) {
  for (const [size, viewport] of Object.entries(phones)) {
    test(`a newcomer fills the first cart, in ${name} on a ${size} phone`, async () => {
      const { locale, texts, milk, apple } = language;
      const page = await app.open({ locale, viewport });
      const { press, type, see, choose, openCart, signIn } = handsOf(page, language);
      await press(language.begin);
      await press(texts.button.accept);
      await page.getByRole('tab').first().click();
      await type(texts.placeholder.postalCode, '35002');

      for (const shelf of language.shelves) await press(shelf);
      await press(texts.button.brand);
      await choose('checkbox', 'Velmarket');
      await press(texts.button.continue);
      await press(`${texts.button.add}, ${milk}`);
      await signIn();
      for (const quantity of ['2', '3', '4']) {
        await press(`+, ${milk}`);
        await page.getByText(texts.label.unit.other.replace('{{qty}}', quantity)).waitFor({ timeout: 500 });
      }
      await press(texts.button.removeFilter);

      await press(texts.title.search);
      await type(texts.title.searchOfProduct, language.misspelt);
      await press(`${texts.button.add}, ${apple}`);
      await choose('radio', texts.product.byWeight);
      await press(`+, ${apple},${texts.product.kgs}`);
      await press(texts.button.add);
      await page.getByText('1 Kgs 150 Grs').waitFor();
      await press(texts.button.close);
      await press(texts.button.close);

      await openCart();
      // Four times 0,92 €, and 1,150 kg at 2,19 €.
      await see('3,68 €');
      await see('2,52 €');
      await see('6,20 €');
      assert.deepEqual(await changesSent(), ['4']);
      assert.deepEqual(await app.sandbox.faults(), []);
    });
  }
}
