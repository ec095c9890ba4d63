import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, type Parser, id, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';
import { formTable } from '@/ui/forms/formTable';

/** What a customer can change of the profile. */
export const profileForm = formTable({
  name: ['firstname', ''],
  surname: ['lastname', ''],
  email: ['email', ''],
  phone: ['phone', ''],
  phoneCode: ['phone_country', 'ES'],
});
export type Profile = typeof profileForm.empty;

type Sent = ReturnType<typeof profileForm.toSend>;

/** The customer's profile. */
export type CustomerInfo = { id: Id } & Partial<Sent>;

export const parseCustomerInfo = record<CustomerInfo>({ id }, {
  firstname: text,
  lastname: text,
  email: text,
  phone: text,
  phone_country: text,
} satisfies Record<keyof Sent, Parser<string>>);

/** Where what the backend holds of each field stands: who the customer is everywhere else. */
const originals = {
  name: 'nameOriginal',
  surname: 'surnameOriginal',
  email: 'emailOriginal',
  phone: 'currentPhone',
  phoneCode: 'currentPhoneCode',
} as const satisfies Record<keyof Profile, string>;

type Originals = { -readonly [Field in keyof Profile as (typeof originals)[Field]]: Profile[Field] };

const noPasswords = { password: '', passwordNew: '', passwordNewRepeat: '' };
/** What a change of password takes. */
export type Passwords = typeof noPasswords;

export type AccessDataState = Profile &
  Originals &
  Passwords & {
    /** Empty until the profile has been read. */
    id: Id;
    error: FormError[] | null;
    errorPassword: FormError[] | null;
    /** The profile is being saved. */
    isLoading: boolean;
    isLoadingPassword: boolean;
    /** The profile is being read. */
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

const fields = Object.keys(originals) as (keyof Profile)[];

/** The backend's profile has become this one. What the customer has typed meanwhile stays in the form. */
function takeProfile(state: Profile & Originals, profile: Profile) {
  for (const field of fields) {
    const original = originals[field];
    if (state[field] === state[original]) state[field] = profile[field];
    state[original] = profile[field];
  }
}

const initial: AccessDataState = {
  ...profileForm.empty,
  nameOriginal: '',
  surnameOriginal: '',
  emailOriginal: '',
  currentPhone: '',
  currentPhoneCode: 'ES',
  ...noPasswords,
  id: '',
  error: null,
  errorPassword: null,
  isLoading: false,
  isLoadingPassword: false,
  isReading: false,
};

function endChange(state: AccessDataState) {
  Object.assign(state, noPasswords, { error: null, errorPassword: null });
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
  unsaved: ['password', 'passwordNew', 'passwordNewRepeat', 'isLoading', 'isLoadingPassword', 'isReading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCustomerInfoSuccess, (state, { payload }) => {
        state.id = payload.id;
        takeProfile(state, profileForm.filledWith(payload));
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
        for (const field of fields) state[field] = state[originals[field]];
        endChange(state);
      })
      .addCase(clearAccessData, () => initial),
  ),
});
