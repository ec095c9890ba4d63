import { type Action, createAction, createReducer } from '@reduxjs/toolkit';
import { flag, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** Response to the login's first step: the customer's contact data, and the ways to log in. */
export type LoginCheck = {
  security_info?: {
    security_info_validated_phone?: boolean;
    security_info_finger_print_active?: boolean;
  };
  email?: string;
  phone?: string;
};

export const parseLoginCheck = record<LoginCheck>(
  {},
  {
    email: text,
    phone: text,
    security_info: record({}, { security_info_validated_phone: flag, security_info_finger_print_active: flag }),
  },
);

export type LoginState = {
  /** Rises when the login opens, and when the customer leaves its second step. Earlier requests are stale then. */
  opening: number;
  username: string;
  phone: string;
  phoneCode: string;
  password: string;
  checkBoxRemember: boolean;
  dataLoginCheck: LoginCheck | null;
  error: FormError[] | null;
  isLoading: boolean;
  isLoadingPostLoginSms: boolean;
  isLoadingPostLoginEmail?: boolean;
  isLoginPostResendEmail: boolean;
  /** One-time token of the last login link that was opened. */
  linkHash: string;
};

export const LoginTypes = actionTypes(
  'CLEAR_DATA_LOGIN',
  'LOGIN_START',
  'LOGIN_FAILED',
  'LOGIN_SUCCESS',
  'LOGIN_SUCCESS_CHECK',
  'LOGIN_FAILED_CHECK',
  'LOGIN_SUCCESS_SMS',
  'LOGIN_FAILED_SMS',
  'SET_LOADING_LOGIN',
  'SET_LOGIN_STATE',
);

const initial: LoginState = {
  opening: 0,
  username: '',
  phone: '',
  phoneCode: 'ES',
  password: '',
  checkBoxRemember: false,
  dataLoginCheck: null,
  error: null,
  isLoading: false,
  isLoadingPostLoginSms: false,
  isLoginPostResendEmail: false,
  linkHash: '',
};

/** Initial values that are restored for a new attempt, for example when another e-mail address is typed. */
const initialRequestFields = {
  dataLoginCheck: initial.dataLoginCheck,
  isLoading: initial.isLoading,
  isLoadingPostLoginSms: initial.isLoadingPostLoginSms,
  isLoadingPostLoginEmail: initial.isLoadingPostLoginEmail,
};

/** Clears the errors of the form. */
export const loginStart = createAction(LoginTypes.LOGIN_START);
/** Stores the errors of the form. Without a list, clears them. */
export const loginFailed = createAction<FormError[] | undefined>(LoginTypes.LOGIN_FAILED);
export const loginSuccessCheck = createAction<LoginCheck>(LoginTypes.LOGIN_SUCCESS_CHECK);
export const setLoadingState = createAction<boolean>(LoginTypes.SET_LOADING_LOGIN);
export const setLoginState = createAction<Field<LoginState>>(LoginTypes.SET_LOGIN_STATE);
export const clearDataLogin = createAction(LoginTypes.CLEAR_DATA_LOGIN);

/** Fields that identify an attempt to log in. If one of them changes, the pending login requests are stale. */
const attemptFields: readonly (keyof LoginState)[] = ['opening', 'username', 'phone', 'phoneCode'];

/** Returns true if the action makes the pending login requests stale. */
export const isNewLoginAttempt = (action: Action): boolean =>
  clearDataLogin.match(action) || (setLoginState.match(action) && attemptFields.includes(action.payload.prop));

export const LoginReducer = slice({
  key: 'LoginReducer',
  owner: 'customer',
  keptAtLogout: ['opening'],
  unsaved: [
    'password',
    'linkHash',
    'isLoading',
    'isLoadingPostLoginSms',
    'isLoadingPostLoginEmail',
    'isLoginPostResendEmail',
  ],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(loginStart, (state) => {
        state.error = null;
      })
      .addCase(loginFailed, (state, { payload }) => {
        state.error = payload ?? null;
      })
      .addCase(loginSuccessCheck, (state, { payload }) => {
        state.dataLoginCheck = payload;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setLoginState, (state, action) => {
        const { prop, value } = action.payload;
        if (attemptFields.includes(prop) && state[prop] !== value) Object.assign(state, initialRequestFields);
        setField(state, action);
        // Customers log in with an e-mail address or a phone. If a password manager fills in both, the last one wins.
        if (prop === 'username' && value) state.phone = '';
        if (prop === 'phone' && value) state.username = '';
      })
      .addCase(clearDataLogin, ({ opening, linkHash }) => ({ ...initial, opening: opening + 1, linkHash })),
  ),
});
