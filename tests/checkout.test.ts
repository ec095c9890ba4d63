import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { phones, until, useApp } from './app';
import { buyMilk, logIn, typeCard, usedPhone } from './customer';
import { en, es } from './texts';

const app = useApp();

const phoneIn = {
  English: { locale: 'en-GB', strings: en, viewport: phones.small },
  Spanish: { locale: 'es-ES', strings: es, viewport: phones.large },
};

/** Ana buys milk, and goes to the checkout with it. */
async function openCheckout(cartons: string, { strings, ...phone }: (typeof phoneIn)[keyof typeof phoneIn]) {
  const page = await app.open({ ...usedPhone(app.address), ...phone });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await buyMilk(page, cartons);
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await press(new RegExp(`^${strings('title.cart')}`));
  await press(strings('button.makeAnOrder'));
  return {
    page,
    press,
    proceed: () => press(strings('button.continue')),
    heading: (name: string) => page.getByRole('heading', { name }).waitFor(),
    /** Reads a dialog and closes it. */
    accept: async (text: string) => {
      const dialog = page.getByRole('alertdialog').filter({ hasText: text });
      await dialog.getByRole('button', { name: strings('button.accept') }).click();
      await dialog.waitFor({ state: 'detached' });
    },
  };
}

async function chooseDelivery(page: Page) {
  const choose = (name: RegExp) => page.getByRole('radio', { name }).first().click();
  await choose(/Perojo/);
  await choose(/^\d\d /);
  await choose(/^\d\d:\d\d/);
}

test('with a line that breaks at every step, nothing chosen is lost, and one order is made', async () => {
  const { page, proceed, heading, accept } = await openCheckout('6', phoneIn.English);
  const { next, forgetNext } = app.sandbox;
  const proceedAtLast = async (path: string) => {
    // The browser tries again by itself.
    await next({ match: { method: 'POST', path }, drop: true, times: 100 });
    await proceed();
    await accept(en('error.networkError'));
    await forgetNext();
    await next({ match: { method: 'POST', path }, status: 400, body: { code: '-1', message: 'Not now' } });
    await proceed();
    await accept('Not now');
    await proceed();
  };

  await chooseDelivery(page);
  await proceedAtLast('cart/shipping');
  await heading(en('checkout.titleCardData'));
  await typeCard(page);
  await proceedAtLast('cart/payment');
  await heading(en('title.summary'));
  // Nobody has read it yet: the next Enter orders nothing.
  await page.waitForFunction(() => document.activeElement?.ariaCurrent === 'step');

  // The order is made, and then the line breaks: for the answer, for the browser's second try, and for the orders.
  await next({ match: { method: 'POST', path: 'cart/order' }, lost: true });
  await next({ match: { path: 'cart/order' }, drop: true, times: 100 });
  await next({ match: { path: 'customer/ordersList' }, drop: true, times: 100 });
  await proceed();
  await accept(en('checkout.orderUnknown'));
  await app.sandbox.forgetRequests();
  await forgetNext();
  await heading(en('checkout.paymentSuccess'));
  await page.getByText(/1000071\d\d/).waitFor();
  const sent = (await app.sandbox.requests()).filter(({ path }) => path.endsWith('cart/order'));
  assert.deepEqual(sent, []);
  assert.deepEqual(await app.sandbox.faults(), []);
});

test("a large purchase is paid on the bank's page: left first, then refused, then paid", async () => {
  const { page, press, proceed, heading } = await openCheckout('350', phoneIn.Spanish);
  const atBank = (name: string) => page.frameLocator('iframe').getByRole('button', { name });
  await chooseDelivery(page);
  await proceed();
  await page.getByText(/página segura del banco/).waitFor();
  await proceed();
  await heading(es('title.summary'));
  await proceed();
  await atBank('Pagar').waitFor();
  await page.goBack();
  await heading(es('title.summary'));
  await proceed();
  await atBank('Cancelar').click();
  await press(es('button.retry'));
  await proceed();
  await atBank('Pagar').click();
  await heading(es('checkout.paymentSuccess'));
  await press(es('button.continueShopping'));
  await press(new RegExp(`^${es('title.cart')}`));
  await page.getByText(es('cart.emptyCart')).waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
});

test("who pays on the bank's page, and whose app ends there, sees at the next start that the order was made", async () => {
  const { page, proceed, heading } = await openCheckout('350', phoneIn.English);
  await chooseDelivery(page);
  await proceed();
  await page.getByText(/secure page of the bank/i).waitFor();
  await proceed();
  await heading(en('title.summary'));
  await proceed();
  // The money is taken, and the bank's answer never reaches the app.
  await app.sandbox.next({ match: { method: 'POST', path: 'bank/pay/*' }, lost: true });
  await app.sandbox.next({ match: { method: 'POST', path: 'bank/pay/*' }, drop: true, times: 100 });
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay' }).click();
  await until(async () =>
    (await app.sandbox.requests()).some(({ method, path }) => method === 'POST' && path.includes('bank/pay')),
  );
  await page.reload();
  await heading(en('checkout.paymentSuccess'));
  await page.waitForFunction(() => localStorage.getItem('root/CheckoutReducer')?.includes('"made"'));
  await page.reload();
  await page.getByRole('heading', { name: 'Offers of the week' }).waitFor();
  assert.equal(await page.getByRole('heading', { name: en('checkout.paymentSuccess') }).count(), 0);
});

test('an order that is on its way when the checkout is closed still shows its result', async () => {
  const { page, press, proceed, heading } = await openCheckout('6', phoneIn.English);
  await chooseDelivery(page);
  await proceed();
  await heading(en('checkout.titleCardData'));
  await typeCard(page);
  await proceed();
  await heading(en('title.summary'));
  await app.sandbox.next({ match: { method: 'POST', path: 'cart/order' }, delay: 60_000 });
  const isSent = page.waitForRequest((request) => request.url().includes('cart/order'));
  await proceed();
  await isSent;
  await press(en('button.close'));
  await app.sandbox.forgetNext();
  await heading(en('checkout.paymentSuccess'));
  await press(en('button.seeOrder'));
  await page.getByText(`${en('orders.orderState')} Received`, { exact: true }).waitFor();
});
