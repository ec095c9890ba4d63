import type { Action } from '@reduxjs/toolkit';
import { callApi } from '@/api/callApi';
import type { SentRequest } from '@/api/endpoint';
import type { OnError, OnSuccess } from '@/api/onResponse';
import type { Load } from '@/api/useLoad';
import type { RootState } from '@/app/store';
import type { NumberText } from '@/catalog/product/product.state';

type Source<Answer> = {
  send: (state: RootState, onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Answer>;
  busy: (on: boolean) => Action;
  succeeded: (answer: Answer) => Action;
  /** The type of the action that tells of a refusal. */
  failed: string;
  /** Which post is asked for. The answer comes too late once another one has been chosen. */
  subject?: (state: RootState) => NumberText;
};

/** Reads posts into their slice, for the screen that shows them and says itself when there are none. */
export const readPosts =
  <Answer>({ send, busy, succeeded, failed, subject }: Source<Answer>): Load =>
  (onFailed, isAwaited) =>
  (dispatch, getState) => {
    const asked = subject?.(getState());
    return dispatch(
      callApi((...on) => send(getState(), ...on), {
        busy,
        onSuccess: (answer) => {
          if (isAwaited() && subject?.(getState()) === asked) dispatch(succeeded(answer));
        },
        onError: () => void dispatch({ type: failed }),
        onFailed,
      }),
    );
  };
