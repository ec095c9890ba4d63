import { Alert } from 'react-native';
import { setAccessDataState } from '@/account/accessData/accessData.state';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/configuration.fields';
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
import { type CheckoutState, agreeToCart, getCartShippingSuccess, setCheckoutState } from './checkout.state';
import { loadCheckoutScreen } from './loadCheckoutScreen.actions';
import { checkoutChangeStep, chooseShop } from './steps.actions';

afterEach(() => jest.restoreAllMocks());

const SHIPPING = 'POST cart/shipping';
const PAYMENT = 'POST cart/payment';
const ORDER = 'POST cart/order';
const ORDERS = 'GET customer/ordersList';
const CART = 'GET cart';
const RESERVATION = 'GET timeslots/book';

const slot = { id: '1', date: '24/12/2030', start_time: '9:00', end_time: '12:00', available: true };
const method = { active: true, timeslots: [slot] };
const money = (euros: string) => `${euros}\u00A0€`;
const cartAt = (euros: string): Cart => ({
  items: [{ item_id: '1', product_id: '1', name: 'Milk', qty: '1' }],
  grand_total: money(euros),
});

const newCard = { cardSelected: '0', cardNumber: '4111 1111 1111 1111', cardExpireDate: '12/30', cardCVV: '123' };
const address = { addressSelected: '7', scheduleDays: slot, scheduleHours: slot };

type Changing = { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] };

function open(
  step: number,
  given: Partial<CheckoutState>,
  responses: Changing,
  total = '45,90',
  config?: GlobalConfig,
) {
  // Placing an order fetches the cart first, and usually the customer's orders.
  if (step === Step.THREE) {
    responses[CART] ??= [200, cartAt(total)];
    responses[RESERVATION] ??= [400, {}];
  }
  responses[ORDERS] ??= [200, { orders: [] }];
  const app = createTestApp(responses, 'checkout');
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(setAccessDataState({ prop: 'id', value: '1001' }));
  dispatch(
    getGlobalConfigSuccess({
      payment_service_provider: 'redsys',
      redsys_inapp_limit: '300',
      ...config,
    } as GlobalConfig),
  );
  dispatch(setCartInfo(cartAt(total)));
  dispatch(agreeToCart(cartAt(total)));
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
])('a refused %s step shows the reason and changes nothing', async (_, step, given, name) => {
  for (const response of [refused, refusedInside]) {
    const { next, checkout, dialogs, store } = open(step, given, { [name]: response, [CART]: [200, cartAt('45,90')] });
    await next();
    expect(dialogs()).toEqual(['No']);
    expect(checkout()).toMatchObject({ checkoutStep: step, isLoading: false, ...given });
    expect(store.getState().CartReducer.cart?.grand_total).toBe(money('45,90'));
    jest.restoreAllMocks();
  }
});

test.each([
  ['response to the shipping step is lost', Step.ONE, address, {}],
  ['response to the payment step is lost', Step.TWO, newCard, {}],
  ['payment step is refused', Step.TWO, newCard, { [PAYMENT]: refused }],
])('refetches the total if the %s', async (_, step, given, responses) => {
  const { next, store, checkout } = open(step, given, { ...responses, [CART]: [200, cartAt('51,85')] });
  await next();
  await flushPromises();
  expect(store.getState().CartReducer.cart?.grand_total).toBe(money('51,85'));
  expect(checkout().checkoutStep).toBe(step);
});

test('sends the shipping step again before the order if an earlier attempt got no response', async () => {
  const responses: Changing = { [PAYMENT]: [200, cartAt('45,90')], [ORDER]: refused };
  const { next, names, checkout } = open(Step.ONE, { ...address, ...newCard }, responses);
  await next();
  expect(checkout()).toMatchObject({ checkoutStep: Step.ONE, isShippingUnsure: true });
  Object.assign(responses, {
    [SHIPPING]: [200, cartAt('45,90')],
    [CART]: [200, cartAt('45,90')],
    [RESERVATION]: [400, {}],
  });
  for (const _ of [Step.ONE, Step.TWO, Step.THREE]) await next();
  expect(names().filter((name) => name.startsWith('POST'))).toEqual([SHIPPING, SHIPPING, PAYMENT, SHIPPING, ORDER]);
  expect(checkout().isShippingUnsure).toBe(false);
});

test.each([
  ['shipping', Step.ONE, address, SHIPPING],
  ['payment', Step.TWO, newCard, PAYMENT],
])('leaves the checkout if another device has emptied the cart before the %s step', async (_, step, given, name) => {
  const { next, opened } = open(step, given, { [name]: [200, { ...cartAt('5,95'), items: [] }] });
  await next();
  expect(opened.map(([key]) => key)).toEqual(['drawer']);
});

const newAddress = {
  name: 'Eva ',
  surname: 'Ruiz',
  address: ' Triana',
  number: '9',
  postalCode: '35002 ',
  city: 'Las Palmas',
  addressSelected: '0',
  province: '1',
  phone: '612345678',
};

test("doesn't save a new address twice if the response was lost", async () => {
  const ADDRESSES = 'GET customer/addresses';
  const responses: Changing = {};
  const given = { ...address, ...newAddress, safeAddress: true };
  const { next, sent, names } = open(Step.ONE, given, responses);
  const attempts = () => names().filter((name) => name === SHIPPING);
  await next();
  responses[SHIPPING] = [200, cartAt('51,85')];
  await next();
  expect(attempts()).toHaveLength(1);
  responses[ADDRESSES] = [200, { addresses: [{ address_id: '8' }] }];
  await next();
  expect(attempts()).toHaveLength(2);
  expect(sent.findLast(({ name }) => name === SHIPPING)?.body).toMatchObject({
    shippingMethodRequest: {
      new_address: { firstname: 'Eva', street: 'Triana', postcode: '35002' },
      save_new_address: false,
    },
  });
});

test.each([
  [30, 'an address', address],
  [60, 'a new address to save, because a repeated step could save it twice', { ...newAddress, safeAddress: true }],
])('a shipping step that hangs blocks the checkout for %i seconds with %s', async (seconds, _, given) => {
  jest.useFakeTimers();
  const { next, hold, checkout } = open(Step.ONE, { ...address, ...given }, {});
  hold(SHIPPING);
  void next();
  await jest.advanceTimersByTimeAsync(1000 * seconds - 100);
  expect(checkout().isLoading).toBe(true);
  await jest.advanceTimersByTimeAsync(200);
  expect(checkout().isLoading).toBe(false);
  jest.useRealTimers();
});

test('deselects a time slot that is no longer available', async () => {
  const taken = { ...method, timeslots: [{ ...slot, available: false }] };
  const { next, checkout } = open(Step.ONE, address, {
    [SHIPPING]: refused,
    [CART]: [200, cartAt('45,90')],
    'GET cart/shipping': [200, { delivery: taken }],
  });
  await next();
  await flushPromises();
  expect(checkout()).toMatchObject({ ...address, scheduleHours: '' });
});

test('asks for another time slot if the order is refused because the reservation has expired', async () => {
  const { next, store } = open(
    Step.THREE,
    { ...newCard, isCardSent: true },
    { [ORDER]: refused, [CART]: [200, cartAt('45,90')], 'GET timeslots/book': refused },
  );
  const isExpired = () => isReservationExpired(store.getState().ScheduleReservationReducer);
  store.dispatch(setScheduleSelect(slot));
  expect(isExpired()).toBe(false);
  await next();
  await flushPromises();
  expect(isExpired()).toBe(true);
});

test('each step opens the next one, and the order shows its number and empties the cart', async () => {
  const { next, checkout, store, names } = open(
    Step.ONE,
    { ...address, ...newCard },
    {
      [SHIPPING]: [200, cartAt('51,85')],
      [PAYMENT]: [200, cartAt('51,85')],
      [ORDER]: [200, { order_id: '9', order_increment_id: '1009', payment_redirect: false }],
      [ORDERS]: [200, { orders: [] }],
      [CART]: [200, cartAt('51,85')],
      [RESERVATION]: [400, {}],
    },
  );
  await next();
  expect(checkout().checkoutStep).toBe(Step.TWO);
  await next();
  expect(checkout().checkoutStep).toBe(Step.THREE);
  // A double tap places one order.
  await Promise.all([next(), next()]);
  await flushPromises();
  expect(names().filter((name) => name === ORDER)).toHaveLength(1);
  expect(checkout()).toMatchObject({
    page: { is: 'result', order: { number: '1009', total: money('51,85') } },
    cardNumber: '',
  });
  expect(store.getState().OrdersReducer.incrementId).toBe('1009');
  expect(store.getState().CartReducer.cart).toBeNull();
});

test("doesn't select a delivery method that is no longer offered, even if its time slot is reserved", () => {
  const { store, checkout } = open(Step.ONE, {}, {});
  store.dispatch(getCartShippingSuccess({ delivery: { ...method, active: false }, pickup: method }));
  store.dispatch(setScheduleSelect(slot));
  store.dispatch(setScheduleState({ prop: 'shippingMethod', value: 'delivery' }));
  store.dispatch(loadCheckoutScreen());
  expect(checkout()).toMatchObject({ shippingMethod: 'pickup', scheduleHours: '' });
});

test('ends the reservation as soon as the order is made, without waiting for the list of orders', async () => {
  const responses: Changing = { [ORDER]: [200, { order_id: '9' }] };
  const given = { ...newCard, isCardSent: true, existingOrders: [] };
  const { next, hold, store } = open(Step.THREE, given, responses);
  store.dispatch(setIdInterval(setInterval(() => {}, 1000)));
  const respond = hold(ORDERS);
  await next();
  expect(store.getState().ScheduleReservationReducer.idInterval).toBeUndefined();
  respond();
  await flushPromises();
});

test('ignores a stale response with a reserved time slot after the order was made', async () => {
  const RESERVATION = 'GET timeslots/book';
  const responses: Changing = {
    [RESERVATION]: [200, { id: '5', timeslot_id: '1', timeleft: 600_000 }],
    [ORDER]: [200, { order_id: '9' }],
  };
  const { next, hold, store } = open(Step.THREE, { ...newCard, isCardSent: true }, responses);
  const respond = hold(RESERVATION);
  void store.dispatch(apiGetMyScheduleReservation());
  await next();
  respond();
  responses[RESERVATION] = [400, {}];
  await flushPromises();
  expect(store.getState().ScheduleReservationReducer.idInterval).toBeUndefined();
});

test("doesn't place an order if the price has changed since the customer saw it", async () => {
  const responses: Changing = { [CART]: [200, cartAt('48,90')], [ORDER]: [200, { order_id: '9' }] };
  const { next, checkout, names, store, dialogs } = open(Step.THREE, { ...newCard, isCardSent: true }, responses);
  await next();
  expect(dialogs()).toEqual([strings('checkout.priceChanged')]);
  expect(store.getState().CartReducer.cart?.grand_total).toBe(money('48,90'));
  expect(names()).not.toContain(ORDER);
  await next();
  expect(checkout().page).toMatchObject({ is: 'result', order: { total: money('48,90') } });
});

test.each<[string, string, Partial<CheckoutState>, string | undefined, object, boolean | undefined]>([
  ['a new card', '45,90', newCard, undefined, { card_id: '', number: '4111111111111111', exp_year: '30' }, undefined],
  [
    'a saved card instead of the typed one',
    '45,90',
    { ...newCard, cardSelected: '5' },
    'Guanche1',
    { card_id: '5', number: '', cvc: '' },
    true,
  ],
  [
    'no card if the customer pays at the bank',
    '300,00',
    newCard,
    undefined,
    { card_id: '', number: '', cvc: '' },
    undefined,
  ],
  [
    'no card if the customer pays more than a thousand euros at the bank',
    '1.250,00',
    {},
    undefined,
    { number: '' },
    undefined,
  ],
])('the payment contains %s', async (_, total, given, password, card, authReq) => {
  const { next, bodyOf, checkout } = open(Step.TWO, given, { [PAYMENT]: [200, cartAt(total)] }, total);
  await next(password);
  expect(checkout().checkoutStep).toBe(Step.THREE);
  expect(bodyOf(PAYMENT)?.paymentMethodRequest).toMatchObject({ payment_card: card });
  expect(bodyOf(PAYMENT)?.paymentMethodRequest?.auth_req).toBe(authReq);
});

test('returns to the payment step if a discount makes a card necessary', async () => {
  const { next, checkout, dialogs, names } = open(Step.THREE, {}, {}, '299,99');
  await next();
  expect(checkout().checkoutStep).toBe(Step.TWO);
  expect(dialogs()).toEqual([strings('checkout.error.selectCard')]);
  expect(names()).toEqual([]);
});

test("opens the bank's page for an order that is paid there", async () => {
  const response = {
    order_id: '9',
    order_increment_id: '1',
    payment_redirect: 1,
    payment_redirect_url: 'https://bank.test',
  };
  const { next, checkout, store } = open(Step.THREE, {}, { [ORDER]: [200, response] }, '300,00');
  await next();
  expect(checkout()).toMatchObject({ page: { is: 'bank' }, paymentRedirectUrl: 'https://bank.test' });
  expect(store.getState().CartReducer.cart).not.toBeNull();
});

const otherStore = { ...cartAt('1,00'), code: '-4', message: 'Another store' };

test('after selecting a shop of another store, declining selects the usual shop again, accepting changes the store', async () => {
  const { store, checkout, dialogs, names, bodyOf } = open(
    Step.ONE,
    { shippingMethod: 'pickup', shop: '101', scheduleHours: slot },
    {
      [SHIPPING]: [200, otherStore],
      'POST customer/deliveryzone': [200, { code: '0', message: 'tenerife' }],
      'GET cart/shipping': [200, { code: '0', cart_info: cartAt('47,00'), pickup: method }],
    },
  );
  store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'gran canaria' }));
  store.dispatch(setUserDataProps({ prop: 'postalCode', value: 'Velmarket Triana' }));
  void store.dispatch(chooseShop('201'));
  await flushPromises();
  expect(bodyOf(SHIPPING)).toMatchObject({ shippingMethodRequest: { new_address: { postcode: '' } } });
  expect(dialogs()).toEqual(['Another store']);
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

test('the form stays usable while a selected shop is being sent, and another shop can be selected', async () => {
  const { store, checkout, hold, names, dialogs } = open(
    Step.ONE,
    { shippingMethod: 'pickup', shop: '101' },
    { [SHIPPING]: [200, otherStore] },
  );
  const respond = hold(SHIPPING);
  void store.dispatch(chooseShop('201'));
  expect(checkout().isLoading).toBe(false);
  void store.dispatch(chooseShop('202'));
  respond();
  await flushPromises();
  expect(dialogs()).toEqual(['Another store']);
  expect(names().filter((name) => name === SHIPPING)).toHaveLength(2);
});
