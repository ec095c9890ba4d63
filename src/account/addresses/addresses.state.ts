/*
 * Keeps the customer's address list and maps each address between the backend's field names and
 * the form's. The table in `addressForm` is the source of the form's type and of most of
 * `Address`, and `parseAddresses` checks data against the latter. A fetch ends in
 * `getAddressesSuccess` or `getAddressesFailed`, which store the list or the error. The form's
 * reducer also handles `getAddressesSuccess` and `clearAddresses`, so these two actions change
 * both states.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import {
  type Id,
  type LoadFailure,
  type Parser,
  optionalText,
  flag,
  id,
  listOf,
  record,
  withFallback,
} from '@/api/parser';
import { actionTypes, slice } from '@/app/store/slice';
import { defineForm } from '@/ui/forms/defineForm';

/** Fields that the customer fills in, with their names in the backend. */
export const addressForm = defineForm(
  {
    name: ['firstname', ''],
    surname: ['lastname', ''],
    address: ['street', ''],
    number: ['number', ''],
    floor: ['floor', ''],
    door: ['door', ''],
    postalCode: ['postcode', ''],
    city: ['city', ''],
    phone: ['telephone', ''],
    provinceValue: ['region', '' as Id],
    provinceLabel: ['region_label', ''],
    isDefaultBilling: ['is_default_billing', false],
    isDefaultShipping: ['is_default_shipping', false],
  },
  [
    ['name', 'surname'],
    ['address', 'number', 'floor', 'door', 'postalCode', 'city', 'provinceValue', 'provinceLabel'],
  ],
);
export type AddressFormFields = typeof addressForm.initial;

/** The customer's address for deliveries or invoices. */
export type Address = { address_id: Id; country_id: string } & ReturnType<typeof addressForm.toRequestBody>;

const flagOrFalse = withFallback(flag, false);

/**
 * The mapped type demands a parser for each key of `Address`: a field added to `addressForm`
 * doesn't compile until it has one here.
 */
const fields: { readonly [Name in keyof Address]: Parser<Address[Name]> } = {
  address_id: id,
  country_id: optionalText,
  firstname: optionalText,
  lastname: optionalText,
  street: optionalText,
  number: optionalText,
  floor: optionalText,
  door: optionalText,
  postcode: optionalText,
  city: optionalText,
  telephone: optionalText,
  region: withFallback(id, ''),
  region_label: optionalText,
  is_default_billing: flagOrFalse,
  is_default_shipping: flagOrFalse,
};
/**
 * `addresses` is optional in the result, so code that receives it must handle a missing list.
 */
export const parseAddresses = record<{ addresses?: Address[] }>({}, { addresses: listOf(record<Address>(fields)) });

export type AddressesState = {
  data: Address[];
  isLoading: boolean;
  /** Error of the last fetch. `data` may be outdated then. */
  failure: LoadFailure | false;
};

/** Action types of the list and the form. `CLEAR_DATA_ADDRESS` clears both. */
export const AddressTypes = actionTypes(
  'CLEAR_DATA_ADDRESS',
  'CLEAR_DATA_ADDRESS_FORM',
  'GET_ADDRESSES_SUCCESS',
  'GET_ADDRESSES_FAILED',
  'SET_LOADING_ADDRESSES',
  'SET_ADDRESS_DATA_ITEM',
  'POST_ADDRESS_SUCCESS',
  'POST_ADDRESS_FAILED',
  'PUT_ADDRESS_SUCCESS',
  'PUT_ADDRESS_FAILED',
  'DEL_ADDRESS_SUCCESS',
  'DEL_ADDRESS_FAILED',
  'SET_LOADING_NEW_ADDRESS',
  'SET_NEW_ADDRESS_STATE',
);

const initial: AddressesState = { data: [], isLoading: false, failure: false };

export const getAddressesSuccess = createAction<{ addresses?: Address[] }>(AddressTypes.GET_ADDRESSES_SUCCESS);
export const getAddressesFailed = createAction<LoadFailure>(AddressTypes.GET_ADDRESSES_FAILED);
/**
 * Shares its name with the form's action in `address.state`, but has another type: this one is for
 * fetching the list, the other for saving and deleting an address.
 */
export const setLoadingState = createAction<boolean>(AddressTypes.SET_LOADING_ADDRESSES);
/** Clears the list and the form. */
export const clearAddresses = createAction(AddressTypes.CLEAR_DATA_ADDRESS);
/** Clears the form, not the list. */
export const clearDataAddress = createAction(AddressTypes.CLEAR_DATA_ADDRESS_FORM);

export const AddressesReducer = slice({
  key: 'AddressesReducer',
  owner: 'customer',
  unsaved: ['isLoading', 'failure'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getAddressesSuccess, (state, { payload }) => {
        // Replaces the list instead of merging. The check after a deletion relies on this: an
        // address that is absent after a refetch counts as deleted.
        state.data = payload.addresses ?? [];
        // Until a fetch succeeds, `addAddress` takes a remaining failure as a hint that an earlier
        // attempt may have saved the address, and checks before it posts again.
        state.failure = false;
      })
      .addCase(getAddressesFailed, (state, { payload }) => {
        // Leaves `data` alone, so the last loaded addresses remain available next to the error.
        state.failure = payload;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(clearAddresses, () => initial),
  ),
});
