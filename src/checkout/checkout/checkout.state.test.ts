import { CheckoutReducer, clearDataCheckout, getCartShippingSuccess, setCheckoutState } from './checkout.state';

const { reducer, initial } = CheckoutReducer;
const offered = { active: true };
const ended = { active: false };

test.each([
  ['the first method offered', {}, { delivery: ended, pickup: offered, taquillas: offered }, 'pickup'],
  [
    'the selected one if it is still offered',
    { checkBoxTaquillas: true },
    { pickup: offered, taquillas: offered },
    'taquillas',
  ],
  [
    'another one if the selected one is no longer offered',
    { checkBoxHomeDelivery: true },
    { delivery: ended, pickup_point: offered },
    'pickuppoint',
  ],
  ['none', { checkBoxStorePickup: true }, { pickup: ended }, ''],
])('if the offered delivery methods change, the checkout selects %s', (_, selected, quote, method) => {
  const state = reducer({ ...initial, ...selected }, getCartShippingSuccess(quote));
  const { checkBoxHomeDelivery, checkBoxStorePickup, checkBoxStorePickupPoints, checkBoxTaquillas } = state;
  expect(state.shippingMethod).toBe(method);
  expect([checkBoxHomeDelivery, checkBoxStorePickup, checkBoxStorePickupPoints, checkBoxTaquillas]).toEqual(
    ['delivery', 'pickup', 'pickuppoint', 'taquillas'].map((each) => each === method),
  );
});

test('a new checkout keeps the rewards and lockers that were already loaded', () => {
  const rewards = [{ id: 1, name: 'Bag', type: '0' as const }];
  const dataTaquilla = [{ id: '1', name: 'Harbour' }];
  const state = [
    setCheckoutState({ prop: 'dataTaquilla', value: dataTaquilla }),
    setCheckoutState({ prop: 'rewards', value: rewards }),
    setCheckoutState({ prop: 'totalVemitosUpdated', value: 200 }),
    setCheckoutState({ prop: 'cardNumber', value: '4111' }),
    clearDataCheckout(),
  ].reduce(reducer, initial);
  expect(state).toEqual({ ...initial, dataTaquilla, rewards, totalVemitosUpdated: 200, visit: 1 });
});
