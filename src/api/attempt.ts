import type { AppThunk } from '@/app/store';
import { callApi, showFailure, showLost } from './callApi';
import type { SentRequest } from './endpoint';
import type { Failure, OnError, OnSuccess, Outcome } from './onResponse';

export type Send<Answer = Outcome> = (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Answer>;

/**
 * Sends a change that may be done though it has failed: its answer can get lost, and a phone sends by itself again what
 * got none, which is refused then. Who has read what became of it calls `explain` if it really wasn't done.
 */
export const attempt =
  <Answer>(
    send: Send<Answer>,
    onRefused: (failure: Failure) => void = showFailure,
  ): AppThunk<Promise<{ answer?: Answer; explain?: () => void }>> =>
  async (dispatch) => {
    let answer: Answer | undefined;
    let explain: (() => void) | undefined;
    await dispatch(
      callApi(send, {
        onSuccess: (given) => void (answer = given),
        onError: (failure) => void (explain = () => onRefused(failure)),
        onLost: () => void (explain = showLost),
        // That the backend is in trouble has been said already.
        onFailed: () => void (explain ??= () => undefined),
      }),
    );
    return { answer, explain };
  };
