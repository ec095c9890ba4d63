/*
 * Opens a checkout with one reserved time slot, lets the fake backend answer with another
 * reservation, and checks what the checkout then selects, which step it is on and which message
 * appears. `openCheckout` stores a reservation for `third`, loads the quote and then the checkout
 * screen. It hands back the `responses` object, so a test can change an answer afterwards as if
 * another device had acted. The tests run on real timers, so each one ends with `stop` to clear
 * the countdown.
 */
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, type FakeResponses, createTestApp } from '@/api/backend.fake';
import { apiGetCartShipping } from '@/checkout/checkout/cartShipping.actions';
import { Step } from '@/checkout/checkout/checkout.rules';
import { agreeToCart, setCheckoutStep } from '@/checkout/checkout/checkout.state';
import { loadCheckoutScreen } from '@/checkout/checkout/loadCheckoutScreen.actions';
import { chooseTimeSlot } from '@/checkout/shipping/shipping.actions';
import { checkOrderUnchanged } from '@/checkout/summary/price.actions';
import { strings } from '@/ui/texts';
import { refreshReservation } from './reservedDelivery.actions';
import { applyReservation } from './scheduleReservation.actions';
import { stopCountdown } from './reservation.timer';

const RESERVATION = 'GET timeslots/book';

const slot = (id: number, date = '03/01/2031') => ({
  id,
  date,
  start_time: '9:00',
  end_time: '12:00',
  available: true,
});
const [third, fifth, free] = [slot(1), slot(2, '05/01/2031'), slot(3)];
/**
 * A booking refers to its slot by `timeslot_id` and `booked_for`, the pair that
 * `matchesReservedSlot` compares. The 1e6 ms left are 16 min 40 s, so the countdown doesn't end
 * during a test.
 */
const bookingOf = ({ id, date }: typeof third) => ({ id: `9${id}`, timeslot_id: id, booked_for: date, timeleft: 1e6 });
/**
 * `fifth` is offered for pickup only, so following a reservation for it has to change the delivery
 * method as well.
 */
const quote = {
  delivery: { active: true, carrier_title: 'Home', timeslots: [third, free] },
  pickup: { active: true, carrier_title: 'Shop', timeslots: [fifth] },
};
/**
 * The hours come from the offered slot. If it weren't found, the message would contain only the
 * booking date, 05/01/2031.
 */
const movedTo = strings('scheduleReservation.movedTo', { slot: '05/01/2031, 9:00 - 12:00' });

type Changing = { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] };

/** Opens the checkout of a customer who has reserved the third, while another device reserves something else. */
async function openCheckout(reserved?: FakeResponse) {
  const responses: Changing = { 'GET cart/shipping': [200, quote], ...(reserved && { [RESERVATION]: reserved }) };
  const app = createTestApp(responses, 'checkout');
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(applyReservation(bookingOf(third)));
  await dispatch(apiGetCartShipping());
  dispatch(loadCheckoutScreen());
  return {
    ...app,
    dispatch,
    responses,
    checkout: () => getState().CheckoutReducer,
    stop: () => dispatch(stopCountdown()),
  };
}

afterEach(() => jest.restoreAllMocks());

test.each<[string, FakeResponse | undefined, object]>([
  ['the one that is reserved now', [200, bookingOf(fifth)], { shippingMethod: 'pickup', scheduleHours: fifth }],
  ['none if the reservation was used', [400, {}], { shippingMethod: 'delivery', scheduleHours: '' }],
  ["none if the reservation can't be fetched", undefined, { shippingMethod: 'delivery', scheduleHours: '' }],
])('the checkout selects %s', async (_, response, selected) => {
  const { checkout, stop } = await openCheckout(response);
  expect(checkout()).toMatchObject(selected);
  stop();
});

// The third value is a slot that the customer picks by hand. On the first step, `free` isn't the
// reserved slot, so `refreshReservation` keeps it and shows nothing. On another step, the slot
// counts as reserved without that comparison.
test.each<[string, Step, typeof third | undefined, object]>([
  ['follows the reservation', Step.ONE, undefined, { shippingMethod: 'pickup', scheduleHours: fifth }],
  ['keeps what the customer has selected since', Step.ONE, free, { shippingMethod: 'delivery', scheduleHours: free }],
  ['returns from the summary', Step.THREE, undefined, { checkoutStep: Step.ONE, scheduleHours: fifth }],
])(
  'when the app returns after another device has reserved another time slot, it %s',
  async (_, step, own, selected) => {
    const { dispatch, responses, checkout, dialogs, stop } = await openCheckout([200, bookingOf(third)]);
    dispatch(setCheckoutStep(step));
    if (own) dispatch(chooseTimeSlot(own));
    responses[RESERVATION] = [200, bookingOf(fifth)];
    await dispatch(refreshReservation());
    expect(checkout()).toMatchObject(selected);
    expect(dialogs()).toEqual(own ? [] : [movedTo]);
    stop();
  },
);

const items = [{ item_id: '1', product_id: '1', name: 'Milk', qty: '1' }];
const cart = { items, grand_total: '9,00 €' };

// A 400 means that nothing is reserved, and the order goes ahead. A 500 leaves the reservation
// unknown: the order stops, but the customer stays on the summary.
test.each<[string, FakeResponses, isSame: boolean, Step, string[]]>([
  ['is placed with the same time slot', {}, true, Step.THREE, []],
  [
    "isn't placed if another device has moved it",
    { [RESERVATION]: [200, bookingOf(fifth)] },
    false,
    Step.ONE,
    [movedTo],
  ],
  ['is left to the backend without a reservation', { [RESERVATION]: [400, {}] }, true, Step.THREE, []],
  ["isn't placed if that is unknown", { [RESERVATION]: [500] }, false, Step.THREE, [strings('error.server500')]],
])('an order %s', async (_, given, isSame, step, dialogs) => {
  const app = await openCheckout([200, bookingOf(third)]);
  app.responses['GET cart'] = [200, cart];
  // The customer agrees to the same cart that the backend returns, so only the reservation makes
  // the outcomes differ.
  app.dispatch(agreeToCart(cart));
  app.dispatch(setCheckoutStep(Step.THREE));
  Object.assign(app.responses, given);
  expect(await app.dispatch(checkOrderUnchanged(app.store.getState()))).toBe(isSame);
  expect([app.checkout().checkoutStep, app.dialogs()]).toEqual([step, dialogs]);
  app.stop();
});
