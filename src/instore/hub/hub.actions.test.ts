/*
 * Runs the hub's thunks against a test store, a fake backend and a mocked `getPosition`, then
 * compares the current shop's id. The table test moves a fake clock through both delays of
 * `chooseNearestShop`; the other searches skip the delays, so they can be awaited directly. The
 * customer stands at latitude 28 unless a test moves them.
 */
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { type AppDispatch } from '@/app/store';
import { type Position, getPosition } from '@/platform/location';
import { setBeaconsDataProps } from '../presence/beacons.state';
import { setVemoTurnState } from '../queueTurn/vemoTurn.state';
import { saveCurrentShop, selectShopAndOpenServices } from '../shops/currentShop.actions';
import { type Shop, getShopSuccess, setShopState } from '../shops/shop.state';
import { setCurrentShop } from '../shops/shopHome.state';
import { chooseNearestShop, locateAndOpenQueues } from './hub.actions';

jest.mock('@/platform/location', () => ({ getPosition: jest.fn() }));

/**
 * The shared longitude leaves the order by distance to the latitude alone.
 */
const shop = (id: string, latitude: string, w540_enabled = true): Shop => ({
  id,
  name: id,
  latitude,
  longitude: '-15',
  offline_store_code: `code ${id}`,
  w540_enabled,
});
/**
 * From latitude 28, `nearer` is 0.01 degrees away, `near` 0.1 (about 11 km) and `far` 1 (about 111
 * km). `nearer` has `w540_enabled` off, so a search must pass it over and pick `near`.
 */
const [far, near, nearer] = [shop('far', '29'), shop('near', '28.1'), shop('nearer', '28.01', false)];

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(getPosition).mockReset().mockResolvedValue({ latitude: 28, longitude: -15 });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const nothing = () => {};

// Columns: end of the test's name, expected shop id, expected number of requests in `sent`, what
// happens before the search, and what happens during its second delay.
test.each<
  [string, string, number, before: (dispatch: AppDispatch) => void, meanwhile: (dispatch: AppDispatch) => void]
>([
  ['the nearest one with services', 'near', 1, nothing, nothing],
  [
    'the nearest one, whatever was typed in the shop finder',
    'near',
    1,
    (dispatch) => dispatch(setShopState({ prop: 'addressOrPostalCode', value: 'far' })),
    nothing,
  ],
  [
    'the same as before, and is not saved in the account again',
    'near',
    0,
    (dispatch) => dispatch(setCurrentShop(near)),
    nothing,
  ],
  [
    'the same as before, if there is no consent',
    'far',
    0,
    (dispatch) => dispatch(setUserExtraInfoState({ prop: 'acceptLocation', value: false })),
    nothing,
  ],
  [
    'the one whose code was scanned',
    'far',
    0,
    (dispatch) => dispatch(setBeaconsDataProps({ prop: 'userIsLocalized', value: true })),
    nothing,
  ],
  [
    'the one that was chosen while locating',
    'nearer',
    1,
    nothing,
    (dispatch) => dispatch(selectShopAndOpenServices(nearer)),
  ],
  ['the one that was chosen before', 'far', 1, (dispatch) => dispatch(selectShopAndOpenServices(far)), nothing],
  [
    'the one whose code is scanned meanwhile',
    'far',
    0,
    nothing,
    (dispatch) => dispatch(setBeaconsDataProps({ prop: 'userIsLocalized', value: true })),
  ],
])(
  'after the app has looked for the nearest shop, the current shop is %s',
  async (_, expected, dialogs, before, meanwhile) => {
    const { store, sent } = createTestApp({ 'PUT customer/extrainfo': [200, { code: '0' }] });
    const { dispatch, getState } = store;
    dispatch(setUserAccessToken('token'));
    dispatch(setUserExtraInfoState({ prop: 'acceptLocation', value: true }));
    dispatch(getShopSuccess([far, nearer, near]));
    dispatch(setCurrentShop(far));
    before(dispatch);
    // Not awaited yet: the search waits for the fake clock, which moves only below.
    const done = dispatch(chooseNearestShop());
    // The delays take 600 + 1000 = 1600 ms. At 1500 ms, a search that passed the first
    // `shouldReplaceCurrentShop` is in its second delay, so only the repeated check can notice
    // `meanwhile`. The next 200 ms go past the end.
    await jest.advanceTimersByTimeAsync(1500);
    meanwhile(dispatch);
    await jest.advanceTimersByTimeAsync(200);
    await done;
    expect(getState().ShopHomeReducer.shop?.id).toBe(expected);
    expect(sent).toHaveLength(dialogs);
  },
);

/**
 * Starts on the hub's scene, because `locateAndOpenQueues` opens nothing elsewhere.
 */
function enterHub() {
  const app = createTestApp({ 'PUT customer/extrainfo': [200, { code: '0' }] }, 'shopHome');
  const { dispatch, getState } = app.store;
  dispatch(setUserExtraInfoState({ prop: 'acceptLocation', value: true }));
  dispatch(getShopSuccess([far, near]));
  return { ...app, dispatch, shop: () => getState().ShopHomeReducer.shop?.id };
}

test('keeps a shop that was chosen manually until the customer is somewhere else', async () => {
  const { dispatch, shop } = enterHub();
  let tellPosition: ((position: Position) => void) | undefined;
  // Holds the search while it is locating, so that the choice of `far` comes first. The search
  // then stores `near` as `choice.nearest`; the second one finds `near` again, so the customer
  // hasn't moved and `far` stays.
  jest.mocked(getPosition).mockReturnValueOnce(new Promise((resolve) => (tellPosition = resolve)));
  const search = dispatch(chooseNearestShop({ skipsDelays: true }));
  dispatch(selectShopAndOpenServices(far));
  tellPosition?.({ latitude: 28, longitude: -15 });
  await search;
  await dispatch(chooseNearestShop({ skipsDelays: true }));
  expect(shop()).toBe('far');

  dispatch(selectShopAndOpenServices(near));
  await dispatch(chooseNearestShop({ skipsDelays: true }));
  // `far` is now the nearest, but `near` was when the choice was made. The two aren't neighbours,
  // so the choice gives way.
  jest.mocked(getPosition).mockResolvedValue({ latitude: 29, longitude: -15 });
  await dispatch(chooseNearestShop({ skipsDelays: true }));
  expect(shop()).toBe('far');
});

test('a manually chosen shop in another place counts for some hours only', async () => {
  const { dispatch, shop } = enterHub();
  dispatch(selectShopAndOpenServices(far));
  await dispatch(chooseNearestShop({ skipsDelays: true }));
  expect(shop()).toBe('far');
  // Five hours exceed the four of `CHOICE_DURATION`, although the position is unchanged.
  jest.setSystemTime(Date.now() + 5 * 3_600_000);
  await dispatch(chooseNearestShop({ skipsDelays: true }));
  expect(shop()).toBe('near');
});

test('keeps the nearest shop if it can’t be saved at first, and saves it later', async () => {
  const responses: FakeResponses = { 'GET customer/extrainfo': [200, { w540_store_code: 'code far' }] };
  const { store, sent } = createTestApp(responses);
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(getShopSuccess([far, near]));
  store.dispatch(saveCurrentShop(near));
  await jest.advanceTimersByTimeAsync(5000);
  // Adds the answer to the object that the app was created with, so saving can succeed from here
  // on. Until then, the account still names the code of `far`, which must not replace `near`.
  Object.assign(responses, { 'PUT customer/extrainfo': [200, { code: '0' }] });
  await jest.advanceTimersByTimeAsync(600_000);
  expect(store.getState().ShopHomeReducer.shop?.id).toBe('near');
  expect(sent).toHaveLength(2);
});

test('keeps the chosen one of two neighbouring shops, even if the phone seems closer to the other one', async () => {
  const { dispatch, shop: current } = enterHub();
  dispatch(getShopSuccess([far, near, shop('next door', '28.101')]));
  dispatch(selectShopAndOpenServices(near));
  // The shops are 0.001 degrees apart, about 111 m. The first round stores `near` as
  // `choice.nearest`; in the second, the neighbour is nearest, but `areNextToEachOther` keeps the
  // chosen shop.
  for (const latitude of [28.1, 28.101]) {
    jest.mocked(getPosition).mockResolvedValue({ latitude, longitude: -15 });
    await dispatch(chooseNearestShop({ skipsDelays: true }));
  }
  expect(current()).toBe('near');
});

test('stays in the shop where the customer has a number, even if the phone seems closer to the one next door', async () => {
  const { dispatch, shop } = enterHub();
  // The copy keeps the code `code near`, so the number below belongs to the current shop. From
  // latitude 28, `near` is slightly closer (0.1 against 0.101 degrees) and would otherwise be a
  // candidate to replace it.
  const nextDoor = { ...near, id: 'next door', latitude: '28.101' };
  dispatch(getShopSuccess([far, near, nextDoor]));
  dispatch(saveCurrentShop(nextDoor));
  dispatch(setVemoTurnState({ prop: 'numberShop', value: { code: 'code near', seenAt: Date.now() } }));
  await dispatch(chooseNearestShop({ skipsDelays: true }));
  expect(shop()).toBe('next door');
});

test.each([
  [true, ['vemoTurn']],
  [false, []],
])('opens the queues only if the nearest shop has any (%s)', async (vemoturno_enabled, scenes) => {
  const { dispatch, opened, shop } = enterHub();
  dispatch(getShopSuccess([far, { ...near, vemoturno_enabled }]));
  // The old shop has queues in both cases, so the `false` case fails if the queues are checked
  // before the shop has changed.
  dispatch(setCurrentShop({ ...far, vemoturno_enabled: true }));
  await dispatch(locateAndOpenQueues());
  expect([shop(), opened.map(([scene]) => scene)]).toEqual(['near', scenes]);
});
