import type { Action } from '@reduxjs/toolkit';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { type Failure, type OnError, type OnSuccess, type Outcome, answerOf, outcomeOf } from './onResponse';
import type { SentRequest } from './endpoint';
import type { RequestType } from './requestTypes';

type Result = void | Promise<void>;

type Handlers<Answer> = {
  /** The feature's busy flag: on while the request runs, off whatever became of it. */
  busy?: (on: boolean) => Action | AppThunk<unknown>;
  onSuccess?: (answer: Answer, tag: RequestType) => Result;
  /** Outcome codes to which the feature gives a meaning of its own, whatever the answer's status. */
  codes?: Readonly<Record<string, (outcome: Outcome, tag: RequestType) => Result>>;
  /** In place of the message that a refused request shows. */
  onError?: (failure: Failure, tag: RequestType) => Result;
  /** No answer came. Silent for what the app does by itself; `showLost` for what the customer asked for. */
  onLost?: () => void;
};

/** Says what the backend said, or that the request was refused. */
export function showFailure(failure: Failure): void {
  const { code, message } = answerOf(failure).outcome;
  AlertManager.singleAlert((String(code) === '-1' && message) || strings('error.server400'));
}

/** Says that the backend could not be reached. */
export const showLost = (): void => AlertManager.singleAlert(strings('global.messageWithoutInternetApp'));

/**
 * What nearly every action is: busy on, request, store the answer or say what went wrong, busy off.
 * An answer that the backend marks as refused, with a message, counts as refused whatever its status.
 * One that comes after the customer who asked has left counts for nothing.
 * Resolves to true when the operation was done.
 */
export function callApi<Answer>(
  send: (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Answer>,
  { busy, onSuccess, codes = {}, onError = showFailure, onLost }: Handlers<Answer>,
): AppThunk<Promise<boolean>> {
  const refuse: OnError = (tag, failure) => {
    const { outcome } = answerOf(failure);
    const own = codes[String(outcome.code)];
    return own ? own(outcome, tag) : onError(failure, tag);
  };

  return async (dispatch, getState) => {
    let done = false;
    const asker = getState().UserReducer.accessToken;
    const hasLeft = () => asker !== '' && getState().UserReducer.accessToken !== asker;
    const refused: OnError = (tag, failure) => (hasLeft() ? undefined : refuse(tag, failure));
    const answered: OnSuccess<unknown> = async (tag, answer) => {
      if (hasLeft()) return;
      const { code, message } = outcomeOf(answer);
      const isRefusal = String(code) === '-1' && Boolean(message);
      if (isRefusal || String(code) in codes) return refuse(tag, answer);
      await onSuccess?.(answer as Answer, tag);
      done = true;
    };
    if (busy) dispatch(busy(true));
    try {
      const wasAnswered = await dispatch(send(refused, answered));
      if (!wasAnswered && !hasLeft()) onLost?.();
    } finally {
      if (busy) dispatch(busy(false));
    }
    return done;
  };
}
