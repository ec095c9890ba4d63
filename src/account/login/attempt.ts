import type { Action } from '@reduxjs/toolkit';
import type { AppThunk } from '@/app/store';
import { isLoginShown } from './closeLogin';

/** Tells whether what an answer depends on is still what it was when it was asked for. */
function whileSame(read: () => readonly unknown[]): () => boolean {
  const asked = read();
  return () => read().every((value, index) => value === asked[index]);
}

let openings = 0;

/** The login opens: whatever was asked for in an earlier one counts for nothing. */
export const beginLogin = (): void => void (openings += 1);

export type Attempt = {
  /** The customer waits for the answer: the same one, in the same login, which is still there. */
  isAwaited: () => boolean;
  /** Lets a handler run only then. */
  ifAwaited: <Args extends unknown[]>(run: (...args: Args) => void) => (...args: Args) => void;
  /** A busy flag of the form, which by the end may be another attempt's. */
  busy: (flag: (on: boolean) => Action) => (on: boolean) => AppThunk;
};

/** `isSame` tells whether the form is still the one that asked. */
export const newAttempt = (isSame: () => boolean, isAwaited = isSame): Attempt => ({
  isAwaited,
  ifAwaited:
    (run) =>
    (...args) => {
      if (isAwaited()) run(...args);
    },
  busy: (flag) => (on) => (dispatch) => {
    if (isSame()) dispatch(flag(on));
  },
});

/** Whatever is sent for the customer whom the form names. */
export const beginAttempt = (): AppThunk<Attempt> => (_, getState) => {
  const isSame = whileSame(() => {
    const { username, phone, phoneCode } = getState().LoginReducer;
    return [openings, username, phone, phoneCode];
  });
  return newAttempt(isSame, () => isSame() && isLoginShown());
};

let links = 0;

/** A link logs in unless another was opened after it, or somebody has logged in or out meanwhile. */
export const beginLink = (): AppThunk<() => boolean> => (_, getState) => {
  links += 1;
  return whileSame(() => [links, getState().UserReducer.accessToken]);
};
