import { createAction, createReducer } from '@reduxjs/toolkit';
import { type LoadFailure, anyText, flag, record, text } from '@/api/answer';
import { named, slice } from '@/app/store/slice';

/** A place where the customer receives deliveries or bills. */
export type Address = {
  address_id: number | string;
  country_id: string;
  firstname: string;
  lastname: string;
  street: string;
  number?: string | null;
  floor?: string | null;
  door?: string | null;
  city: string;
  postcode: string;
  region: number | string;
  region_label: string;
  telephone: string;
  is_default_billing: boolean;
  is_default_shipping: boolean;
};

export const readAddress = record<Address>(
  {
    address_id: text,
    firstname: anyText,
    lastname: anyText,
    street: anyText,
    number: anyText,
    floor: anyText,
    door: anyText,
    city: anyText,
    postcode: anyText,
    region_label: anyText,
    telephone: anyText,
  },
  { is_default_billing: flag, is_default_shipping: flag },
);

export type AddressesState = {
  data: Address[];
  isLoading: boolean;
  /** Why the last read brought none: what stands in `data` may be out of date. */
  failure: LoadFailure | false;
};

/** Of the list and of the form, which the clear actions empty together. */
export const AddressTypes = named(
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
export const setLoadingState = createAction<boolean>(AddressTypes.SET_LOADING_ADDRESSES);
export const clearAddresses = createAction(AddressTypes.CLEAR_DATA_ADDRESS);
/** Leaves the form; the list stays. */
export const clearDataAddress = createAction(AddressTypes.CLEAR_DATA_ADDRESS_FORM);

export const AddressesReducer = slice({
  key: 'AddressesReducer',
  owner: 'customer',
  unsaved: ['isLoading', 'failure'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getAddressesSuccess, (state, { payload }) => {
        state.data = payload.addresses ?? [];
        state.failure = false;
      })
      .addCase(getAddressesFailed, (state, { payload }) => {
        state.failure = payload;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(clearAddresses, () => initial),
  ),
});
