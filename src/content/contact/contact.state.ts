/*
 * Keeps the contact form in the Redux store: the typed values, the errors of the last attempt and
 * the loading flag. A field changes through `setContactState` with its name and new value. A
 * successful message and a new visit both put back `initial`, which also drops errors and the
 * loading flag.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

export type ContactState = {
  name: string;
  surname: string;
  email: string;
  phone: string;
  /**
   * After a success, `apiPostCustomerContact` compares this text with the sent one to decide
   * whether the form may be cleared.
   */
  message: string;
  /** Reason of the message. */
  option: string;
  /** Second reason. The form shows it only if `hasSubcategories(option)` is true. */
  option2: string;
  /**
   * Consent to the privacy policy. It affects the request of a guest only.
   */
  checkBoxTerms: boolean;
  messageSent: boolean;
  /**
   * `null` if there are no errors.
   */
  error: FormError[] | null;
  isLoading: boolean;
};

export const ContactTypes = actionTypes(
  'SET_CONTACT_STATE',
  'SET_LOADING_CONTACT',
  'POST_CONTACT_FAILED',
  'POST_CONTACT_SUCCESS',
  'CLEAR_DATA_CONTACT',
);

const initial: ContactState = {
  name: '',
  surname: '',
  email: '',
  phone: '',
  message: '',
  option: '',
  option2: '',
  checkBoxTerms: false,
  messageSent: false,
  error: null,
  isLoading: false,
};

export const setContactState = createAction<Field<ContactState>>(ContactTypes.SET_CONTACT_STATE);
export const setLoadingState = createAction<boolean>(ContactTypes.SET_LOADING_CONTACT);
/** Stores the form's errors, or clears them if there are none. */
export const postContactFailed = createAction<FormError[] | undefined>(ContactTypes.POST_CONTACT_FAILED);
export const postContactSuccess = createAction(ContactTypes.POST_CONTACT_SUCCESS);
export const clearDataContact = createAction(ContactTypes.CLEAR_DATA_CONTACT);

/**
 * `isLoading` is listed as unsaved because it describes a running request: a restored `true` would
 * have no request left to reset it.
 */
export const ContactReducer = slice({
  key: 'ContactReducer',
  owner: 'customer',
  unsaved: ['isLoading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setContactState, setField)
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(postContactFailed, (state, { payload = null }) => {
        // An action without errors has the payload `undefined`, which the default turns into
        // `null`, so a valid form loses its old errors.
        state.error = payload;
      })
      .addCase(postContactSuccess, () => initial)
      .addCase(clearDataContact, () => initial),
  ),
});
