/*
 * Checks when a payment with a saved card is confirmed by fingerprint and sent with the remembered
 * password, and when the password dialog opens instead. `open` prepares a store with a fake
 * backend, a customer, a cart and card '7' on the payment step; `next` then dispatches
 * `continueCheckout`. The tests compare the passwords that were posted, the number of fingerprint
 * checks and the dialogs that were opened. No dialog is rendered, so a test plays the customer by
 * storing the typed password and calling the dialog's `callBackSuccess`, in this order, because
 * the callback reads the password from the state.
 */
import { getCustomerInfoSuccess } from '@/account/accessData/accessData.state';
import { rememberPassword } from '@/account/login/loginRemember.actions';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { biometrics } from '@/platform/biometrics';
import { Step } from './checkout.rules';
import { setCheckoutState, setCheckoutStep } from './checkout.state';
import { continueCheckout } from './continue.actions';

afterEach(() => jest.restoreAllMocks());

const PAYMENT = 'POST cart/payment';
const cart = { items: [{ item_id: '1', product_id: '1', name: 'Milk', qty: '1' }], grand_total: '45,90\u00A0€' };
const email = 'ana@example.com';

/**
 * Opens the payment step with a saved card. `finger` is the result of the fingerprint check, or `undefined` without a
 * sensor.
 */
function open(response: FakeResponse | undefined, finger: boolean | undefined, remembered: string) {
  const app = createTestApp(response ? { [PAYMENT]: response } : {}, 'checkout');
  const { dispatch } = app.store;
  // Without a sensor type, `confirmAndSendSavedCard` stops before it asks for the fingerprint and
  // opens the password dialog.
  jest.spyOn(biometrics, 'getSensorType').mockResolvedValue(finger === undefined ? undefined : 'finger');
  const confirm = jest.spyOn(biometrics, 'confirm').mockResolvedValue(Boolean(finger));
  dispatch(setUserAccessToken('token'));
  dispatch(getCustomerInfoSuccess({ id: '7', firstname: 'Ana', email, phone: '', phone_country: 'ES' }));
  // Uses the email of the profile above, because the remembered password is looked up for that
  // address.
  dispatch(rememberPassword(remembered, email));
  const config = { payment_service_provider: 'redsys', redsys_inapp_limit: '300' } as GlobalConfig;
  dispatch(getGlobalConfigSuccess(config));
  dispatch(setCartInfo(cart));
  dispatch(setCheckoutStep(Step.TWO));
  dispatch(setCheckoutState({ prop: 'cardSelected', value: '7' }));
  const passwords = () =>
    app.sent.flatMap(({ name, body }) => {
      if (name !== PAYMENT) return [];
      const { auth, auth_req } = (body as { paymentMethodRequest: { auth: string; auth_req?: boolean } })
        .paymentMethodRequest;
      // A payment request without `auth_req` is kept as `undefined` instead of being dropped, so
      // it makes the comparison fail.
      return [auth_req ? auth : undefined];
    });
  return { ...app, passwords, asked: () => confirm.mock.calls.length, next: () => dispatch(continueCheckout()) };
}

test.each<[string, boolean | undefined, string, readonly string[], number]>([
  ['confirms with a fingerprint', true, 'secret', ['secret'], 0],
  ['cancels the fingerprint dialog', false, 'secret', [], 1],
  ['has no fingerprint sensor', undefined, 'secret', [], 1],
  ['has no remembered password', true, '', [], 1],
])(
  'paying with a saved card asks for the password only if necessary: the customer %s',
  async (_, finger, remembered, sent, boxes) => {
    const { next, passwords, opened } = open([200, cart], finger, remembered);
    await next();
    expect([passwords(), opened.map(([key]) => key)]).toEqual([sent, Array(boxes).fill('lightBoxPassword')]);
  },
);

test('asks for the password after a refusal: the remembered one may be outdated', async () => {
  const { next, passwords, opened, asked, store } = open([400, { code: '-1', message: 'Wrong' }], true, 'old one');
  await next();
  await next();
  // The refusal marks the password as doubted, so the second `next` skips the fingerprint and goes
  // straight to the dialog: one request, one check, one dialog.
  expect([passwords(), asked(), opened.length]).toEqual([['old one'], 1, 1]);
  const [, box] = opened[0] ?? [];
  store.dispatch(setCheckoutState({ prop: 'password', value: 'new one' }));
  (box as { callBackSuccess?: () => void }).callBackSuccess?.();
  // The callback returns nothing to await, so the request that it started has to be flushed.
  await flushPromises();
  expect(passwords()).toEqual(['old one', 'new one']);
});

test('remembers a typed password that was changed on another device', async () => {
  const { next, opened, store } = open([200, cart], false, 'old one');
  await next();
  store.dispatch(setCheckoutState({ prop: 'password', value: 'new one' }));
  const [, box] = opened[0] ?? [];
  (box as { callBackSuccess?: () => void }).callBackSuccess?.();
  await flushPromises();
  expect(store.getState().LoginRememberReducer.passwordRememberLogin).toBe('new one');
});

test('trusts the remembered password after a network error', async () => {
  const { next, asked, opened } = open(undefined, true, 'secret');
  await next();
  await next();
  // A network error says nothing about the password. It isn't doubted, so the second attempt asks
  // for the fingerprint again and opens no dialog.
  expect([asked(), opened]).toEqual([2, []]);
});
