import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { type Field, setField, slice } from '@/app/store/slice';
import type { EditedForm } from '@/ui/forms/defineForm';
import type { FormError } from '@/ui/forms/formError';
import {
  type Address,
  type AddressFormFields,
  AddressTypes,
  addressForm,
  clearAddresses,
  clearDataAddress,
  getAddressesSuccess,
} from './addresses.state';

/** Reasons to open the form. Only `MODIFY_ADDRESS` changes an address instead of adding one. */
export const FormType = {
  BILLING_ADDRESS: 'BILLING_ADDRESS',
  MODIFY_ADDRESS: 'MODIFY_ADDRESS',
  NEW_ADDRESS: 'NEW_ADDRESS',
  SHIPPING_ADDRESS: 'SHIPPING_ADDRESS',
} as const;
export type FormType = (typeof FormType)[keyof typeof FormType];

/** Address in the form. */
export type AddressState = EditedForm<AddressFormFields> & {
  /** Empty for a new address. */
  addressId: Id;
  countryId: string;
  error: FormError[] | null;
  isLoading: boolean;
};

const initial: AddressState = {
  ...addressForm.initial,
  loaded: addressForm.initial,
  addressId: '',
  countryId: '',
  error: null,
  isLoading: false,
};

/** Fills the form with a saved address. */
export const setAddressDataItem = createAction<Address>(AddressTypes.SET_ADDRESS_DATA_ITEM);
export const postAddressSuccess = createAction(AddressTypes.POST_ADDRESS_SUCCESS);
export const putAddressSuccess = createAction(AddressTypes.PUT_ADDRESS_SUCCESS);
/** Stores the validation errors of the form, or clears them if there are none. `putAddressFailed` does the same. */
export const postAddressFailed = createAction<FormError[] | undefined>(AddressTypes.POST_ADDRESS_FAILED);
export const putAddressFailed = createAction<FormError[] | undefined>(AddressTypes.PUT_ADDRESS_FAILED);
export const setLoadingState = createAction<boolean>(AddressTypes.SET_LOADING_NEW_ADDRESS);
export const setNewAddressState = createAction<Field<AddressState>>(AddressTypes.SET_NEW_ADDRESS_STATE);

export const AddressReducer = slice({
  key: 'AddressReducer',
  owner: 'customer',
  unsaved: ['isLoading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setAddressDataItem, (state, { payload }) => {
        const saved = addressForm.fromBackend(payload);
        const { address_id: addressId, country_id: countryId } = payload;
        return { ...state, ...saved, loaded: saved, addressId, countryId };
      })
      .addCase(getAddressesSuccess, (state, { payload: { addresses = [] } }) => {
        const saved = addresses.find(({ address_id }) => isSameId(address_id, state.addressId));
        if (saved) Object.assign(state, addressForm.refill(state, addressForm.fromBackend(saved)));
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setNewAddressState, setField)
      // Keeps `isLoading`: a pending save blocks the next one, even after the form was closed.
      .addCase(clearDataAddress, ({ isLoading }) => ({ ...initial, isLoading }))
      .addCase(clearAddresses, () => initial)
      .addMatcher(isAnyOf(postAddressSuccess, putAddressSuccess), (state) => {
        state.error = null;
      })
      .addMatcher(isAnyOf(postAddressFailed, putAddressFailed), (state, { payload }) => {
        state.error = payload ?? null;
      }),
  ),
});
