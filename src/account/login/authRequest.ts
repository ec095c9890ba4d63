import type { Action } from '@reduxjs/toolkit';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import type { MutationResult } from '@/api/result';
import { apiGetGlobalConfig, getProposedStore } from '@/app/configuration/app.actions';
import type { AppDispatch, AppThunk, RootState } from '@/app/store';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { type LoginResponse, parseLogin } from '../account.endpoints';
import { AuthResponseCode } from '../responseCodes';
import { isLoginShown } from './closeLogin';

type AuthRequestOptions = {
  /** Sets the form's busy flag. Not called once the request is stale: the flag may belong to a newer one. */
  busy?: (on: boolean) => Action;
  /** Response codes that the caller handles. Responses with the status 200 can have them, too. */
  handledCodes?: readonly string[];
};

/**
 * Sends a login or registration request. The result is `stale` if `staleIfChanged` returns another value after the
 * response than before the request, for example because the form has changed. The caller shows errors.
 */
export const sendAuthRequest =
  <Answer>(
    staleIfChanged: (state: RootState) => string,
    change: Mutation<Answer>,
    { busy, handledCodes }: AuthRequestOptions = {},
  ): AppThunk<Promise<MutationResult<Answer>>> =>
  async (dispatch, getState) => {
    const subject = staleIfChanged(getState());
    const isSame = () => staleIfChanged(getState()) === subject;
    const setBusy = (on: boolean) => (dispatch: AppDispatch) => void (busy && isSame() && dispatch(busy(on)));
    const send = mutate(change, {
      unverifiable: true,
      // A changed form can send its own request without waiting for this one.
      topic: `${change.tag} ${subject}`,
      busy: setBusy,
      handledCodes,
      showsError: false,
    });
    let result = await dispatch(send);
    if (getProposedStore(result) && isSame()) {
      dispatch(setBusy(true));
      // The backend has removed the store. Move to the new one, which ends in the cart's queue, and try again.
      await dispatch(apiGetGlobalConfig());
      await dispatch(runInCartQueue(undefined, async () => undefined));
      if (isSame()) result = await dispatch(send);
    }
    return isSame() ? result : { is: 'stale' };
  };

/** Returns an id that changes with each attempt, see `isNewLoginAttempt`. */
const getLoginFormId = ({ LoginReducer: { opening, username, phoneCode, phone } }: RootState) =>
  [opening, username, phoneCode, phone].join(' ');

/**
 * Sends a request for the customer in the login's form. The result is `stale` if the login has been closed or changed.
 */
export const sendLoginRequest =
  <Answer>(change: Mutation<Answer>, options: AuthRequestOptions): AppThunk<Promise<MutationResult<Answer>>> =>
  async (dispatch) => {
    const result = await dispatch(sendAuthRequest(getLoginFormId, change, options));
    return isLoginShown() ? result : { is: 'stale' };
  };

/** Returns the data of a successful login, or `undefined`. A refusal with the code `OTHER_PLACE` is a success, too. */
export function loginDataOf(result: MutationResult<LoginResponse>): LoginResponse | undefined {
  if (result.is === 'done') return result.data;
  return result.is === 'refused' && result.code === AuthResponseCode.OTHER_PLACE ? parseLogin(result.body) : undefined;
}
