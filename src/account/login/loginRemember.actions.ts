import type { LoginName } from '@/api/account.endpoints';
import type { AppThunk } from '@/app/store';
import { setFields } from '@/app/store/setFields';
import { nationalPhone } from '@/ui/forms/rules/phones';
import type { AccessDataState, CustomerInfo } from '../accessData/accessData.state';
import { isRememberedAs, passwordFor } from './login.rules';
import { type LoginRememberState, setLoginRememberState } from './loginRemember.state';

const change = setFields<LoginRememberState>(setLoginRememberState);

/** Keeps a customer's password for the fingerprint; an empty one forgets it. */
export const rememberPassword = (password: string, email: string) =>
  change({ passwordOwnerRememberLogin: password && email, passwordRememberLogin: password });

/** The next login opens with the customer who has just logged in. The name follows with the profile. */
export const rememberCustomer =
  ({ username, phone, phoneCode }: LoginName): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const phoneRememberLogin = await nationalPhone(phone, phoneCode);
    dispatch(
      change({
        nameRememberLogin: '',
        usernameRememberLogin: username,
        codePhoneRememberLogin: phoneCode,
        phoneRememberLogin,
      }),
    );
  };

/** Nobody but its owner may come near a remembered password: with another customer it goes. */
export const forgetOthersPassword =
  (email: string): AppThunk =>
  (dispatch, getState) => {
    const remembered = getState().LoginRememberReducer;
    if (remembered.passwordRememberLogin && !passwordFor(email, remembered)) dispatch(rememberPassword('', ''));
  };

/** A password that the backend has just taken is the owner's by now: the fingerprint would go on sending the old one. */
export const updateRememberedPassword =
  (password: string, email: string): AppThunk =>
  (dispatch, getState) => {
    if (passwordFor(email, getState().LoginRememberReducer)) dispatch(rememberPassword(password, email));
  };

/** A remembered customer has changed the e-mail address or the phone: the next login opens with the new ones. */
export const updateRememberedLogin =
  ({ emailOriginal, currentPhone, email, phone, phoneCode }: AccessDataState): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const remembered = getState().LoginRememberReducer;
    const password = passwordFor(emailOriginal, remembered);
    if (password) dispatch(rememberPassword(password, email));
    if (!isRememberedAs({ email: emailOriginal, phone: currentPhone }, remembered)) return;
    const changed: Partial<LoginRememberState> =
      remembered.usernameRememberLogin !== ''
        ? { usernameRememberLogin: email }
        : { phoneRememberLogin: await nationalPhone(phone, phoneCode), codePhoneRememberLogin: phoneCode };
    dispatch(change(changed));
  };

/** What the profile that has been read tells of the remembered customer. */
export const syncRememberedCustomer =
  (profile: CustomerInfo): AppThunk =>
  (dispatch, getState) => {
    if (profile.email) dispatch(forgetOthersPassword(profile.email));
    if (profile.firstname && isRememberedAs(profile, getState().LoginRememberReducer)) {
      dispatch(setLoginRememberState({ prop: 'nameRememberLogin', value: profile.firstname }));
    }
  };

/** The next login opens with the customer whose profile this is; without one, with nobody. */
export const rememberProfile = (profile?: AccessDataState) =>
  change({
    nameRememberLogin: profile?.nameOriginal ?? '',
    usernameRememberLogin: profile?.emailOriginal ?? '',
    codePhoneRememberLogin: profile?.currentPhoneCode ?? '',
    phoneRememberLogin: profile?.currentPhone ?? '',
  });
