/*
 * Turns an object of changes into one `set` action per field, dispatched in the order of its keys,
 * so subscribers can see intermediate states.
 */
import type { Action } from '@reduxjs/toolkit';
import type { AppThunk } from '.';
import type { Field } from './slice';

/** Returns a function that changes several fields: `createFieldsSetter<CheckoutState>(setCheckoutState)`. */
export const createFieldsSetter =
  <State>(set: (field: Field<State>) => Action) =>
  (changes: Partial<State>): AppThunk =>
  (dispatch) => {
    for (const [prop, value] of Object.entries(changes)) dispatch(set({ prop, value } as Field<State>));
  };
