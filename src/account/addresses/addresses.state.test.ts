/*
 * Checks what each of the two clearing actions resets, by calling the reducers of the form and the
 * list directly, without a store.
 */
import { AddressReducer, putAddressFailed, setAddressDataItem } from './address.state';
import {
  type Address,
  AddressesReducer,
  clearAddresses,
  clearDataAddress,
  getAddressesSuccess,
} from './addresses.state';

const home: Address = {
  address_id: 4,
  country_id: 'ES',
  firstname: 'Ana',
  lastname: 'Vega',
  street: 'Calle Mayor',
  number: '7',
  floor: '',
  door: '',
  city: 'Telde',
  postcode: '35200',
  region: 12,
  region_label: 'Las Palmas',
  telephone: '600111222',
  is_default_billing: false,
  is_default_shipping: true,
};

test('leaving the form clears only the form; `clearAddresses` clears the list, too', () => {
  const list = AddressesReducer.reducer(undefined, getAddressesSuccess({ addresses: [home] }));
  let form = AddressReducer.reducer(undefined, setAddressDataItem(home));
  form = AddressReducer.reducer(form, putAddressFailed([{ key: 'phone', value: 'Invalid phone' }]));
  expect(form).toMatchObject({ addressId: 4, address: 'Calle Mayor', floor: '', door: '', provinceValue: 12 });
  expect(form.error).toHaveLength(1);

  // The form held an address and an error, so equality with the initial state shows that both are
  // gone.
  expect(AddressReducer.reducer(form, clearDataAddress())).toEqual(AddressReducer.initial);
  expect(AddressesReducer.reducer(list, clearDataAddress()).data).toEqual([home]);
  expect(AddressReducer.reducer(form, clearAddresses())).toEqual(AddressReducer.initial);
  // Reducers return a new state instead of changing the old one, so `list` still holds one address
  // here.
  expect(AddressesReducer.reducer(list, clearAddresses()).data).toEqual([]);
});
