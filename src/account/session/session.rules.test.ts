/*
 * Checks on a real store how the special stores affect the meaning of the customer's postal code.
 */
import { makeStore } from '@/app/store';
import { setAppState } from '@/app/configuration/app.state';
import { isCorrivela, selectOwnPostcode } from './session.rules';
import { setUserDataProps } from './user.state';

// The rows without a configured code matter most: two empty strings are equal, yet a customer
// without a postal code must not count as shopping with Corrivela.
test.each([
  ['35999', '35999', true],
  ['35999', '35001', false],
  ['', '', false],
  [undefined, '', false],
])('if Corrivela has the postal code %p, a customer at %p shops with it: %p', (mode, own, expected) => {
  const { dispatch, getState } = makeStore();
  dispatch(setAppState({ prop: 'corrivelaPostcode', value: mode }));
  dispatch(setUserDataProps({ prop: 'postalCode', value: own }));
  expect(isCorrivela(getState())).toBe(expected);
});

// The result is empty because the way back, which is read instead of "38660", was never set.
test("in the sale, the shop's postal code isn't the customer's own", () => {
  const { dispatch, getState } = makeStore();
  dispatch(setAppState({ prop: 'blackFridayStore', value: true }));
  dispatch(setUserDataProps({ prop: 'postalCode', value: '38660' }));
  expect(selectOwnPostcode(getState())).toBe('');
});
