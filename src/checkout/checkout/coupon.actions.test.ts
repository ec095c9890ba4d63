import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { type Cart, setCartInfo } from '@/catalog/cart/cart.state';
import { setCheckoutState } from './checkout.state';
import { toggleCoupon } from './coupon.actions';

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
    expect(app.sent.map(({ body }) => body)).toEqual(sent ? [{ couponRequest: sent }] : []);
    expect(app.store.getState().CheckoutReducer[field]).toBe(shown);
    expect(app.dialogs()).toEqual(response === refusal ? ['Unknown code'] : []);
  });
});
