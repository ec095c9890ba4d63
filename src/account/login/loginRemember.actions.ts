import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import type { AccessDataState, CustomerInfo, Profile } from '../accessData/accessData.state';
import type { LoginName } from '../account.endpoints';
import { isRememberedCustomer, getRememberedPassword } from './login.rules';
import { type RememberedLoginState, setLoginRememberState } from './loginRemember.state';

const setRememberedFields = createFieldsSetter<RememberedLoginState>(setLoginRememberState);

/** Remembers a password. An empty string deletes the remembered one. */
export const rememberPassword = (password: string, email: string) =>
  setRememberedFields({ passwordOwnerRememberLogin: password && email, passwordRememberLogin: password });

/** Remembers the customer for the next login. The name is added when the profile is loaded. */
export const rememberCustomer =
  ({ username, phone, phoneCode }: LoginName): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const phoneRememberLogin = await toBackendPhone(phone, phoneCode);
    dispatch(
      setRememberedFields({
        nameRememberLogin: '',
        usernameRememberLogin: username,
        codePhoneRememberLogin: phoneCode,
        phoneRememberLogin,
      }),
    );
  };

/** Deletes the remembered password if it isn't this customer's. */
export const forgetOthersPassword =
  (email: string): AppThunk =>
  (dispatch, getState) => {
    const remembered = getState().LoginRememberReducer;
    if (remembered.passwordRememberLogin && !getRememberedPassword(email, remembered))
      dispatch(rememberPassword('', ''));
  };

/**
 * Updates the remembered password after a login or a change of the password. Otherwise, the fingerprint login would
 * fail.
 */
export const updateRememberedPassword =
  (password: string, email: string): AppThunk =>
  (dispatch, getState) => {
    if (getRememberedPassword(email, getState().LoginRememberReducer)) dispatch(rememberPassword(password, email));
  };

/** Updates the remembered customer after their e-mail address or phone number has changed. */
export const updateRememberedLogin =
  (before: Profile, { email, phone, phoneCode }: Profile): AppThunk =>
  (dispatch, getState) => {
    const remembered = getState().LoginRememberReducer;
    const password = getRememberedPassword(before.email, remembered);
    if (password) dispatch(rememberPassword(password, email));
    if (!isRememberedCustomer(before, remembered)) return;
    if (remembered.usernameRememberLogin) dispatch(setRememberedFields({ usernameRememberLogin: email }));
    if (remembered.phoneRememberLogin) {
      dispatch(setRememberedFields({ phoneRememberLogin: phone, codePhoneRememberLogin: phoneCode }));
    }
  };

/** Compares a loaded profile with the remembered customer: stores the name, or deletes another customer's password. */
export const syncRememberedCustomer =
  (profile: CustomerInfo): AppThunk =>
  (dispatch, getState) => {
    if (profile.email) dispatch(forgetOthersPassword(profile.email));
    if (profile.firstname && isRememberedCustomer(profile, getState().LoginRememberReducer)) {
      dispatch(setLoginRememberState({ prop: 'nameRememberLogin', value: profile.firstname }));
    }
  };

/** Remembers the profile's customer for the next login. Without a profile, forgets the remembered one. */
export const rememberProfile = (profile?: AccessDataState) =>
  setRememberedFields({
    nameRememberLogin: profile?.nameOriginal ?? '',
    usernameRememberLogin: profile?.emailOriginal ?? '',
    codePhoneRememberLogin: profile?.currentPhoneCode ?? '',
    phoneRememberLogin: profile?.currentPhone ?? '',
  });
