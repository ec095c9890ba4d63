/*
 * Takes orders from the cart to their result, through failures, an abandoned payment, a restart
 * and an early exit. `openCheckout` fills the cart and returns helpers for the steps, and
 * `chooseDelivery` makes the choices of the first one. The size of the cart decides how the
 * customer pays: with 6 cartons by typing a card, with 350 on the bank's page in an iframe.
 * Prepared responses in the sandbox stay in force until they are used up or cleared, so their
 * order matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { phoneSizes, waitUntil, setUpApp } from './app';
import { addMilkToCart, logIn, typeCard, usedPhoneOptions, waitUntilResultSeen } from './customer';
import { en, es } from './texts';

const app = setUpApp();

/**
 * The helpers find buttons and headings by their text, so `strings` has to be in the language of
 * `locale`.
 */
const phoneIn = {
  English: { locale: 'en-GB', strings: en, viewport: phoneSizes.small },
  Spanish: { locale: 'es-ES', strings: es, viewport: phoneSizes.large },
};

/** Puts milk into Ana's cart and opens the checkout. */
async function openCheckout(cartons: string, { strings, ...phone }: (typeof phoneIn)[keyof typeof phoneIn]) {
  // Only `locale` and `viewport` are left in `phone`, since `strings` is no browser option.
  const page = await app.open({ ...usedPhoneOptions(app.address), ...phone });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  await addMilkToCart(page, cartons);
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await press(new RegExp(`^${strings('title.cart')}`));
  await press(strings('button.makeAnOrder'));
  return {
    page,
    press,
    proceed: () => press(strings('button.continue')),
    heading: (name: string) => page.getByRole('heading', { name }).waitFor(),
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
  // The space keeps days and times apart: a name that starts with "08 " fits here, one that starts
  // with "08:30" fits only the next pattern.
  await choose(/^\d\d /);
  await choose(/^\d\d:\d\d/);
}

test('a customer orders once, and chooses nothing twice, in spite of a network error at every step', async () => {
  const { page, proceed, heading, accept } = await openCheckout('6', phoneIn.English);
  const { prepareResponse, clearPreparedResponses } = app.sandbox;
  // Presses the button three times: the first request is dropped, the second is refused with
  // status 400, and the third gets through. Nothing is chosen or typed in between, so the step has
  // to keep its entries through both errors.
  const proceedAfterErrors = async (path: string) => {
    // Makes the browser's retries fail, too.
    await prepareResponse({ match: { method: 'POST', path }, drop: true, times: 100 });
    await proceed();
    await accept(en('error.networkError'));
    await clearPreparedResponses();
    await prepareResponse({ match: { method: 'POST', path }, status: 400, body: { code: '-1', message: 'Not now' } });
    await proceed();
    await accept('Not now');
    await proceed();
  };

  await chooseDelivery(page);
  await proceedAfterErrors('cart/shipping');
  await heading(en('checkout.titleCardData'));
  await typeCard(page);
  await proceedAfterErrors('cart/payment');
  await heading(en('title.summary'));
  // The focus isn't on the order button, so that pressing Enter twice in the step before doesn't place the order.
  await page.waitForFunction(() => document.activeElement?.ariaCurrent === 'step');

  // The order is placed, but its response, the browser's retries and the list of orders fail.
  await prepareResponse({ match: { method: 'POST', path: 'cart/order' }, lost: true });
  // Names no method, so it also covers requests to this path other than the POST.
  await prepareResponse({ match: { path: 'cart/order' }, drop: true, times: 100 });
  await prepareResponse({ match: { path: 'customer/ordersList' }, drop: true, times: 100 });
  await proceed();
  await heading(en('checkout.isOrderMade'));
  // Has to come before the failures are lifted. The other way round, an order that is sent again
  // in between would be wiped from the record, and the check below would miss it.
  await app.sandbox.clearRequests();
  await clearPreparedResponses();
  await heading(en('checkout.paymentSuccess'));
  await page.getByText(/1000071\d\d/).waitFor();
  const sent = (await app.sandbox.requests()).filter(({ path }) => path.endsWith('cart/order'));
  // The success page has to come from looking up the order that was already placed, not from
  // placing another one.
  assert.deepEqual(sent, []);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test("a customer leaves the bank's page, returns and cancels the payment, and then pays", async () => {
  // At 0,92 € a carton, this cart costs 322 €.
  const { page, press, proceed, heading } = await openCheckout('350', phoneIn.Spanish);
  const atBank = (name: string) => page.frameLocator('iframe').getByRole('button', { name });
  await chooseDelivery(page);
  await proceed();
  await page.getByText(/página segura del banco/).waitFor();
  await proceed();
  await heading(es('title.summary'));
  await proceed();
  await atBank('Pagar').waitFor();
  // Leaves the first payment without a result. That is why the next attempt stops at a question
  // and reaches the bank only through `checkout.orderAgain`.
  await page.goBack();
  await heading(es('title.summary'));
  await proceed();
  await heading(es('checkout.isOrderMade'));
  await press(es('checkout.orderAgain'));
  await atBank('Cancelar').click();
  // The first payment may still go through.
  await page.getByText(/Puede que todavía se cobre un pago de/).waitFor();
  await press(es('button.retry'));
  await proceed();
  await press(es('checkout.orderAgain'));
  await atBank('Pagar').click();
  await heading(es('checkout.paymentSuccess'));
  // Three payments were started: one was left, one cancelled and one paid. The first two still
  // have no result, so `"sentAt"` has to occur twice in the storage, which splits it into three
  // parts.
  await waitUntilResultSeen(page, 2);
  await press(es('button.continueShopping'));
  await press(new RegExp(`^${es('title.cart')}`));
  await page.getByText(es('cart.emptyCart')).waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a customer whose app is closed during the payment sees the finished order at the next start', async () => {
  const { page, proceed, heading } = await openCheckout('350', phoneIn.English);
  await chooseDelivery(page);
  await proceed();
  await page.getByText(/secure page of the bank/i).waitFor();
  await proceed();
  await heading(en('title.summary'));
  await proceed();
  // The bank takes the payment, but its response never reaches the app.
  await app.sandbox.prepareResponse({ match: { method: 'POST', path: 'bank/pay/*' }, lost: true });
  await app.sandbox.prepareResponse({ match: { method: 'POST', path: 'bank/pay/*' }, drop: true, times: 100 });
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay' }).click();
  // Reloading earlier could cancel the request before the bank has received it, and then there
  // would be no payment to find at the next start.
  await waitUntil(async () =>
    (await app.sandbox.requests()).some(({ method, path }) => method === 'POST' && path.includes('bank/pay')),
  );
  await page.reload();
  await heading(en('checkout.paymentSuccess'));
  // Once no order without a result is left in the storage, the second reload has nothing more to
  // report.
  await waitUntilResultSeen(page);
  await page.reload();
  await page.getByRole('heading', { name: 'Offers of the week' }).waitFor();
  // `count` doesn't wait, so the heading of the home page has to be there first; otherwise 0 could
  // just mean that the page is still loading.
  assert.equal(await page.getByRole('heading', { name: en('checkout.paymentSuccess') }).count(), 0);
});

test('a customer who closes the checkout while the order is pending still sees its result', async () => {
  const { page, press, proceed, heading } = await openCheckout('6', phoneIn.English);
  await chooseDelivery(page);
  await proceed();
  await heading(en('checkout.titleCardData'));
  await typeCard(page);
  await proceed();
  await heading(en('title.summary'));
  await app.sandbox.prepareResponse({ match: { method: 'POST', path: 'cart/order' }, delay: 60_000 });
  // Starts listening before the button is pressed, because a request that has already left isn't
  // reported.
  const isSent = page.waitForRequest((request) => request.url().includes('cart/order'));
  await proceed();
  // Closing the checkout before the request has left would test a cancelled order instead of a
  // pending one.
  await isSent;
  await press(en('button.close'));
  await app.sandbox.clearPreparedResponses();
  await heading(en('checkout.paymentSuccess'));
  await waitUntilResultSeen(page);
  await press(en('button.seeOrder'));
  await page.getByText(`${en('orders.orderState')} Received`, { exact: true }).waitFor();
});
