import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, type Parser, id, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';
import { defineForm } from '@/ui/forms/defineForm';

/** Fields of the profile that customers can change. */
export const profileForm = defineForm({
  name: ['firstname', ''],
  surname: ['lastname', ''],
  email: ['email', ''],
  phone: ['phone', ''],
  phoneCode: ['phone_country', 'ES'],
});
export type Profile = typeof profileForm.initial;

type BackendProfile = ReturnType<typeof profileForm.toRequestBody>;

export type CustomerInfo = { id: Id } & Partial<BackendProfile>;

export const parseCustomerInfo = record<CustomerInfo>({ id }, {
  firstname: text,
  lastname: text,
  email: text,
  phone: text,
  phone_country: text,
} satisfies Record<keyof BackendProfile, Parser<string>>);

/** State fields with the saved value of each form field. Use the saved values outside of the form. */
const savedValueFields = {
  name: 'nameOriginal',
  surname: 'surnameOriginal',
  email: 'emailOriginal',
  phone: 'currentPhone',
  phoneCode: 'currentPhoneCode',
} as const satisfies Record<keyof Profile, string>;

type SavedValues = { -readonly [Field in keyof Profile as (typeof savedValueFields)[Field]]: Profile[Field] };

const emptyPasswords = { password: '', passwordNew: '', passwordNewRepeat: '' };
/** Fields of the form for a new password. */
export type Passwords = typeof emptyPasswords;

export type AccessDataState = Profile &
  SavedValues &
  Passwords & {
    /** Empty until the profile has been loaded. */
    id: Id;
    error: FormError[] | null;
    errorPassword: FormError[] | null;
    /** True while the profile is being saved. */
    isLoading: boolean;
    isLoadingPassword: boolean;
    /** True while the profile is being loaded. */
    isReading: boolean;
  };

export const AccessDataTypes = actionTypes(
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

const profileFields = Object.keys(savedValueFields) as (keyof Profile)[];

/** Stores the saved profile. Keeps what the customer has changed in the form. */
function mergeSavedProfile(state: Profile & SavedValues, profile: Profile) {
  for (const field of profileFields) {
    const original = savedValueFields[field];
    if (state[field] === state[original]) state[field] = profile[field];
    state[original] = profile[field];
  }
}

const initial: AccessDataState = {
  ...profileForm.initial,
  nameOriginal: '',
  surnameOriginal: '',
  emailOriginal: '',
  currentPhone: '',
  currentPhoneCode: 'ES',
  ...emptyPasswords,
  id: '',
  error: null,
  errorPassword: null,
  isLoading: false,
  isLoadingPassword: false,
  isReading: false,
};

function clearPasswordsAndErrors(state: AccessDataState) {
  Object.assign(state, emptyPasswords, { error: null, errorPassword: null });
}

export const getCustomerInfoSuccess = createAction<CustomerInfo>(AccessDataTypes.GET_CUSTOMER_INFO_SUCCESS);
/** The payload is the profile that was saved. */
export const putCustomerInfoSuccess = createAction<Profile>(AccessDataTypes.PUT_CUSTOMER_INFO_SUCCESS);
/**
 * Stores the validation errors of the form, or clears them if there are none. `putCustomerPasswordFailed` does the same
 * for the password.
 */
export const putCustomerInfoFailed = createAction<FormError[] | undefined>(AccessDataTypes.PUT_CUSTOMER_INFO_FAILED);
export const putCustomerPasswordSuccess = createAction(AccessDataTypes.PUT_CUSTOMER_PASSWORD_SUCCESS);
export const putCustomerPasswordFailed = createAction<FormError[] | undefined>(
  AccessDataTypes.PUT_CUSTOMER_PASSWORD_FAILED,
);
export const setLoadingState = createAction<boolean>(AccessDataTypes.SET_LOADING_ACCESS_DATA);
export const setLoadingNewPassword = createAction<boolean>(AccessDataTypes.SET_LOADING_PASSWORD_REQUEST);
export const setAccessDataState = createAction<Field<AccessDataState>>(AccessDataTypes.SET_ACCESS_DATA_STATE);
/** Discards unsaved changes in the form. */
export const resetAccessDataForm = createAction(AccessDataTypes.RESET_ACCESS_DATA_FORM);
export const clearAccessData = createAction(AccessDataTypes.CLEAR_ACCESS_DATA);

export const AccessDataReducer = slice({
  key: 'AccessDataReducer',
  owner: 'customer',
  unsaved: ['password', 'passwordNew', 'passwordNewRepeat', 'isLoading', 'isLoadingPassword', 'isReading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCustomerInfoSuccess, (state, { payload }) => {
        state.id = payload.id;
        mergeSavedProfile(state, profileForm.fromBackend(payload));
      })
      .addCase(putCustomerInfoSuccess, (state, { payload }) => {
        mergeSavedProfile(state, payload);
        clearPasswordsAndErrors(state);
      })
      .addCase(putCustomerPasswordSuccess, clearPasswordsAndErrors)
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
        for (const field of profileFields) state[field] = state[savedValueFields[field]];
        clearPasswordsAndErrors(state);
      })
      .addCase(clearAccessData, () => initial),
  ),
});
