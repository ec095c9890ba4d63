import type { LoginState } from './login.state';
import type { RememberedLoginState } from './loginRemember.state';

/** Returns the customer's e-mail address, or an empty string if only a phone number is known. */
export const getLoginEmail = ({ dataLoginCheck, username }: Pick<LoginState, 'dataLoginCheck' | 'username'>): string =>
  dataLoginCheck?.email || username;

const equalsIgnoringCase = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();

/** Returns the remembered password, or an empty string if it is another customer's. */
export const getRememberedPassword = (email: string, remembered: RememberedLoginState): string =>
  email && equalsIgnoringCase(email, remembered.passwordOwnerRememberLogin) ? remembered.passwordRememberLogin : '';

export const hasRememberedLogin = ({ phoneRememberLogin, usernameRememberLogin }: RememberedLoginState): boolean =>
  Boolean(phoneRememberLogin || usernameRememberLogin);

type Profile = { email?: string; phone?: string };

export const isRememberedCustomer = (
  { email = '', phone = '' }: Profile,
  { phoneRememberLogin, usernameRememberLogin }: RememberedLoginState,
): boolean =>
  usernameRememberLogin
    ? equalsIgnoringCase(email, usernameRememberLogin)
    : phone !== '' && phone === phoneRememberLogin;

export const capitalizeFirstLetter = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** Turns "ANA maría" into "Ana maría". */
export const toSentenceCase = (name: string): string => capitalizeFirstLetter(name.toLowerCase());
