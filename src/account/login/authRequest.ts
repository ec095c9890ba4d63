import type { Action } from '@reduxjs/toolkit';
import { type LoginAnswer, parseLogin } from '@/api/account.endpoints';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import type { MutationResult } from '@/api/result';
import type { AppDispatch, AppThunk, RootState } from '@/app/store';
import { AnswerCode } from '../answerCodes';
import { isLoginShown } from './closeLogin';

type Attempt = {
  /** A busy flag of the form, which by the end may be another attempt's. */
  busy?: (on: boolean) => Action;
  /** Outcomes with a meaning of their own, which a success may carry, too. */
  handledCodes?: readonly string[];
};

/**
 * Sends what makes a customer of a guest, or leads there. It counts only while `about` gives the same: the form, and whom
 * it names. Of anything else 'stale' comes. What became of it is for the asker to tell.
 */
export const sendAuthRequest =
  <Answer>(
    about: (state: RootState) => string,
    change: Mutation<Answer>,
    { busy, handledCodes }: Attempt = {},
  ): AppThunk<Promise<MutationResult<Answer>>> =>
  async (dispatch, getState) => {
    const asked = about(getState());
    const isSame = () => about(getState()) === asked;
    const result = await dispatch(
      mutate(change, {
        unverifiable: true,
        // Another form doesn't wait for the end of this attempt.
        topic: `${change.tag} ${asked}`,
        busy: (on) => (dispatch: AppDispatch) => void (busy && isSame() && dispatch(busy(on))),
        handledCodes,
        showsError: false,
      }),
    );
    return isSame() ? result : { is: 'stale' };
  };

/** Which login it is, and for whom. */
const loginOf = ({ LoginReducer: { opening, username, phoneCode, phone } }: RootState) =>
  [opening, username, phoneCode, phone].join(' ');

/** The same for the customer whom the login's form names, while the login is there. */
export const sendLoginRequest =
  <Answer>(change: Mutation<Answer>, attempt: Attempt): AppThunk<Promise<MutationResult<Answer>>> =>
  async (dispatch) => {
    const result = await dispatch(sendAuthRequest(loginOf, change, attempt));
    return isLoginShown() ? result : { is: 'stale' };
  };

/** What lets a customer in, if anything does. An account that buys for another postal code says so as a refusal does. */
export function loginDataOf(result: MutationResult<LoginAnswer>): LoginAnswer | undefined {
  if (result.is === 'done') return result.data;
  return result.is === 'refused' && result.code === AnswerCode.OTHER_PLACE ? parseLogin(result.outcome) : undefined;
}
