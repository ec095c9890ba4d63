/*
 * Exercises the shipping step together with the checkout banner against a real store and a fake
 * backend. Tests call open to fill the store, adjust the state if needed, and then call
 * renderStep, so that the first render already sees the prepared state. They act through visible
 * texts and roles and check both the screen and CheckoutReducer. Dispatches after rendering are
 * wrapped in act, so that React applies the updates before the next expectation.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setUserDataProps } from '@/account/session/user.state';
import { type Address, getAddressesSuccess } from '@/account/addresses/addresses.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { type Cart, setCartInfo } from '@/catalog/cart/cart.state';
import { setAppState } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { getShopSuccess } from '@/instore/shops/shop.state';
import type { SelectorParams } from '@/ui/forms/LightBoxSelector';
import { strings } from '@/ui/texts';
import { CheckoutHeaderBanner } from '../checkout/CheckoutHeaderBanner';
import { refetchQuote } from '../checkout/cartShipping.actions';
import { getCartShippingSuccess, setCheckoutState } from '../checkout/checkout.state';
import type { TimeSlot } from '../scheduleReservation/scheduleReservation.state';
import { ShippingStep } from './ShippingStep';

/**
 * Derives the times from the id: '12' gives 12:00 and 12:59, shown as '12:00 - 12:59'. The date
 * makes the day appear as '13', which is the text that the tests press. Values in more override
 * the defaults.
 */
const slot = (id: string, more: Partial<TimeSlot> = {}): TimeSlot => ({
  id,
  date: '13/05/2030',
  start_time: `${id}:00`,
  end_time: `${id}:59`,
  available: true,
  ...more,
});
const method = (title: string, timeslots: TimeSlot[]) => ({
  active: true,
  carrier_title: title,
  price: '3,50 €',
  cost: '3,50 €',
  timeslots,
});
/**
 * The slot at 12 has its own price, 1,00 €, against 3,50 € for the method. Each slot of the pickup
 * point method belongs to a different point, so choosing a point changes which slots are valid.
 */
const quote = {
  delivery: method('Home', [slot('9'), slot('12', { special_price: '1,00 €' })]),
  pickup_point: method('Point', [slot('10', { pickup_point: '81' }), slot('16', { pickup_point: '82' })]),
};

const choose = (text: string) => fireEvent.press(screen.getByText(text));

/**
 * Fills in the quote and the pickup points but doesn't render, which leaves room for a test to
 * change the state first.
 */
function open(responses: FakeResponses = {}) {
  const app = createTestApp(responses, 'checkout');
  const { dispatch, getState } = app.store;
  dispatch(getCartShippingSuccess(quote));
  dispatch(
    setCheckoutState({
      prop: 'pickupPointsShops',
      value: [
        { id: '81', name: 'North' },
        { id: '82', name: 'South' },
      ],
    }),
  );
  const renderStep = () =>
    renderWithStore(
      app.store,
      <>
        <CheckoutHeaderBanner />
        <ShippingStep />
      </>,
    );
  // A function rather than a value, because the state must be read anew after each action.
  return { ...app, renderStep, checkout: () => getState().CheckoutReducer };
}

// Undoes the spies, so that one test's mocks don't reach the next.
afterEach(() => jest.restoreAllMocks());

test('the banner shows the price of the selected time slot, and none once it is deselected', () => {
  const { renderStep, checkout } = open();
  renderStep();
  // Home's slots are already on screen after rendering, so the test needn't press the method
  // first.
  choose('13');
  choose('12:00 - 12:59');
  expect(screen.getByText('Selected Home 1,00 €')).toBeTruthy();
  // Pressing the method that is already chosen clears the day and the hour but keeps
  // shippingMethod at 'delivery'. The banner then shows no price, not even the method's 3,50 €.
  fireEvent.press(screen.getByRole('radio', { name: /Home/ }));
  expect(screen.getByText(/^Selected Home\s*$/)).toBeTruthy();
  expect(checkout()).toMatchObject({ scheduleDays: '', scheduleHours: '', shippingMethod: 'delivery' });
});

test("a selected time slot stays visible if the day's first one is taken", () => {
  const { store, renderStep } = open();
  renderStep();
  choose('13');
  choose('12:00 - 12:59');
  const [, second] = quote.delivery.timeslots;
  // The new quote lacks the slot at 9, so the day now starts with the slot at 12. The fallback to
  // [] satisfies the type check for a missing second slot.
  act(() => void store.dispatch(getCartShippingSuccess({ delivery: method('Home', second ? [second] : []) })));
  expect(screen.getByRole('radio', { name: /^12:00/ })).toBeChecked();
});

test('a time slot stays selected only with the pickup point that offers it', () => {
  const { renderStep, checkout, opened } = open();
  renderStep();
  // Opens the picker, takes the parameters of the last opened route, and calls its callback by
  // hand in place of a tap in the list.
  const choosePoint = (id: string) => {
    fireEvent.press(screen.getByRole('button', { name: /^Pick-up point/ }));
    const params = opened.at(-1)?.[1] as SelectorParams | undefined;
    act(() => params?.callBackSuccess?.(id));
  };
  fireEvent.press(screen.getByRole('radio', { name: /Point/ }));
  choose('13');
  choose('16:00 - 16:59');
  // The slot at 16 belongs to point '82', so choosing that point keeps it. Point '81' then clears
  // both the day and the hour, and the slot is no longer offered.
  choosePoint('82');
  expect(checkout().scheduleHours).toMatchObject({ id: '16' });
  choosePoint('81');
  expect(checkout()).toMatchObject({ scheduleDays: '', scheduleHours: '', pickupPointsSelect: '81' });
  choose('13');
  expect(screen.queryByText('16:00 - 16:59')).toBeNull();
});

test('loads the pickup points if they are offered after the checkout has opened', async () => {
  const { store, renderStep } = open({ 'GET points': [200, { pickup_points: [{ id: '81', name: 'North' }] }] });
  // Replaces the points that open stored with the value that means not loaded.
  store.dispatch(setCheckoutState({ prop: 'pickupPointsShops', value: '' }));
  renderStep();
  fireEvent.press(screen.getByRole('radio', { name: /Point/ }));
  // Checked before the response arrives: the load must start with the first render, or the retry
  // button would show for a moment.
  expect(screen.queryByText(strings('button.retry'))).toBeNull();
  await act(flushPromises);
  expect(screen.getByRole('button', { name: /^Pick-up point/ })).toBeTruthy();
});

test("the restricted delivery mode only delivers to the customer's own postal code", () => {
  const { store, renderStep, checkout } = open();
  const address = { address_id: '1', street: 'Far', postcode: '38001' } as Address;
  // The app's code and the customer's postalCode are both 35999, yet the code that counts is 35002
  // from the extra info. So 'Far' with 38001 is hidden, 'Near' is shown, and a new address gets
  // 35002 in a locked field.
  store.dispatch(setAppState({ prop: 'corrivelaPostcode', value: '35999' }));
  store.dispatch(setUserDataProps({ prop: 'postalCode', value: '35999' }));
  store.dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: '35002' }));
  store.dispatch(
    getAddressesSuccess({ addresses: [address, { ...address, address_id: '2', street: 'Near', postcode: '35002' }] }),
  );
  renderStep();
  expect(screen.queryByText('Far')).toBeNull();
  expect(screen.getByText('Near')).toBeTruthy();
  choose('New address');
  expect(checkout().postalCode).toBe('35002');
  expect(screen.getByDisplayValue('35002').props.editable).toBe(false);
});

test("a new address keeps the province's id as a number if the backend sent a number", () => {
  const { store, renderStep, checkout } = open();
  store.dispatch(setAppState({ prop: 'availableRegions', value: [{ region_id: 35, region_label: 'Las Palmas' }] }));
  renderStep();
  choose('New address');
  // The list has one region, and position 1 selects it, so position 0 is not a region.
  fireEvent(screen.getByLabelText(/^Province/), 'select', { nativeEvent: { position: 1 } });
  // toBe is strict, so the string '35' would fail.
  expect(checkout().province).toBe(35);
});

const milk = { item_id: '1', product_id: '1', name: 'Milk', qty: '1' };
const cart = (subtotal: string): Cart => ({ items: [milk], subtotal });

// Covers both ways to notice a changed cart: while the step is mounted, and when it mounts again
// after the change.
test.each(['this step', 'another step'])('products added during %s refetch the delivery prices', async (step) => {
  // The slots are kept, including the one with its own price of 1,00 €, so the test can prove that
  // free delivery hides that price too.
  const free = { ...quote.delivery, price: '0,00 €', vemitos_free: true };
  const responses: Record<string, [number, object]> = {
    'GET cart/shipping': [200, { ...quote, cart_info: cart('20,00 €') }],
    'GET cart/dontforget': [200, { products: [{ product_id: '2', name: 'Bread' }] }],
  };
  const { store, renderStep, names } = open(responses);
  await store.dispatch(refetchQuote());
  const { unmount } = renderStep();
  choose('13');
  choose('12:00 - 12:59');
  expect(names()).toHaveLength(1);
  // Changes the object that the fake backend was given, so the next request gets the new prices.
  responses['GET cart/shipping'] = [200, { delivery: free, cart_info: cart('90,00 €') }];
  // Unmounts before the cart changes, so the step can't see the change as it happens and must find
  // it on its next mount.
  if (step === 'another step') unmount();
  act(() => void store.dispatch(setCartInfo(cart('90,00 €'))));
  if (step === 'another step') renderStep();
  await act(flushPromises);
  expect(screen.getByText('Selected Home 0,00 €')).toBeTruthy();
  expect(screen.queryByText('1,00 €')).toBeNull();
  expect(screen.getByText('Bread')).toBeTruthy();
});

// Shop '7' lacks can_order and shop '8' has it. With '7' stored as the shop, the picker doesn't
// find it among the pickup shops and resets the value to 0.
test('deselects the usual shop if it takes no orders', () => {
  const { store, renderStep, checkout } = open();
  const shop = { name: 'Far', island_id: 1 };
  store.dispatch(getCartShippingSuccess({ pickup: quote.delivery }));
  store.dispatch(setCheckoutState({ prop: 'shop', value: '7' }));
  store.dispatch(
    getShopSuccess([
      { ...shop, id: '7' },
      { ...shop, id: '8', can_order: true },
    ]),
  );
  renderStep();
  expect(checkout().shop).toBe(0);
});
