import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { type Shipping, shippingMethods } from '@/checkout/checkout/checkout.rules';
import { type CheckoutState, getCartShippingSuccess, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { strings } from '@/ui/texts';
import { explainRefusedShipping } from './refusedShipping.actions';
import { chooseDeliveryMethod } from './shipping.actions';

const slot = { id: 1, date: '24/12/2030', start_time: '9:00', end_time: '12:00', available: true };
const method = { active: true, timeslots: [slot] };
const quote = { delivery: method, pickup: method, pickup_point: method, taquillas: method };
const taken = { ...method, timeslots: [{ ...slot, available: false }] };

const QUOTE = 'GET cart/shipping';
const unchanged = { [QUOTE]: [200, quote] } as const;

afterEach(() => jest.restoreAllMocks());

test.each<[string, Shipping, FakeResponses, gone: keyof CheckoutState | undefined, message: string]>([
  [
    'an address that another device has removed',
    'delivery',
    { ...unchanged, 'GET customer/addresses': [200, { addresses: [{ address_id: '8' }] }] },
    'addressSelected',
    strings('checkout.removed.address'),
  ],
  [
    'a shop that takes no orders any more',
    'pickup',
    { ...unchanged, 'GET shops': [200, { shops: [{ id: '7', name: 'Closed', can_order: false }] }] },
    'shop',
    strings('checkout.removed.place'),
  ],
  [
    'a locker that is gone',
    'taquillas',
    { ...unchanged, 'GET taquillas': [200, { taquillas: [] }] },
    'dataTaquillaSelect',
    strings('checkout.removed.place'),
  ],
  [
    'nothing if the pickup point still exists',
    'pickuppoint',
    { ...unchanged, 'GET points': [200, { pickup_points: [{ id: 7, name: 'Port' }] }] },
    undefined,
    '',
  ],
  [
    'a time slot that somebody else has taken',
    'delivery',
    { [QUOTE]: [200, { ...quote, delivery: taken }] },
    'scheduleHours',
    strings('checkout.removed.timeSlot'),
  ],
  [
    'the time slot of a delivery method that is gone',
    'pickup',
    { [QUOTE]: [200, { delivery: method }] },
    'scheduleHours',
    strings('checkout.removed.method'),
  ],
  ["nothing if the choices can't be fetched", 'delivery', {}, undefined, ''],
])('a refused shipping step deselects %s', async (_, name, responses, gone, message) => {
  const { store, dialogs } = createTestApp(responses, 'checkout');
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(getCartShippingSuccess(quote));
  for (const each of shippingMethods.filter((each) => each.method === name)) {
    store.dispatch(chooseDeliveryMethod(each));
    store.dispatch(setCheckoutState({ prop: each.destinationField, value: '7' }));
  }
  store.dispatch(setCheckoutState({ prop: 'scheduleHours', value: slot }));
  const { CheckoutReducer: before } = store.getState();
  expect(await store.dispatch(explainRefusedShipping())).toBe(message !== '');
  expect(dialogs()).toEqual(message ? [message] : []);
  const { CheckoutReducer: now } = store.getState();
  const fields = ['addressSelected', 'shop', 'pickupPointsSelect', 'dataTaquillaSelect', 'scheduleHours'] as const;
  expect(fields.filter((field) => now[field] !== before[field])).toEqual(gone ? [gone] : []);
});
