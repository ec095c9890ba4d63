import type { LoginState } from './login.state';
import type { LoginRememberState } from './loginRemember.state';

/** The e-mail by which the backend knows who logs in; empty when only a phone was given that it doesn't know. */
export const emailOf = ({ dataLoginCheck, username }: Pick<LoginState, 'dataLoginCheck' | 'username'>): string =>
  dataLoginCheck?.email || username;

const isSame = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();

/** The remembered password, for the customer whose it is. */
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

/** Some texts are written to stand inside a sentence. */
export const capitalised = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** "ANA maría" is greeted as "Ana maría". */
export const greetedName = (name: string): string => capitalised(name.toLowerCase());
