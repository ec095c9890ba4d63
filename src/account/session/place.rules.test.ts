import { makeStore } from '@/app/store';
import { accountMatches } from './extraInfo.rules';
import type { CustomerExtraInfo } from './extraInfo.state';
import { mustConfirmStoreChange, getPlaceInAccount, getShoppingPlace } from './place.rules';
import { setUserAccessToken, setUserDataProps } from './user.state';

const initial = getShoppingPlace(makeStore().getState());
const known = { ...initial, matched: true, postalCode: '35001', storeCode: 'west', storeCodeId: 7, shopCodeId: '101' };
const noZone = { storeCodeId: '', shopCodeId: '' };

test.each<[CustomerExtraInfo, object]>([
  [{ buying_for_postcode: '35001', store_code: 'west' }, known],
  [
    { buying_for_postcode: '35002', store_code: 'west' },
    { ...known, ...noZone, postalCode: '35002' },
  ],
  [
    { buying_for_postcode: '35001', store_code: 'east' },
    { ...known, ...noZone, storeCode: 'east' },
  ],
  [
    { buying_for_postcode: '', store_code: '' },
    { ...known, matched: false },
  ],
  [{}, { ...known, matched: false }],
])('an account with %j changes a known place to %j', (account, place) => {
  expect(getPlaceInAccount(account, known)).toEqual(place);
});

test.each([
  ['west', '35001', '', 'east', true],
  ['west', '35001', '', 'west', false],
  // The customer hasn't chosen a store yet.
  ['', '35001', '', 'east', false],
  ['west', '', '', 'east', false],
  ['west', '', 'token', 'east', true],
])(
  'moving from the store "%s" with the postal code "%s" and the token "%s" to "%s" needs a confirmation: %s',
  (store, code, token, storeCode, leaves) => {
    const { dispatch, getState } = makeStore();
    dispatch(setUserDataProps({ prop: 'storeCode', value: store }));
    dispatch(setUserDataProps({ prop: 'postalCode', value: code }));
    dispatch(setUserAccessToken(token));
    expect(mustConfirmStoreChange(getState(), { ...known, storeCode })).toBe(leaves);
  },
);

test.each<[object, CustomerExtraInfo, boolean]>([
  [{ customer_island: '3', receive_offers: '0', dni: null }, { customer_island: 3, receive_offers: '0' }, true],
  [{ corrivela_real_postcode: '-' }, { corrivela_real_postcode: '' }, true],
  [{ corrivela_real_postcode: '-' }, { corrivela_real_postcode: '35001' }, false],
  [{ accept_wifi: true }, {}, false],
])('after sending %j, an account with %j matches: %s', (sent, account, held) => {
  expect(accountMatches(sent, account)).toBe(held);
});
