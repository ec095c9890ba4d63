/*
 * Checks which place the app takes from an account, when a move to another store needs a
 * confirmation, and whether an account matches what was sent. The place tests build a real store
 * through `stateAt`, so they also run the actions and reducers that fill it. Each table row names
 * its case and gives only what differs from `known`.
 */
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { makeStore } from '@/app/store';
import { getShopSuccess } from '@/instore/shops/shop.state';
import { accountMatches } from './extraInfo.rules';
import type { CustomerExtraInfo } from './extraInfo.state';
import { setShoppingPlace } from './place.actions';
import { type ShoppingPlace, getPlaceInAccount, mustConfirmStoreChange } from './place.rules';
import { setUserAccessToken, setUserDataProps } from './user.state';

/**
 * The shop's id is a string here, whereas the accounts below send numbers. This way, the tests
 * also cover the comparison of ids across types.
 */
const known = {
  postalCode: '35001',
  matched: true,
  storeCode: 'west',
  storeCodeId: 7,
  storeDescription: 'The port',
  shopCodeId: '',
  defaultPickupShop: '101',
  corrivelaRealPostcode: '',
};
/**
 * Expected when the store or postal code changes: the zone belonged to the old place. `shopCodeId`
 * is already empty in `known`.
 */
const noZone = { storeCodeId: '', storeDescription: '' };
const shops = [
  { id: 101, name: 'Triana' },
  { id: 201, name: 'La Laguna' },
];

/** Returns the state of an app in Vemo Delivery, with the postal code 35999, or at `known`. */
function stateAt(place: Partial<ShoppingPlace>) {
  // Each call makes a new store, so no row sees the place of another.
  const { dispatch, getState } = makeStore();
  dispatch(getGlobalConfigSuccess({ corrivela_postcode: '35999' }));
  dispatch(getShopSuccess(shops));
  dispatch(setShoppingPlace({ ...known, ...place }));
  return getState();
}

// With its usual shop, the account sends 101 and the same store, so the app keeps zone 7 and
// "35001", and only `matched` and the id's type change. Shop 201 belongs to another store, so its
// name replaces the postal code.
test.each<[string, CustomerExtraInfo, Partial<ShoppingPlace>]>([
  ['the same postal code', { buying_for_postcode: '35001', store_code: 'west' }, {}],
  ['another postal code', { buying_for_postcode: '35002', store_code: 'west' }, { ...noZone, postalCode: '35002' }],
  ['another store', { buying_for_postcode: '35001', store_code: 'east' }, { ...noZone, storeCode: 'east' }],
  ['its usual shop', { default_pickup_shop: 101, store_code: 'west' }, { matched: false, defaultPickupShop: 101 }],
  [
    'a shop of another store',
    { default_pickup_shop: 201, store_code: 'east' },
    { ...noZone, matched: false, postalCode: 'La Laguna', storeCode: 'east', defaultPickupShop: 201 },
  ],
  ['nothing', {}, { matched: false }],
])('an app at 35001 moves to an account with %s', (_, account, change) => {
  expect(getPlaceInAccount(account, stateAt({}))).toEqual({ ...known, ...change });
});

/**
 * The postal code equals the configured `corrivela_postcode`, which makes this a special store.
 * "35010" is the customer's own code.
 */
const express = { postalCode: '35999', storeCode: 'express', corrivelaRealPostcode: '35010' };

// The way back survives only while the store stays the same, and one in the account takes
// precedence: "35007" beats "35010". Without a place in the account, "35010" becomes the postal
// code again. An unknown shop in another store gives an empty one, as the old code may not fit
// there.
test.each<[string, CustomerExtraInfo, string, string]>([
  ['is there, too, without a way back', { buying_for_postcode: '35999', store_code: 'express' }, '35999', '35010'],
  ['is there with another code', { buying_for_postcode: '35998', store_code: 'express' }, '35998', '35010'],
  ['is there, too', { buying_for_postcode: '35999', corrivela_real_postcode: '35007' }, '35999', '35007'],
  ['collects in a shop', { default_pickup_shop: 201, store_code: 'east' }, 'La Laguna', ''],
  ['collects in an unknown shop', { default_pickup_shop: 9, store_code: 'east' }, '', ''],
  ['has no place', { store_code: 'west' }, '35010', ''],
])('an app in Vemo Delivery whose account %s has the right postal codes', (_, account, postalCode, wayBack) => {
  const place = getPlaceInAccount(account, stateAt(express));
  expect(place).toMatchObject({ postalCode, corrivelaRealPostcode: wayBack });
});

// Without a postal code, the token decides: a visitor moves from "west" to "east" unasked, but a
// logged-in customer must confirm.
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

// In the last row, a missing field doesn't count as a saved `true`.
test.each<[object, CustomerExtraInfo, boolean]>([
  [{ customer_island: '3', receive_offers: '0', dni: null }, { customer_island: 3, receive_offers: '0' }, true],
  [{ corrivela_real_postcode: '-' }, { corrivela_real_postcode: '' }, true],
  [{ corrivela_real_postcode: '-' }, { corrivela_real_postcode: '35001' }, false],
  [{ accept_wifi: true }, {}, false],
])('after sending %j, an account with %j matches: %s', (sent, account, held) => {
  expect(accountMatches(sent, account)).toBe(held);
});
