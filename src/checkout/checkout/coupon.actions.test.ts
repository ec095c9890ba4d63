/*
 * Checks how discount codes are applied, removed and refused, both with the button of their field
 * and with "Continue". Each test puts a cart and a typed code into the store, dispatches
 * `toggleCoupon` or `applyTypedCodes`, and compares the requests, the field's content and the
 * dialogs. The fake backend answers only the listed requests; a request without an entry counts as
 * a network error. The first suite runs the same cases for both kinds of codes, which differ in
 * the cart's field and the endpoint.
 */
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, createTestApp } from '@/api/backend.fake';
import { type Cart, setCartInfo } from '@/catalog/cart/cart.state';
import { strings } from '@/ui/texts';
import { agreeToCart, setCheckoutState } from './checkout.state';
import { applyTypedCodes, toggleCoupon } from './coupon.actions';

/**
 * One shared constant, because the first suite recognizes the refused case by identity when it
 * decides which dialog to expect.
 */
const refusal = [400, { items: [], code: '-1', message: 'Unknown code' }] as const;

afterEach(() => jest.restoreAllMocks());

describe.each([
  ['coupon', 'coupon_code', 'POST cart/coupon'],
  ['couponVM', 'crediora_coupon_code', 'POST cart/credioracoupon'],
] as const)('the discount code in the field %s', (field, code, request) => {
  const cartWith = (applied: string): Cart => ({ items: [], [code]: applied });

  test.each([
    ['does nothing if no code is typed or applied', '', '', undefined, undefined, ''],
    ['is applied', 'abc', '', [200, cartWith('ABC')], { coupon_code: 'abc', remove: false }, 'ABC'],
    ['is refused if it is unknown', 'abc', '', refusal, { coupon_code: 'abc', remove: false }, 'abc'],
    [
      'is removed if it is already applied',
      'ABC',
      'ABC',
      [200, cartWith('')],
      { coupon_code: 'ABC', remove: true },
      '',
    ],
    [
      'is removed after the checkout was closed, which clears the typed code',
      '',
      'ABC',
      [200, cartWith('')],
      { coupon_code: 'ABC', remove: true },
      '',
    ],
  ] as const)('%s', async (_, typed, applied, response, sent, shown) => {
    const app = createTestApp(response ? { [request]: response } : {}, 'checkout');
    app.store.dispatch(setUserAccessToken('token'));
    app.store.dispatch(setCartInfo(cartWith(applied)));
    app.store.dispatch(setCheckoutState({ prop: field, value: typed }));
    await app.store.dispatch(toggleCoupon(field));
    // An applied code takes precedence over the typed one: with an empty field and 'ABC' in the
    // cart, the request removes 'ABC'.
    expect(app.sent.map(({ body }) => body)).toEqual(sent ? [{ couponRequest: sent }] : []);
    // On success the field takes the cart's spelling, so 'abc' becomes 'ABC'. After a refusal
    // `toggleCoupon` leaves the typed text, so that the customer can correct it.
    expect(app.store.getState().CheckoutReducer[field]).toBe(shown);
    expect(app.dialogs()).toEqual(response === refusal ? ['Unknown code'] : []);
  });
});

test.each<[string, FakeResponse | undefined, left: string, message: string]>([
  [
    'changes the total',
    [200, { items: [], coupon_code: 'ABC', grand_total: '5 €' }],
    'ABC',
    strings('checkout.priceChanged'),
  ],
  [
    "doesn't change it",
    [200, { items: [], coupon_code: 'ABC', grand_total: '9 €' }],
    'ABC',
    strings('checkout.codeWithoutDiscount'),
  ],
  ['is refused', refusal, '', 'Unknown code'],
  ['meets a network error', undefined, 'abc', strings('error.networkError')],
])('"Continue" applies a typed code first, and shows if it %s', async (_, response, left, message) => {
  const app = createTestApp({ ...(response && { 'POST cart/coupon': response }) }, 'checkout');
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setCartInfo({ items: [], grand_total: '9 €' }));
  // With empty fields there is nothing to apply, and `false` lets the order go on.
  expect(await app.store.dispatch(applyTypedCodes())).toBe(false);
  app.store.dispatch(setCheckoutState({ prop: 'coupon', value: 'abc' }));
  expect(await app.store.dispatch(applyTypedCodes())).toBe(true);
  expect(app.dialogs()).toEqual([message]);
  // A refused code is cleared, but after a network error 'abc' stays, so the next "Continue" tries
  // it again.
  expect(app.store.getState().CheckoutReducer.coupon).toBe(left);
  // A code that is applied or refused doesn't prevent the order.
  if (response) expect(await app.store.dispatch(applyTypedCodes())).toBe(false);
});

test("a typed code without a discount doesn't hide what another device has changed", async () => {
  const cart = { items: [], coupon_code: 'ABC', grand_total: '10 €' };
  const app = createTestApp({ 'POST cart/coupon': [200, cart] }, 'checkout');
  app.store.dispatch(setUserAccessToken('token'));
  // The customer agreed to 9 €, while the cart already costs 10 €. The comparison starts from the
  // agreed 9 €, so the message reports a new price although the code itself changed nothing.
  app.store.dispatch(agreeToCart({ items: [], grand_total: '9 €' }));
  app.store.dispatch(setCartInfo({ items: [], grand_total: '10 €' }));
  app.store.dispatch(setCheckoutState({ prop: 'coupon', value: 'abc' }));
  await app.store.dispatch(applyTypedCodes());
  expect(app.dialogs()).toEqual([strings('checkout.priceChanged')]);
});

test('"Continue" doesn\'t apply a code again if the response to its removal got lost', async () => {
  const { store } = createTestApp({}, 'checkout');
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setCartInfo({ items: [], coupon_code: 'ABC' }));
  store.dispatch(setCheckoutState({ prop: 'coupon', value: 'ABC' }));
  // The removal fails for lack of a response, but `changeCoupon` has emptied the field before
  // sending it.
  await store.dispatch(toggleCoupon('coupon'));
  // The reloaded cart shows that the removal did arrive. If the field still held 'ABC', it would
  // now count as typed but unapplied.
  store.dispatch(setCartInfo({ items: [], coupon_code: '' }));
  expect(await store.dispatch(applyTypedCodes())).toBe(false);
});
