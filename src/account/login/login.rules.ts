import type { LoginState } from './login.state';
import type { LoginRememberState } from './loginRemember.state';

/** Returns the customer's e-mail address, or an empty string if only a phone number is known. */
export const emailOf = ({ dataLoginCheck, username }: Pick<LoginState, 'dataLoginCheck' | 'username'>): string =>
  dataLoginCheck?.email || username;

const isSame = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();

/** Returns the remembered password, or an empty string if it is another customer's. */
export const passwordFor = (email: string, remembered: LoginRememberState): string =>
  email && isSame(email, remembered.passwordOwnerRememberLogin) ? remembered.passwordRememberLogin : '';

export const isRemembered = ({ phoneRememberLogin, usernameRememberLogin }: LoginRememberState): boolean =>
  Boolean(phoneRememberLogin || usernameRememberLogin);

type Profile = { email?: string; phone?: string };

export const isRememberedAs = (
  { email = '', phone = '' }: Profile,
  { phoneRememberLogin, usernameRememberLogin }: LoginRememberState,
): boolean =>
  usernameRememberLogin ? isSame(email, usernameRememberLogin) : phone !== '' && phone === phoneRememberLogin;

/** Some texts are written for the middle of a sentence. */
export const capitalised = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** Turns "ANA maría" into "Ana maría". */
export const greetedName = (name: string): string => capitalised(name.toLowerCase());
