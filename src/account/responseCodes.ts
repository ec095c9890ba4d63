/** Response codes after which the customer must do or decide something, such as typing a code. */
export const AuthResponseCode = {
  /** The backend has sent a code, usually by SMS. Ask the customer for it. */
  SMS_CODE: '-2',
  /** The e-mail address isn't confirmed yet. */
  UNCONFIRMED: '-3',
  /** The login has succeeded, but the account has another postal code than the app. */
  OTHER_PLACE: '-4',
  /** The backend has sent a code by e-mail. */
  EMAIL_CODE: '-9',
} as const;
