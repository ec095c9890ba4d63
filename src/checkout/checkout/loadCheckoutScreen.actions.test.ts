/*
 * Checks which checkout choices survive when the customer leaves for the cart and comes back.
 * `open` builds one store, goes through a first visit and fills in the form. A table row then
 * changes something in that same store, and a second `openCheckout` returns the state that is
 * compared with the row's expected fields.
 */
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { applyReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { stopCountdown } from '@/checkout/scheduleReservation/reservation.timer';
import { chooseDeliveryMethod, setPickupShop } from '@/checkout/shipping/shipping.actions';
import { shippingMethods } from './checkout.rules';
import { clearDataCheckout, getCartShippingSuccess, setCheckoutState } from './checkout.state';
import { loadCheckoutScreen } from './loadCheckoutScreen.actions';
import { setCheckoutPage } from './order.actions';

const slot = { id: 1, date: '03/01/2031', start_time: '9:00', end_time: '12:00', available: true };
/**
 * Picked by position, so reordering `shippingMethods` changes which methods the rows tap.
 */
const [home, , point] = shippingMethods;

function open() {
  const { store } = createTestApp({}, 'checkout');
  const { dispatch, getState } = store;
  const setUsualShop = (value: string) => dispatch(setUserExtraInfoState({ prop: 'defaultPickupShop', value }));
  const openCheckout = () => {
    dispatch(clearDataCheckout());
    // Has to come before `loadCheckoutScreen`, which selects a tapped method again only if its
    // quote is active.
    dispatch(
      getCartShippingSuccess({
        delivery: { active: true },
        pickup: { active: true, timeslots: [slot] },
        pickup_point: { active: true },
      }),
    );
    dispatch(loadCheckoutScreen());
    // Read without waiting for the fetches that `loadCheckoutScreen` starts, so the rows cover
    // what it selects synchronously.
    return getState().CheckoutReducer;
  };
  dispatch(setUserAccessToken('token'));
  setUsualShop('101');
  // The `timeslot_id` of 1 and the date match `slot`, which lets the first row expect `slot` in
  // `scheduleHours`.
  dispatch(applyReservation({ id: '9', timeslot_id: 1, booked_for: slot.date, timeleft: 1e6 }));
  openCheckout();
  // Differs from the usual shop on purpose. On return, usual shop 101 equals the remembered 101,
  // so 102 stays; with 103 the two differ and `preselectDelivery` replaces 102.
  dispatch(setPickupShop('102'));
  dispatch(setCheckoutState({ prop: 'comments', value: 'Ring twice' }));
  dispatch(setCheckoutState({ prop: 'addressSelected', value: '0' }));
  dispatch(setCheckoutState({ prop: 'address', value: 'Triana' }));
  return { dispatch, openCheckout, setUsualShop, stop: () => dispatch(stopCountdown()) };
}

const typed = { comments: 'Ring twice', addressSelected: '0', address: 'Triana' };
const cleared = { comments: '', addressSelected: '', address: '' };
const order = { customerId: '', is: 'made', id: '', number: '', total: '', sentAt: 1, waitingSince: 1 } as const;

test.each<[string, (app: ReturnType<typeof open>) => void, object]>([
  ['what was typed and selected', () => {}, { ...typed, shippingMethod: 'pickup', scheduleHours: slot, shop: '102' }],
  [
    'a delivery method that was tapped after another one was reserved',
    ({ dispatch }) => dispatch(chooseDeliveryMethod(point)),
    { shippingMethod: 'pickuppoint', scheduleHours: '' },
  ],
  ['no shop if the customer has a new usual one', ({ setUsualShop }) => setUsualShop('103'), { ...typed, shop: '103' }],
  [
    'the typed address, but not its postal code if the store delivers to one only',
    ({ dispatch }) => {
      dispatch(setCheckoutState({ prop: 'postalCode', value: '35100' }));
      dispatch(setAppState({ prop: 'corrivelaPostcode', value: '35999' }));
      dispatch(setUserDataProps({ prop: 'postalCode', value: '35999' }));
      // Only this value may end up in the form: 35002 replaces the typed 35100, and the 35999 set
      // above must not appear.
      dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: '35002' }));
    },
    { ...typed, postalCode: '35002' },
  ],
  [
    'nothing after an order',
    ({ dispatch }) => {
      // The row expects `pickup` afterwards, so it also proves that this tap is forgotten along
      // with the form.
      dispatch(chooseDeliveryMethod(home));
      dispatch(setCheckoutPage({ is: 'result', order }));
    },
    { ...cleared, shippingMethod: 'pickup', shop: '101' },
  ],
  ['nothing after a logout', ({ dispatch }) => dispatch(setUserLogout()), { ...cleared, shop: '101' }],
])('after a detour to the cart, the checkout keeps %s', (_, change, kept) => {
  const app = open();
  change(app);
  // Compares only the fields a row lists; the tapped method's row, for instance, says nothing
  // about the comments.
  expect(app.openCheckout()).toMatchObject(kept);
  app.stop();
  jest.restoreAllMocks();
});
