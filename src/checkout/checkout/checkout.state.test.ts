import { CheckoutReducer, clearDataCheckout, getCartShippingSuccess, setCheckoutState } from './checkout.state';

const { reducer, initial } = CheckoutReducer;
const offered = { active: true };
const ended = { active: false };

test.each([
  ['the first method offered', {}, { delivery: ended, pickup: offered, taquillas: offered }, 'pickup'],
  [
    'the ticked one while it is offered',
    { checkBoxTaquillas: true },
    { pickup: offered, taquillas: offered },
    'taquillas',
  ],
  [
    'another when the ticked one ended',
    { checkBoxHomeDelivery: true },
    { delivery: ended, pickup_point: offered },
    'pickuppoint',
  ],
  ['none', { checkBoxStorePickup: true }, { pickup: ended }, ''],
])('a quote chooses %s', (_, ticked, quote, method) => {
  const state = reducer({ ...initial, ...ticked }, getCartShippingSuccess(quote));
  const { checkBoxHomeDelivery, checkBoxStorePickup, checkBoxStorePickupPoints, checkBoxTaquillas } = state;
  expect(state.shippingMethod).toBe(method);
  expect([checkBoxHomeDelivery, checkBoxStorePickup, checkBoxStorePickupPoints, checkBoxTaquillas]).toEqual(
    ['delivery', 'pickup', 'pickuppoint', 'taquillas'].map((each) => each === method),
  );
});

test('a new checkout keeps the rewards and the lockers that were loaded before', () => {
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
