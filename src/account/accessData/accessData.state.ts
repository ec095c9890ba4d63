/*
 * Keeps the customer's profile and password form in Redux, with three versions of each profile
 * field: the typed value, the saved one and the one in `loaded`, against which changes are
 * measured. A fetched profile is translated from the backend's field names and refills the form
 * without overwriting edits. A successful save stores the sent profile as both saved and `loaded`.
 * Passwords have no saved version: a successful change or a reset empties them.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, type Parser, id, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';
import { type EditedForm, defineForm } from '@/ui/forms/defineForm';

/** Fields of the profile that customers can change. */
export const profileForm = defineForm(
  {
    name: ['firstname', ''],
    surname: ['lastname', ''],
    email: ['email', ''],
    phone: ['phone', ''],
    phoneCode: ['phone_country', 'ES'],
  },
  [['phone', 'phoneCode']],
);
export type Profile = typeof profileForm.initial;

type BackendProfile = ReturnType<typeof profileForm.toRequestBody>;

export type CustomerInfo = { id: Id } & Partial<BackendProfile>;

/**
 * `satisfies` makes the compiler reject a field that is added to `profileForm` but has no parser
 * here. The type requires only `id`; the other fields may be missing.
 */
export const parseCustomerInfo = record<CustomerInfo>({ id }, {
  firstname: text,
  lastname: text,
  email: text,
  phone: text,
  phone_country: text,
} satisfies Record<keyof BackendProfile, Parser<string>>);

/** The saved profile. Use these fields outside of the form. */
type SavedValues = Record<
  'currentPhone' | 'currentPhoneCode' | 'emailOriginal' | 'nameOriginal' | 'surnameOriginal',
  string
>;

/**
 * The type `Passwords`, the initial state and the clearing all build on this object, so they cover
 * a field that is added here. The list `unsaved` in the slice names its fields by hand.
 */
const emptyPasswords = { password: '', passwordNew: '', passwordNewRepeat: '' };
/** Fields of the form for a new password. */
export type Passwords = typeof emptyPasswords;

export type AccessDataState = EditedForm<Profile> &
  SavedValues &
  Passwords & {
    /** Empty until the profile has been loaded. */
    id: Id;
    error: FormError[] | null;
    /**
     * Separate from `error`, so that validating the profile doesn't erase the errors of the new
     * password.
     */
    errorPassword: FormError[] | null;
    /** True while the profile is being saved. */
    isLoading: boolean;
    isLoadingPassword: boolean;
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

/** Returns the saved profile, without the customer's unsaved changes. */
export const getSavedProfile = (state: Readonly<SavedValues>): Profile => ({
  name: state.nameOriginal,
  surname: state.surnameOriginal,
  email: state.emailOriginal,
  phone: state.currentPhone,
  phoneCode: state.currentPhoneCode,
});

/** Stores the saved profile. Keeps what the customer has changed in the form. */
const storeProfile = (state: EditedForm<Profile> & SavedValues, profile: Profile) =>
  Object.assign(state, profileForm.refill(state, profile), {
    nameOriginal: profile.name,
    surnameOriginal: profile.surname,
    emailOriginal: profile.email,
    currentPhone: profile.phone,
    currentPhoneCode: profile.phoneCode,
  } satisfies SavedValues);

/**
 * `currentPhoneCode` repeats the default of `phoneCode` in `profileForm`. A reset before the
 * profile is loaded copies it into the form, so a different value would change the country there.
 */
const initial: AccessDataState = {
  ...profileForm.initial,
  loaded: profileForm.initial,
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
};

/**
 * Leaves the profile fields as typed: after a password change, a new e-mail address may still have
 * to be saved. Returns nothing, so Immer keeps the changes made to `state`.
 */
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
/**
 * Unlike a reset of the form, this also drops the id and the saved profile.
 */
export const clearAccessData = createAction(AccessDataTypes.CLEAR_ACCESS_DATA);

export const AccessDataReducer = slice({
  key: 'AccessDataReducer',
  owner: 'customer',
  unsaved: ['password', 'passwordNew', 'passwordNewRepeat', 'isLoading', 'isLoadingPassword'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCustomerInfoSuccess, (state, { payload }) => {
        state.id = payload.id;
        storeProfile(state, profileForm.fromBackend(payload));
      })
      .addCase(putCustomerInfoSuccess, (state, { payload }) => {
        storeProfile(state, payload);
        // Later changes are measured against what was just saved. After a new e-mail address is
        // saved, `getChanges` no longer reports it, so the next save of a name doesn't ask for the
        // password.
        state.loaded = payload;
        clearPasswordsAndErrors(state);
      })
      .addCase(putCustomerPasswordSuccess, clearPasswordsAndErrors)
      .addCase(putCustomerInfoFailed, (state, { payload }) => {
        // A refusal by the backend sends no payload, which removes older validation errors.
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
        const saved = getSavedProfile(state);
        // Moving `loaded` along also settles a conflict. If 'Ana' was loaded and another device
        // saved 'Eva', all three versions become 'Eva' and `getProfileConflict` returns ''.
        Object.assign(state, saved, { loaded: saved });
        clearPasswordsAndErrors(state);
      })
      .addCase(clearAccessData, () => initial),
  ),
});
