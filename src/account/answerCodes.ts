/** What stands between customers and what they want of their account, in the backend's codes. */
export const AnswerCode = {
  /** It has sent a code by SMS, without which it does nothing. */
  SMS_CODE: '-2',
  /** Their e-mail address isn't confirmed yet. */
  UNCONFIRMED: '-3',
  /** They are in, but the account buys for another place. */
  OTHER_PLACE: '-4',
  /** It has sent a code by e-mail. */
  EMAIL_CODE: '-9',
} as const;
