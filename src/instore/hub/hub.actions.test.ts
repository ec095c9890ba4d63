import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setUserAccessToken } from '@/account/session/user.state';
import { openApp } from '@/api/backend.fake';
import { type AppDispatch } from '@/app/store';
import { readPosition } from '@/platform/location';
import { setBeaconsDataProps } from '../presence/beacons.state';
import { type Shop, getShopSuccess, setShopState } from '../shops/shop.state';
import { setCurrentShop } from '../shops/shopHome.state';
import { chooseNearestShop } from './hub.actions';

jest.mock('@/platform/location', () => ({ readPosition: jest.fn() }));

const shop = (id: string, latitude: string, w540_enabled = true): Shop => ({
  id,
  name: id,
  latitude,
  longitude: '-15',
  offline_store_code: `code ${id}`,
  w540_enabled,
});
const [far, near, nearer] = [shop('far', '29'), shop('near', '28.1'), shop('nearer', '28.01', false)];

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(readPosition).mockReset().mockResolvedValue({ latitude: 28, longitude: -15 });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const nothing = () => {};

test.each<
  [string, string, number, before: (dispatch: AppDispatch) => void, meanwhile: (dispatch: AppDispatch) => void]
>([
  ['the nearest with services', 'near', 1, nothing, nothing],
  [
    'it, whatever was typed in the finder',
    'near',
    1,
    (dispatch) => dispatch(setShopState({ prop: 'addressOrPostalCode', value: 'far' })),
    nothing,
  ],
  ['the same one, untold', 'near', 0, (dispatch) => dispatch(setCurrentShop(near)), nothing],
  [
    'the old one without consent',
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
  ['the one chosen meanwhile', 'nearer', 0, nothing, (dispatch) => dispatch(setCurrentShop(nearer))],
  [
    'the one whose code is scanned meanwhile',
    'far',
    0,
    nothing,
    (dispatch) => dispatch(setBeaconsDataProps({ prop: 'userIsLocalized', value: true })),
  ],
])('the current shop becomes %s', async (_, expected, told, before, meanwhile) => {
  const { store, sent } = openApp({ 'PUT customer/extrainfo': [200, { code: '0' }] });
  const { dispatch, getState } = store;
  dispatch(setUserAccessToken('token'));
  dispatch(setUserExtraInfoState({ prop: 'acceptLocation', value: true }));
  dispatch(getShopSuccess([far, nearer, near]));
  dispatch(setCurrentShop(far));
  before(dispatch);
  const done = dispatch(chooseNearestShop());
  await jest.advanceTimersByTimeAsync(1500);
  meanwhile(dispatch);
  await jest.advanceTimersByTimeAsync(200);
  await done;
  expect(getState().ShopHomeReducer.shop?.id).toBe(expected);
  expect(sent).toHaveLength(told);
});
