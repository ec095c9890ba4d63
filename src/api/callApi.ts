import type { Action } from '@reduxjs/toolkit';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import type { OnFailed } from './answer';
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
  /** The operation wasn't done, whatever the reason: what a screen notes that has nothing to show now. */
  onFailed?: OnFailed;
};

/** The backend's own words to the customer, if it has any. */
export function wordsOf(failure: Failure): string | undefined {
  const { code, message } = answerOf(failure).outcome;
  return String(code) === '-1' ? message : undefined;
}

/** Says what the backend said, or that the request was refused. */
export const showFailure = (failure: Failure): void =>
  AlertManager.singleAlert(wordsOf(failure) || strings('error.server400'));

/** For a screen that says itself that it has nothing to show. */
export function showWords(failure: Failure): void {
  const words = wordsOf(failure);
  if (words) AlertManager.singleAlert(words);
}

/** Whatever its status says, an answer that tells what is wrong is a refusal. */
const isRefusal = ({ code, message }: Outcome): boolean =>
  String(code) === '-1' || (Number(code) < 0 && Boolean(message));

/** Says that the backend could not be reached. */
export const showLost = (): void => AlertManager.singleAlert(strings('error.networkError'));

/**
 * What nearly every action is: busy on, request, store the answer or say what went wrong, busy off.
 * One that comes after the customer who asked has left counts for nothing.
 * Resolves to true when the operation was done.
 */
export function callApi<Answer>(
  send: (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Answer>,
  { busy, onSuccess, codes = {}, onLost, onFailed, onError = onFailed ? showWords : showFailure }: Handlers<Answer>,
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
      const outcome = outcomeOf(answer);
      if (isRefusal(outcome) || String(outcome.code) in codes) return refuse(tag, answer);
      await onSuccess?.(answer as Answer, tag);
      done = true;
    };
    if (busy) dispatch(busy(true));
    try {
      const wasAnswered = await dispatch(send(refused, answered));
      if (!wasAnswered && !hasLeft()) onLost?.();
      if (!done && !hasLeft()) onFailed?.(wasAnswered ? 'refused' : 'lost');
    } finally {
      if (busy) dispatch(busy(false));
    }
    return done;
  };
}
