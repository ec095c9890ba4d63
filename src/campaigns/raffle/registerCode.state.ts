/*
 * Holds the state of the form that enters a code in the raffle: the typed code, its validation
 * error, the running request and the outcome. A submission first clears the old error and
 * responses, then records `sentCode`, and later stores either a success or a request error. After
 * the request, the actions compare `sentCode` with their own code to learn whether the form is
 * still open. Closing the form of a known card resets only `sentCode` and the modal flag, while
 * `clearRegisterState` resets everything.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';
import type { CampaignResponse, RequestFailure } from '../responses.rules';

/** Response to a registered code, with that code. */
type RegisteredCodeResponse = CampaignResponse & { registeredCode: string };

export type RegisterCodeState = {
  /**
   * Text as typed, with any outer spaces. Validation trims a copy, so the stored text can differ
   * from the code that was checked.
   */
  formCode: string;
  /** Code that the form has sent last. Closing the form clears it. */
  sentCode: Id;
  /**
   * Errors found before sending. Null means that none are known, and failures of the request go to
   * `requestError` instead.
   */
  error: FormError[] | null;
  /**
   * While this is true, `registerRaffleCode` returns at once, so a second tap sends nothing.
   */
  loadingRegister: boolean;
  success: RegisteredCodeResponse | null;
  requestError: RequestFailure | null;
  /**
   * Set when the backend answers NOT_IN_RGPD and the form that sent the code is still open.
   */
  isRgpdModalOpen: boolean;
  isPhysicalModalOpen: boolean;
};

/**
 * `SET_LOADING_REGISTER` is also an action type of the customer's registration: it sets the loading state of both
 * forms.
 */
export const RegisterCodeType = actionTypes(
  'SET_CODE_FORM',
  'SET_CODE_ERROR',
  'SET_CODE_REQUEST_ERROR',
  'SET_LOADING_REGISTER',
  'SET_CODE_REGISTER_SUCESS',
  'CLEAR_STATE',
  'CLEAR_CODE_FORM',
  'CLEAR_ERROR_FORM',
  'CLEAR_REQUEST_ERROR',
  'CLEAR_RESPONSES_REQUEST',
);

const initial: RegisterCodeState = {
  formCode: '',
  sentCode: '',
  error: null,
  loadingRegister: false,
  success: null,
  requestError: null,
  isRgpdModalOpen: false,
  isPhysicalModalOpen: false,
};

/** Sets a field of the state, and clears the code's error. */
export const setCodeForm = createAction<Field<RegisterCodeState>>(RegisterCodeType.SET_CODE_FORM);
export const setError = createAction<FormError[]>(RegisterCodeType.SET_CODE_ERROR);
export const setRequestError = createAction<RequestFailure>(RegisterCodeType.SET_CODE_REQUEST_ERROR);
/**
 * Given to `mutate` as its `busy` action.
 */
export const setLoading = createAction<boolean>(RegisterCodeType.SET_LOADING_REGISTER);
/**
 * The payload carries the trimmed code, because `formCode` has already been emptied when this is
 * dispatched.
 */
export const setRegisterSuccess = createAction<RegisteredCodeResponse>(RegisterCodeType.SET_CODE_REGISTER_SUCESS);
export const clearRegisterState = createAction(RegisterCodeType.CLEAR_STATE);
export const clearFormCode = createAction(RegisterCodeType.CLEAR_CODE_FORM);
export const clearError = createAction(RegisterCodeType.CLEAR_ERROR_FORM);
/** Also clears `requestError` of the form for personal data. */
export const clearRequestError = createAction(RegisterCodeType.CLEAR_REQUEST_ERROR);
/**
 * Dispatched before each registration, so that the outcome of an earlier code isn't taken for that
 * of the new one.
 */
export const clearResponsesRequest = createAction(RegisterCodeType.CLEAR_RESPONSES_REQUEST);

export const RegisterCodeReducer = slice({
  key: 'RegisterCodeReducer',
  owner: 'customer',
  saved: ['formCode'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setCodeForm, (state, action) => {
        setField(state, action);
        // Happens for whichever field is set, so recording `sentCode` or opening a modal drops the
        // error as well.
        state.error = null;
      })
      .addCase(setError, (state, { payload }) => {
        state.error = payload;
      })
      .addCase(setRequestError, (state, { payload }) => {
        state.requestError = payload;
      })
      .addCase(setLoading, (state, { payload }) => {
        state.loadingRegister = payload;
      })
      .addCase(setRegisterSuccess, (state, { payload }) => {
        state.success = payload;
      })
      .addCase(clearFormCode, (state) => {
        state.formCode = '';
      })
      .addCase(clearError, (state) => {
        state.error = null;
      })
      .addCase(clearRequestError, (state) => {
        state.requestError = null;
      })
      .addCase(clearResponsesRequest, (state) => {
        state.requestError = null;
        state.success = null;
      })
      .addCase(clearRegisterState, () => initial),
  ),
});
