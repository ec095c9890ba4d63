import { Alert } from 'react-native';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/globalConfig';
import { type Cart, setCartInfo } from '@/catalog/cart/cart.state';
import { isReservationExpired } from '@/checkout/scheduleReservation/reservation.rules';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import {
  setIdInterval,
  setScheduleSelect,
  setScheduleState,
} from '@/checkout/scheduleReservation/scheduleReservation.state';
import { strings } from '@/ui/texts';
import { Step } from './checkout.rules';
import { type CheckoutState, getCartShippingSuccess, setCheckoutState } from './checkout.state';
import { openCheckout } from './openCheckout.actions';
import { checkoutChangeStep, chooseShop } from './steps.actions';

afterEach(() => jest.restoreAllMocks());

const SHIPPING = 'POST cart/shipping';
const PAYMENT = 'POST cart/payment';
const ORDER = 'POST cart/order';
const ORDERS = 'GET customer/ordersList';
const CART = 'GET cart';

const slot = { id: '1', date: '24/12/2030', start_time: '9:00', end_time: '12:00', available: true };
const method = { active: true, timeslots: [slot] };
const money = (euros: string) => `${euros}\u00A0€`;
const cartAt = (euros: string): Cart => ({
  items: [{ item_id: '1', product_id: '1', name: 'Milk', qty: '1' }],
  grand_total: money(euros),
});

const newCard = { cardSelected: '0', cardNumber: '4111 1111 1111 1111', cardExpireDate: '12/30', cardCVV: '123' };
const address = { addressSelected: '7', scheduleDays: slot, scheduleHours: slot };

type Changing = { -readonly [Name in keyof Answers]: Answers[Name] };

function open(step: number, given: Partial<CheckoutState>, answers: Changing, total = '45,90', config?: GlobalConfig) {
  // They are read before the order goes out.
  if (step === Step.THREE) answers[CART] ??= [200, cartAt(total)];
  answers[ORDERS] ??= [200, { orders: [] }];
  const app = openApp(answers, 'checkout');
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(
    getGlobalConfigSuccess({
      payment_service_provider: 'redsys',
      redsys_inapp_limit: '300',
      ...config,
    } as GlobalConfig),
  );
  dispatch(setCartInfo(cartAt(total)));
  dispatch(getCartShippingSuccess({ delivery: method, pickup: method }));
  for (const [prop, value] of Object.entries({ checkoutStep: step, ...given })) {
    dispatch(setCheckoutState({ prop, value } as Parameters<typeof setCheckoutState>[0]));
  }
  const checkout = () => getState().CheckoutReducer;
  const bodyOf = (name: string) => {
    const { body } = app.sent.findLast((request) => request.name === name) ?? {};
    return body as { paymentMethodRequest?: { payment_card: Record<string, string>; auth_req?: boolean } } | undefined;
  };
  return { ...app, checkout, bodyOf, next: (password?: string) => dispatch(checkoutChangeStep(password)) };
}

const refused = [400, { code: '-1', message: 'No' }] as const;
const refusedInside = [200, { ...cartAt('1,00'), code: '-1', message: 'No' }] as const;

test.each([
  ['shipping', Step.ONE, address, SHIPPING],
  ['payment', Step.TWO, newCard, PAYMENT],
  ['order', Step.THREE, { ...newCard, isCardSent: true }, ORDER],
])('a refused %s step says why and leaves all as it was', async (_, step, given, name) => {
  for (const answer of [refused, refusedInside]) {
    const { next, checkout, told, store } = open(step, given, { [name]: answer, [CART]: [200, cartAt('45,90')] });
    await next();
    expect(told()).toEqual(['No']);
    expect(checkout()).toMatchObject({ checkoutStep: step, isLoading: false, ...given });
    expect(store.getState().CartReducer.cart?.grand_total).toBe(money('45,90'));
    jest.restoreAllMocks();
  }
});

test.each([
  ['shipping', Step.ONE, address],
  ['payment', Step.TWO, newCard],
])('what the order costs is known also when the answer to the %s got lost', async (_, step, given) => {
  const { next, store, checkout } = open(step, given, { [CART]: [200, cartAt('51,85')] });
  await next();
  await flushPromises();
  expect(store.getState().CartReducer.cart?.grand_total).toBe(money('51,85'));
  expect(checkout().checkoutStep).toBe(step);
});

test('a new address that was saved on a bad line is not saved again', async () => {
  const ADDRESSES = 'GET customer/addresses';
  const answers: Changing = {};
  const typed = {
    name: 'Eva',
    surname: 'Ruiz',
    address: 'Triana',
    number: '9',
    postalCode: '35002',
    city: 'Las Palmas',
  };
  const given = { ...address, ...typed, addressSelected: '0', province: '1', phone: '612345678', safeAddress: true };
  const { next, sent, names } = open(Step.ONE, given, answers);
  const tries = () => names().filter((name) => name === SHIPPING);
  await next();
  answers[SHIPPING] = [200, cartAt('51,85')];
  await next();
  expect(tries()).toHaveLength(1);
  answers[ADDRESSES] = [200, { addresses: [{ address_id: '8' }] }];
  await next();
  expect(tries()).toHaveLength(2);
  expect(sent.findLast(({ name }) => name === SHIPPING)?.body).toMatchObject({
    shippingMethodRequest: { save_new_address: false },
  });
});

test('an hour that others have taken meanwhile is chosen no longer', async () => {
  const taken = { ...method, timeslots: [{ ...slot, available: false }] };
  const { next, checkout } = open(Step.ONE, address, {
    [SHIPPING]: refused,
    'GET cart/shipping': [200, { delivery: taken }],
  });
  await next();
  await flushPromises();
  expect(checkout()).toMatchObject({ ...address, scheduleHours: '' });
});

test('an order that is refused because its hour is held no longer leads to another hour', async () => {
  const { next, store } = open(
    Step.THREE,
    { ...newCard, isCardSent: true },
    { [ORDER]: refused, [CART]: [200, cartAt('45,90')], 'GET timeslots/book': refused },
  );
  const isGone = () => isReservationExpired(store.getState().ScheduleReservationReducer);
  store.dispatch(setScheduleSelect(slot));
  expect(isGone()).toBe(false);
  await next();
  await flushPromises();
  expect(isGone()).toBe(true);
});

test('each step leads to the next, and the order to its number and an empty cart', async () => {
  const { next, checkout, store, names } = open(
    Step.ONE,
    { ...address, ...newCard },
    {
      [SHIPPING]: [200, cartAt('51,85')],
      [PAYMENT]: [200, cartAt('51,85')],
      [ORDER]: [200, { order_id: '9', order_increment_id: '1009', payment_redirect: false }],
      [ORDERS]: [200, { orders: [] }],
      [CART]: [200, cartAt('51,85')],
    },
  );
  await next();
  expect(checkout().checkoutStep).toBe(Step.TWO);
  await next();
  expect(checkout().checkoutStep).toBe(Step.THREE);
  // However often the button is tapped.
  await Promise.all([next(), next()]);
  await flushPromises();
  expect(names().filter((name) => name === ORDER)).toHaveLength(1);
  expect(checkout()).toMatchObject({
    order: { is: 'made', number: '1009', total: money('51,85') },
    cardNumber: '',
  });
  expect(store.getState().OrdersReducer.incrementId).toBe('1009');
  expect(store.getState().CartReducer.cart).toBeNull();
});

test('a way that is offered no longer is not chosen, though its hour is held', () => {
  const { store, checkout } = open(Step.ONE, {}, {});
  store.dispatch(getCartShippingSuccess({ delivery: { ...method, active: false }, pickup: method }));
  store.dispatch(setScheduleSelect(slot));
  store.dispatch(setScheduleState({ prop: 'shippingMethod', value: 'delivery' }));
  store.dispatch(openCheckout());
  expect(checkout()).toMatchObject({ shippingMethod: 'pickup', scheduleHours: '' });
});

test('the hour that is held ends with its order, and not only once all orders are read again', async () => {
  const answers: Changing = { [ORDER]: [200, { order_id: '9' }] };
  const given = { ...newCard, isCardSent: true, order: { is: 'notBegun', before: [] } } as const;
  const { next, hold, store } = open(Step.THREE, given, answers);
  store.dispatch(setIdInterval(setInterval(() => {}, 1000)));
  hold(ORDERS);
  await next();
  expect(store.getState().ScheduleReservationReducer.idInterval).toBeUndefined();
});

test('an hour that was read before its order was made, and answered after it, is held no longer', async () => {
  const HOLD = 'GET timeslots/book';
  const answers: Changing = {
    [HOLD]: [200, { id: '5', timeslot_id: '1', timeleft: 600_000 }],
    [ORDER]: [200, { order_id: '9' }],
  };
  const { next, hold, store } = open(Step.THREE, { ...newCard, isCardSent: true }, answers);
  const answer = hold(HOLD);
  void store.dispatch(apiGetMyScheduleReservation());
  await next();
  answer();
  answers[HOLD] = [400, {}];
  await flushPromises();
  expect(store.getState().ScheduleReservationReducer.idInterval).toBeUndefined();
});

test('nobody orders at a price that they have not read', async () => {
  const answers: Changing = { [CART]: [200, cartAt('48,90')], [ORDER]: [200, { order_id: '9' }] };
  const { next, checkout, names, store, told } = open(Step.THREE, { ...newCard, isCardSent: true }, answers);
  await next();
  expect(told()).toEqual([strings('checkout.priceChanged')]);
  expect(store.getState().CartReducer.cart?.grand_total).toBe(money('48,90'));
  expect(names()).not.toContain(ORDER);
  await next();
  expect(checkout().order).toMatchObject({ is: 'made', total: money('48,90') });
});

test.each<[string, string, Partial<CheckoutState>, string | undefined, object, boolean | undefined]>([
  ['a new card', '45,90', newCard, undefined, { card_id: '', number: '4111111111111111', exp_year: '30' }, undefined],
  [
    'a saved card, without what was typed before',
    '45,90',
    { ...newCard, cardSelected: '5' },
    'Guanche1',
    { card_id: '5', number: '', cvc: '' },
    true,
  ],
  ['none where the bank takes it', '300,00', newCard, undefined, { card_id: '', number: '', cvc: '' }, undefined],
  ['none where the bank takes it, above a thousand', '1.250,00', {}, undefined, { number: '' }, undefined],
])('the payment carries %s', async (_, total, given, password, card, authReq) => {
  const { next, bodyOf, checkout } = open(Step.TWO, given, { [PAYMENT]: [200, cartAt(total)] }, total);
  await next(password);
  expect(checkout().checkoutStep).toBe(Step.THREE);
  expect(bodyOf(PAYMENT)?.paymentMethodRequest).toMatchObject({ payment_card: card });
  expect(bodyOf(PAYMENT)?.paymentMethodRequest?.auth_req).toBe(authReq);
});

test('a discount that makes a card necessary leads back to the payment', async () => {
  const { next, checkout, told, names } = open(Step.THREE, {}, {}, '299,99');
  await next();
  expect(checkout().checkoutStep).toBe(Step.TWO);
  expect(told()).toEqual([strings('checkout.error.selectCard')]);
  expect(names()).toEqual([]);
});

test("an order that the bank's page takes the money for opens it", async () => {
  const answer = {
    order_id: '9',
    order_increment_id: '1',
    payment_redirect: 1,
    payment_redirect_url: 'https://bank.test',
  };
  const { next, checkout, store } = open(Step.THREE, {}, { [ORDER]: [200, answer] }, '300,00');
  await next();
  expect(checkout()).toMatchObject({ order: { is: 'atBank', number: '1' }, paymentRedirectUrl: 'https://bank.test' });
  expect(store.getState().CartReducer.cart).not.toBeNull();
});

const otherStore = { ...cartAt('1,00'), code: '-4', message: 'Another store' };

test('a shop of another store is asked about: no goes back to the usual shop, yes moves the customer there', async () => {
  const { store, checkout, told, names } = open(
    Step.ONE,
    { shippingMethod: 'pickup', shop: '101', scheduleHours: slot },
    {
      [SHIPPING]: [200, otherStore],
      'POST customer/deliveryzone': [200, { code: '0', message: 'tenerife' }],
      'GET cart/shipping': [200, { code: '0', cart_info: cartAt('47,00'), pickup: method }],
    },
  );
  store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'gran canaria' }));
  void store.dispatch(chooseShop('201'));
  await flushPromises();
  expect(told()).toEqual(['Another store']);
  const [no, yes] = jest.mocked(Alert.alert).mock.lastCall?.[2] ?? [];
  expect(checkout()).toMatchObject({ checkoutStep: Step.ONE, shop: '201' });
  no?.onPress?.();
  await flushPromises();
  expect(checkout().shop).toBe(0);

  void store.dispatch(chooseShop('201'));
  await flushPromises();
  jest.mocked(Alert.alert).mock.lastCall?.[2]?.[1]?.onPress?.();
  await flushPromises();
  expect(yes).toBeDefined();
  expect(store.getState().UserReducer).toMatchObject({ storeCode: 'tenerife', oldStoreCode: 'gran canaria' });
  expect(store.getState().CartReducer.cart?.grand_total).toBe(money('47,00'));
  expect(names()).toContain('GET customer/cart/modifications');
  expect(checkout()).toMatchObject({ checkoutStep: Step.ONE, isLoading: false });
});

test('while a chosen shop is on its way the form can be filled in, and another shop takes its place', async () => {
  const { store, checkout, hold, names, told } = open(
    Step.ONE,
    { shippingMethod: 'pickup', shop: '101' },
    { [SHIPPING]: [200, otherStore] },
  );
  const answer = hold(SHIPPING);
  void store.dispatch(chooseShop('201'));
  expect(checkout().isLoading).toBe(false);
  void store.dispatch(chooseShop('202'));
  answer();
  await flushPromises();
  expect(told()).toEqual(['Another store']);
  expect(names().filter((name) => name === SHIPPING)).toHaveLength(2);
});
