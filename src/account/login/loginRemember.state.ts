import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** Customer that the device remembers for the next login, also after a logout. */
export type RememberedLoginState = {
  nameRememberLogin: string;
  codePhoneRememberLogin: string;
  phoneRememberLogin: string;
  usernameRememberLogin: string;
  /** Password for logins and purchases with a fingerprint or face. Saving the security settings uses it, too. */
  passwordRememberLogin: string;
  /** E-mail address of the password's owner. Nobody else may use the password. */
  passwordOwnerRememberLogin: string;
};

export const LoginRememberTypes = actionTypes('SET_LOGIN_REMEMBER_STATE', 'CLEAR_DATA_LOGIN_REMEMBER');

const initial: RememberedLoginState = {
  nameRememberLogin: '',
  codePhoneRememberLogin: '',
  phoneRememberLogin: '',
  usernameRememberLogin: '',
  passwordRememberLogin: '',
  passwordOwnerRememberLogin: '',
};

export const setLoginRememberState = createAction<Field<RememberedLoginState>>(
  LoginRememberTypes.SET_LOGIN_REMEMBER_STATE,
);
export const clearDataRememberLogin = createAction(LoginRememberTypes.CLEAR_DATA_LOGIN_REMEMBER);

export const LoginRememberReducer = slice({
  key: 'LoginRememberReducer',
  owner: 'device',
  keptAfterCrash: true,
  secret: ['passwordRememberLogin'],
  reducer: createReducer(initial, (on) =>
    on.addCase(setLoginRememberState, setField).addCase(clearDataRememberLogin, () => initial),
  ),
});
