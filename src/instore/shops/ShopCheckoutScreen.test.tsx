/*
 * Tests how the customer picks a shop on the checkout's map. The map is a stub whose props the
 * helpers read and call: `tap` presses a marker, and `lookAround` reports a move as the real map
 * would. `open` fills the store before it renders the screen, because the shops, the sale and the
 * consent to use the location decide what appears.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { getPosition } from '@/platform/location';
import type { MapProps } from '@/platform/maps';
import { ShopCheckoutScreen } from './ShopCheckoutScreen';
import { type Shop, getShopSuccess } from './shop.state';

jest.mock('@/platform/location', () => ({ getPosition: jest.fn() }));
// A plain string acts as a host component, so the props that the screen passes can be read from
// the rendered tree.
jest.mock('@/platform/maps', () => ({ MapView: 'MapView' }));

const place = { latitude: '28.1', longitude: '-15.4' };
/**
 * Triana and Telde are offered normally, and the third shop only in the sale. The last two never
 * get a marker: one takes no orders, and the other has the coordinates 0, 0.
 */
const shops: Shop[] = [
  { id: '1', name: 'Triana', ...place, can_order: true },
  { id: '2', name: 'Telde', latitude: '28', longitude: '-15.5', can_order: true },
  { id: '3', name: 'Of the sale', ...place, can_order: true, is_black_friday: true },
  { id: '4', name: 'Without orders', ...place },
  { id: '5', name: 'Without a place', latitude: '0', longitude: '0', can_order: true },
];

/**
 * Must be called again after a change, since it returns the props of the latest render.
 */
const map = () => screen.UNSAFE_getByType('MapView' as never).props as MapProps;

function tap(name: string) {
  const { markers } = map();
  act(() => markers.find((marker) => marker.name === name)?.onPress?.());
}

const lookAround = () => act(() => map().onMove?.({ ...map().region, latitude: 29 }));

/**
 * The checkout starts with shop '9', which isn't among `shops`, so a test can tell a new selection
 * from the old one.
 */
async function open({ isSale = false, knowsCustomer = true } = {}) {
  const app = createTestApp({}, 'shopCheckout');
  const { dispatch, getState } = app.store;
  dispatch(getShopSuccess(shops));
  dispatch(setAppState({ prop: 'blackFridayStore', value: isSale }));
  dispatch(setUserExtraInfoState({ prop: 'acceptLocation', value: knowsCustomer }));
  dispatch(setCheckoutState({ prop: 'shop', value: '9' }));
  renderWithStore(app.store, <ShopCheckoutScreen />);
  await act(flushPromises);
  return { ...app, checkout: () => getState().CheckoutReducer };
}

// Unless a test says otherwise, no position is found. The reset also clears earlier calls, which
// the test for consent relies on.
beforeEach(() => jest.mocked(getPosition).mockReset().mockRejectedValue(new Error('No position')));
afterEach(() => jest.restoreAllMocks());

test.each([
  [false, ['Triana', 'Telde']],
  [true, ['Of the sale']],
])('the map shows the shops that the checkout offers (in the sale: %s)', async (isSale, names) => {
  await open({ isSale });
  const { markers } = map();
  expect(markers.map(({ name }) => name)).toEqual(names);
});

test('selects the last tapped shop, and keeps the time slot, which all shops share', async () => {
  const { store, dialogs, pop, sent, checkout } = await open();
  const slot = { id: '1', date: '24/12/2030', start_time: '9:00', end_time: '12:00', available: true };
  store.dispatch(setCheckoutState({ prop: 'scheduleHours', value: slot }));
  const before = checkout();
  tap('Triana');
  tap('Telde');
  // The same object as before: tapping markers doesn't touch the checkout. Only the button stores
  // the shop, here '2' for Telde, and leaves the slot as it was.
  expect(checkout()).toBe(before);
  fireEvent.press(screen.getByRole('button', { name: 'Select a shop' }));
  expect(checkout()).toEqual({ ...before, shop: '2' });
  expect([dialogs(), pop.mock.calls.length, sent]).toEqual([['Custumer updated'], 1, []]);
});

test('keeps the zoom if the customer has zoomed in further', async () => {
  await open();
  tap('Triana');
  const near = { latitude: 28.1, longitude: -15.4, latitudeDelta: 0.5, longitudeDelta: 0.5 };
  expect(map().region).toEqual(near);
  act(() => map().onMove?.({ ...near, latitude: 29, latitudeDelta: 0.2 }));
  tap('Triana');
  // The tap centres the map on Triana again, but keeps the closer latitude span of 0.2 instead of
  // going back to 0.5.
  expect(map().region).toEqual({ ...near, latitudeDelta: 0.2 });
});

test('moves the map to the customer, unless the customer has moved the map or selected a shop', async () => {
  const position = { latitude: 28.5, longitude: -16.3 };
  const waiting: ((found: typeof position) => void)[] = [];
  // Keeps the promise open, so that the customer can act before the position arrives.
  jest.mocked(getPosition).mockImplementation(() => new Promise((resolve) => void waiting.push(resolve)));
  // The late position wins only in the first case. A tap keeps the map at Triana's 28.1, and a
  // move keeps it at 29.
  for (const [turnAway, latitude] of [
    [() => {}, 28.5],
    [() => tap('Triana'), 28.1],
    [lookAround, 29],
  ] as const) {
    await open();
    turnAway();
    waiting.shift()?.(position);
    await act(flushPromises);
    expect(map().region.latitude).toBe(latitude);
    screen.unmount();
  }
});

test("asks for consent before the phone's permission dialog", async () => {
  const { opened } = await open({ knowsCustomer: false });
  expect(getPosition).not.toHaveBeenCalled();
  // The defaults let the next check fail with a clear difference if no scene was opened.
  const [[scene, question] = []] = opened;
  expect([scene, question]).toEqual(['lightBoxRGPD', expect.objectContaining({ typeRGPD: 'location' })]);
  act(() => (question as { callbackSuccess: () => void }).callbackSuccess());
  await act(flushPromises);
  expect(getPosition).toHaveBeenCalled();
  // `getPosition` still fails here, so consent alone is enough to show the customer on the map.
  expect(map().showsCustomer).toBe(true);
});
