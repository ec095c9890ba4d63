import { createAction, createReducer } from '@reduxjs/toolkit';
import { record, text } from '@/api/answer';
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

export const readCustomerInfo = record<CustomerInfo>({ id: text }, { phone: text });

export type AccessDataState = {
  /** Empty until the profile has been read. */
  id: number | string;
  /** The form's text: not the customer's name and e-mail until it is saved. */
  name: string;
  surname: string;
  email: string;
  phone: string;
  phoneCode: string;
  /** What the backend holds: who the customer is everywhere else. */
  nameOriginal: string;
  surnameOriginal: string;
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
  'RESET_ACCESS_DATA_FORM',
);

const initial: AccessDataState = {
  id: '',
  name: '',
  surname: '',
  email: '',
  phone: '',
  phoneCode: 'ES',
  nameOriginal: '',
  surnameOriginal: '',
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

/** The form's fields, each with what the backend holds of it. */
const held = [
  ['name', 'nameOriginal'],
  ['surname', 'surnameOriginal'],
  ['email', 'emailOriginal'],
  ['phone', 'currentPhone'],
  ['phoneCode', 'currentPhoneCode'],
] as const;

type Profile = Pick<AccessDataState, (typeof held)[number][0]>;

const profileOf = (info: CustomerInfo): Profile => ({
  name: info.firstname ?? '',
  surname: info.lastname ?? '',
  email: info.email ?? '',
  phone: info.phone ?? '',
  phoneCode: info.phone_country || 'ES',
});

/** The backend's profile has become this one. What the customer has typed meanwhile stays in the form. */
function takeProfile(state: AccessDataState, profile: Profile) {
  for (const [field, original] of held) {
    if (state[field] === state[original]) state[field] = profile[field];
    state[original] = profile[field];
  }
}

function endChange(state: AccessDataState) {
  state.error = null;
  state.errorPassword = null;
  state.password = '';
  state.passwordNew = '';
  state.passwordNewRepeat = '';
}

export const getCustomerInfoSuccess = createAction<CustomerInfo>(AccessDataTypes.GET_CUSTOMER_INFO_SUCCESS);
/** Carries what was saved. */
export const putCustomerInfoSuccess = createAction<Profile>(AccessDataTypes.PUT_CUSTOMER_INFO_SUCCESS);
/** Without a list of wrong fields it clears them, like `putCustomerPasswordFailed`. */
export const putCustomerInfoFailed = createAction<FormError[] | undefined>(AccessDataTypes.PUT_CUSTOMER_INFO_FAILED);
export const putCustomerPasswordSuccess = createAction(AccessDataTypes.PUT_CUSTOMER_PASSWORD_SUCCESS);
export const putCustomerPasswordFailed = createAction<FormError[] | undefined>(
  AccessDataTypes.PUT_CUSTOMER_PASSWORD_FAILED,
);
export const setLoadingState = createAction<boolean>(AccessDataTypes.SET_LOADING_ACCESS_DATA);
export const setLoadingNewPassword = createAction<boolean>(AccessDataTypes.SET_LOADING_PASSWORD_REQUEST);
export const setAccessDataState = createAction<Field<AccessDataState>>(AccessDataTypes.SET_ACCESS_DATA_STATE);
/** Drops what was typed and never saved. */
export const resetAccessDataForm = createAction(AccessDataTypes.RESET_ACCESS_DATA_FORM);
export const clearAccessData = createAction(AccessDataTypes.CLEAR_ACCESS_DATA);

export const AccessDataReducer = slice({
  key: 'AccessDataReducer',
  owner: 'customer',
  unsaved: ['password', 'passwordNew', 'passwordNewRepeat', 'isLoading', 'isLoadingPassword'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCustomerInfoSuccess, (state, { payload }) => {
        state.id = payload.id;
        takeProfile(state, profileOf(payload));
      })
      .addCase(putCustomerInfoSuccess, (state, { payload }) => {
        takeProfile(state, payload);
        endChange(state);
      })
      .addCase(putCustomerPasswordSuccess, endChange)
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
      .addCase(resetAccessDataForm, (state) => {
        for (const [field, original] of held) state[field] = state[original];
        endChange(state);
      })
      .addCase(clearAccessData, () => initial),
  ),
});
