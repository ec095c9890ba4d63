import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, named, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** The customer's profile. */
export type CustomerInfo = {
  id: number | string;
  firstname?: string;
  lastname?: string;
  email?: string;
  phone?: string;
  phone_country?: string;
};

export type AccessDataState = {
  /** Empty until the profile has been read. */
  id: number | string;
  name: string;
  surname: string;
  email: string;
  phone: string;
  phoneCode: string;
  /** What the backend holds, while the customer edits the fields above. */
  emailOriginal: string;
  currentPhone: string;
  currentPhoneCode: string;
  password: string;
  passwordNew: string;
  passwordNewRepeat: string;
  error: FormError[] | null;
  errorPassword: FormError[] | null;
  isLoading: boolean;
  isLoadingPassword: boolean;
};

export const AccessDataTypes = named(
  'CLEAR_ACCESS_DATA',
  'GET_CUSTOMER_INFO_SUCCESS',
  'GET_CUSTOMER_INFO_FAILED',
  'PUT_CUSTOMER_INFO_SUCCESS',
  'PUT_CUSTOMER_INFO_FAILED',
  'PUT_CUSTOMER_PASSWORD_SUCCESS',
  'PUT_CUSTOMER_PASSWORD_FAILED',
  'SET_LOADING_ACCESS_DATA',
  'SET_LOADING_PASSWORD_REQUEST',
  'SET_ACCESS_DATA_STATE',
);

const initial: AccessDataState = {
  id: '',
  name: '',
  surname: '',
  email: '',
  phone: '',
  phoneCode: 'ES',
  emailOriginal: '',
  currentPhone: '',
  currentPhoneCode: 'ES',
  password: '',
  passwordNew: '',
  passwordNewRepeat: '',
  error: null,
  errorPassword: null,
  isLoading: false,
  isLoadingPassword: false,
};

const withProfile = (state: AccessDataState, info: CustomerInfo): AccessDataState => {
  const email = info.email ?? '';
  const phone = info.phone ?? '';
  const phoneCode = info.phone_country || 'ES';
  return {
    ...state,
    id: info.id,
    name: info.firstname ?? '',
    surname: info.lastname ?? '',
    email,
    emailOriginal: email,
    phone,
    currentPhone: phone,
    phoneCode,
    currentPhoneCode: phoneCode,
  };
};

const afterSave = (state: AccessDataState): AccessDataState => ({
  ...state,
  error: null,
  errorPassword: null,
  password: '',
  passwordNew: '',
  passwordNewRepeat: '',
});

export const getCustomerInfoSuccess = createAction<CustomerInfo>(AccessDataTypes.GET_CUSTOMER_INFO_SUCCESS);
export const putCustomerInfoSuccess = createAction(AccessDataTypes.PUT_CUSTOMER_INFO_SUCCESS);
/** Without a list of wrong fields it clears them, like `putCustomerPasswordFailed`. */
export const putCustomerInfoFailed = createAction<FormError[] | undefined>(AccessDataTypes.PUT_CUSTOMER_INFO_FAILED);
export const putCustomerPasswordSuccess = createAction(AccessDataTypes.PUT_CUSTOMER_PASSWORD_SUCCESS);
export const putCustomerPasswordFailed = createAction<FormError[] | undefined>(
  AccessDataTypes.PUT_CUSTOMER_PASSWORD_FAILED,
);
export const setLoadingState = createAction<boolean>(AccessDataTypes.SET_LOADING_ACCESS_DATA);
export const setLoadingNewPassword = createAction<boolean>(AccessDataTypes.SET_LOADING_PASSWORD_REQUEST);
export const setAccessDataState = createAction<Field<AccessDataState>>(AccessDataTypes.SET_ACCESS_DATA_STATE);
export const clearAccessData = createAction(AccessDataTypes.CLEAR_ACCESS_DATA);

export const AccessDataReducer = slice({
  key: 'AccessDataReducer',
  unsaved: ['password', 'passwordNew', 'passwordNewRepeat', 'isLoading', 'isLoadingPassword'],
  personal: true,
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCustomerInfoSuccess, (state, { payload }) => withProfile(state, payload))
      .addCase(putCustomerInfoSuccess, afterSave)
      .addCase(putCustomerPasswordSuccess, afterSave)
      .addCase(putCustomerInfoFailed, (state, { payload }) => {
        state.error = payload ?? null;
      })
      .addCase(putCustomerPasswordFailed, (state, { payload }) => {
        state.errorPassword = payload ?? null;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setLoadingNewPassword, (state, { payload }) => {
        state.isLoadingPassword = payload;
      })
      .addCase(setAccessDataState, setField)
      .addCase(clearAccessData, () => initial),
  ),
});
