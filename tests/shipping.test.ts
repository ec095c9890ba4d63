/*
 * Takes an order through the shipping step with each way of delivery: a new address, a shop, a
 * pickup point and a locker. openCheckout logs in, fills the cart, goes to the checkout and
 * returns the page with helpers bound to it. The tests fill in the form with these helpers, and
 * proceed tells which method and place have reached the sandbox. Going back to the shipping step
 * lets one order try several methods in turn.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { addMilkToCart, logIn, usedPhoneOptions } from './customer';
import { en, startsWith } from './texts';

const app = setUpApp();

async function openCheckout() {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await addMilkToCart(page, '6');
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  const choose = (name: string | RegExp) => page.getByRole('radio', { name }).first().click();
  await press(startsWith(en('title.cart')));
  await press(en('button.makeAnOrder'));
  return {
    page,
    press,
    choose,
    // Matches the start of the label, so it may go on after the name. The name becomes part of a
    // pattern, so characters with a special meaning there, such as brackets, would not be taken
    // literally.
    type: (name: string, text: string) => page.getByRole('textbox', { name: new RegExp(`^${name}`) }).fill(text),
    chooseTime: async () => {
      // Chooses the first day, whose label begins like "05 M", and then the first time slot, which
      // begins like "10:00".
      await choose(/^\d\d [A-Z]/);
      await choose(/^\d\d:\d\d/);
    },
    /** Opens the list of a field and chooses one of its rows. */
    pick: async (field: RegExp, row: string) => {
      await press(field);
      const list = page.getByRole('dialog', { name: en('button.select') });
      await list.getByRole('radio', { name: row }).click();
      await list.getByText(en('button.accept')).click();
      // The next step must not start while the list still covers the page.
      await list.waitFor({ state: 'detached' });
    },
    /** Continues to the payment, and returns the shipping method and the id of the place that the app has sent. */
    proceed: async () => {
      await press(en('button.continue'));
      // The heading of the payment shows that the shipping step is finished, so its request can be
      // read from the log.
      await page.getByRole('heading', { name: en('checkout.titleCardData') }).waitFor();
      // Takes the last match, because a test can proceed several times and the earlier requests
      // stay in the log.
      const sent = (await app.sandbox.requests()).findLast(
        ({ method, path }) => method === 'POST' && path.endsWith('cart/shipping'),
      );
      const body = sent?.body as { shippingMethodRequest: Record<string, string> } | undefined;
      // If nothing was sent, this gives "undefined undefined", which makes the comparison in the
      // test fail.
      return `${body?.shippingMethodRequest.method} ${body?.shippingMethodRequest.selected_id}`;
    },
  };
}

test('a customer types a new address, corrects it, and finds it saved at the next order', async () => {
  const { page, press, choose, type, chooseTime, proceed } = await openCheckout();
  await choose(en('checkout.labelNewAddress'));
  await chooseTime();
  await type(en('placeholder.name'), 'Ana');
  await type(en('placeholder.surname'), 'Suárez');
  await type(en('placeholder.address'), 'Calle León y Castillo');
  await type(en('label.number'), '12');
  await type(en('placeholder.postalCode'), '35003');
  await page.getByRole('combobox').selectOption('Las Palmas');
  await type(en('placeholder.phone'), '612 34 56 78');
  // The city is still empty here, so the app has to refuse the form and name that field.
  await press(en('button.continue'));
  await page.getByText(en('register.error.invalidCity')).waitFor();
  await type(en('placeholder.city'), 'Las Palmas');
  await page.getByRole('checkbox', { name: en('button.saveThisNewAddressInMyAddressBook') }).click();
  // An address that was just typed is sent with the id 0.
  assert.equal(await proceed(), 'delivery 0');
  // Goes back and continues once more with the same address. It must not be saved twice, which the
  // count of 1 at the next order checks.
  await press(en('checkout.stepShipping'));
  await proceed();

  await press(en('button.close'));
  await press(en('button.makeAnOrder'));
  const kept = page.getByRole('radio', { name: /León y Castillo, 12/ });
  await kept.first().waitFor();
  assert.equal(await kept.count(), 1);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a customer chooses pickup at a shop, at a pickup point, and at a locker', async () => {
  // The first two requests for points fail, which is why the customer has to press the retry
  // button at the pickup points.
  await app.sandbox.prepareResponse({ match: { path: 'points' }, times: 2, status: 400, body: {} });
  const { page, press, choose, type, pick, chooseTime, proceed } = await openCheckout();
  const answer = (name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click();

  await choose('Store pickup');
  // The time slots are the same for all shops, so the customer can choose one before the shop.
  await chooseTime();
  await press('Velmarket Triana');
  await page.getByText(en('button.cancel')).click();
  // A shop on another island would change the cart, so the customer keeps the shop that was chosen before.
  await page.getByRole('combobox').selectOption('Tenerife');
  // Once the province has changed, the field shows the request to select a shop instead of a
  // shop's name.
  await pick(new RegExp(`^${en('checkout.error.selectShop')}$`), 'La Laguna');
  await answer('Stay where I am');
  await page.getByRole('button', { name: 'Velmarket Triana' }).waitFor();
  // Two digits are too short for a phone number, so the app has to stay on this step.
  await type(en('placeholder.phone'), '12');
  await press(en('button.continue'));
  await page.getByText(en('register.error.invalidPhone')).waitFor();
  await type(en('placeholder.phone'), '612345678');
  assert.equal(await proceed(), 'pickup 101');

  await press(en('checkout.stepShipping'));
  await choose('Pickup point');
  await press(en('button.retry'));
  await pick(startsWith(en('placeholder.pickupPoints')), 'Mercado del Puerto');
  await chooseTime();
  assert.equal(await proceed(), 'pickuppoint 82');

  await press(en('checkout.stepShipping'));
  await choose('Locker');
  await pick(startsWith(en('placeholder.selectTaquilla')), 'Trinidad');
  await chooseTime();
  // Does not use proceed yet, because two questions come before the payment: the change of the
  // postal code and its confirmation. Only then does the order continue.
  await press(en('button.continue'));
  await answer('Change postal code');
  await answer(en('button.accept'));
  assert.equal(await proceed(), 'taquillas 902');
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
