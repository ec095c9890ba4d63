/*
 * Runs the shop list against a fake backend and a mocked position, in both of its modes: choosing
 * the current shop, and choosing a shop to see how crowded it is. Each test fills the store
 * through open, lets pending promises finish with flushPromises, and then checks the listed names,
 * dialogs, requests or opened scenes. The order of the names matters, since it shows whether the
 * list was sorted by distance.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { announceToScreenReader } from '@/platform/announce';
import { getPosition } from '@/platform/location';
import type { ShopMapDetailParams } from '../scenes';
import { ShopMapDetailScreen } from './ShopMapDetailScreen';
import { type Shop, getShopSuccess, setShopState } from './shop.state';
import { filterShop } from './shopSearch.actions';

jest.mock('@/platform/announce', () => ({ announceToScreenReader: jest.fn() }));
jest.mock('@/platform/location', () => ({ getPosition: jest.fn() }));

const both = { w540_enabled: true, has_affluence_info: true };
/**
 * All shops share a latitude, so their order by distance follows from the longitude. From -16.1,
 * Near is 0.1 degrees away, Only full 0.9 and Far 1.1. The store order differs from this, which
 * makes sorting visible.
 */
const shops: Shop[] = [
  { id: '1', name: 'Far', island_id: 1, latitude: '28', longitude: '-15', offline_store_code: '4101', ...both },
  { id: '2', name: 'Near', island_id: 1, latitude: '28', longitude: '-16', ...both },
  { id: '3', name: 'Only full', island_id: 1, latitude: '28', longitude: '-17', has_affluence_info: true },
  { id: '4', name: 'Only services', island_id: 2, latitude: '28', longitude: '-17', w540_enabled: true },
];
const here = { latitude: 28, longitude: -16.1 };

const saved: FakeResponses = { 'PUT customer/extrainfo': [200, { code: '0' }] };

/**
 * Fills the store before rendering. filterShop has to run here because the list for the current
 * shop doesn't search by itself; it shows what the store already holds.
 */
function open(params: ShopMapDetailParams, { knowsCustomer = true, responses = saved, known = shops } = {}) {
  const app = createTestApp(responses, 'shopMapDetail');
  const { dispatch } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(getShopSuccess(known));
  dispatch(setUserExtraInfoState({ prop: 'acceptLocation', value: knowsCustomer }));
  dispatch(setShopState({ prop: 'idIslandSelect', value: 1 }));
  dispatch(filterShop({ inStoreOnly: true }));
  renderWithStore(app.store, <ShopMapDetailScreen {...params} />);
  return app;
}

/**
 * Names of the listed shops from top to bottom. The pattern matches the four names above and skips
 * other texts, such as the heading.
 */
const listed = () => screen.queryAllByText(/^(Far|Near|Only \w+)$/).map(({ props }) => props.children as string);

// Locating succeeds unless a test says otherwise. The reset also clears earlier calls, which the
// check that getPosition wasn't called depends on.
beforeEach(() => jest.mocked(getPosition).mockReset().mockResolvedValue(here));
afterEach(() => jest.restoreAllMocks());

test("fetches the shops again if they couldn't be loaded before", async () => {
  // Starts empty, so the first load fails. The answer is added to this same object later, before
  // the tap on Retry.
  const responses: Record<string, [number, object]> = {};
  open({ isFastPass: true }, { responses, known: [] });
  await act(flushPromises);
  responses['GET shops'] = [200, { shops }];
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  await act(flushPromises);
  expect(listed()).toEqual(['Near', 'Only full', 'Far']);
});

test("shows an error if the account can't save the chosen shop", async () => {
  // With no answer for the request that saves the shop, the tap has to end in a dialog.
  const { dialogs } = open({}, { responses: {} });
  fireEvent.press(screen.getByRole('button', { name: 'Far' }));
  await act(flushPromises);
  expect(dialogs()).toEqual([expect.stringContaining('Internet connection')]);
});

test('saves the chosen shop on the device and in the account', async () => {
  const { store, sent } = open({});
  // No distance sorting here: the names keep the order of the store. Only full is missing because
  // it lacks w540_enabled.
  expect(listed()).toEqual(['Far', 'Near', 'Only services']);
  await act(flushPromises);
  expect(announceToScreenReader).toHaveBeenCalledWith('3 stores found');
  fireEvent.press(screen.getByRole('button', { name: 'Far' }));
  await act(flushPromises);
  expect(store.getState().ShopHomeReducer.shop?.id).toBe('1');
  // The account gets the offline_store_code of Far, 4101, while the device keeps the shop with id
  // 1.
  expect(sent.map(({ body }) => body)).toMatchObject([{ customerInfo: { w540_store_code: '4101' } }]);
});

test.each([
  ['near the customer', { isCurrentPosition: true }, [], ['Near', 'Far']],
  ['on an island', { isCurrentPosition: false }, ['Far', 'Near', 'Only full'], ['Near', 'Only full', 'Far']],
])('lists shops %s, sorted by distance once the position is known', async (_, where, before, after) => {
  // Holds the position back until the test releases it. The promise is created once, so there is
  // one resolver, and each call of getPosition gets that same promise.
  const waiting: ((position: typeof here) => void)[] = [];
  jest.mocked(getPosition).mockReturnValue(new Promise((resolve) => void waiting.push(resolve)));
  const { opened } = open({ isFastPass: true, ...where });
  await act(flushPromises);
  // A nearby search lists nothing while it waits, but an island search already shows its shops
  // unsorted.
  expect(listed()).toEqual(before);
  waiting[0]?.(here);
  await act(flushPromises);
  expect(listed()).toEqual(after);
  fireEvent.press(screen.getByRole('button', { name: 'Near' }));
  expect(opened).toEqual([
    ['fastPassAffluence', expect.objectContaining({ otherShop: shops[1], loadOtherShop: true })],
  ]);
});

test("shows an error if the phone can't be located, but not after the screen has closed", async () => {
  jest.mocked(getPosition).mockRejectedValue(new Error('No position'));
  const { dialogs } = open({ isFastPass: true, isCurrentPosition: true });
  await act(flushPromises);
  expect(dialogs()).toEqual([expect.stringContaining('geolocate')]);
  // The nearby shops are still listed after the failure, in the order of the store.
  expect(listed()).toEqual(['Far', 'Near']);
  open({ isFastPass: true, isCurrentPosition: true });
  // Closes the screen before the rejection is handled, so the count below stays at the one dialog
  // from the first part.
  screen.unmount();
  await act(flushPromises);
  expect(dialogs()).toHaveLength(1);
});

test.each([
  [true, ['lightBoxRGPD']],
  [false, []],
])('asks for consent to be located only if the customer searches nearby (%s)', async (isCurrentPosition, scenes) => {
  // Without consent, a nearby search opens the consent scene and an island search opens nothing.
  // Neither may ask for the position.
  const { opened } = open({ isFastPass: true, isCurrentPosition }, { knowsCustomer: false });
  await act(flushPromises);
  expect(opened.map(([scene]) => scene)).toEqual(scenes);
  expect(getPosition).not.toHaveBeenCalled();
});
