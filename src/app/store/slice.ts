import { type PayloadAction, type Reducer, type UnknownAction, createAction } from '@reduxjs/toolkit';

/** The action types of a slice, each equal to its name. */
export function actionTypes<const T extends string>(...names: T[]): { readonly [K in T]: K } {
  return Object.fromEntries(names.map((name) => [name, name])) as { readonly [K in T]: K };
}

/** One field of a slice and its new value, typed together. */
export type Field<S> = { [K in keyof S]-?: { prop: K; value: S[K] } }[keyof S];

/** The transition behind every slice's generic setter. */
export function setField<S extends object>(state: S, action: PayloadAction<Field<S>>): void {
  const { prop, value } = action.payload;
  state[prop] = value;
}

/** Returns the customer's slices to their first state. Dispatched once, at logout. */
export const clearPersonalData = createAction('SET_USER_LOGOUT');

type SliceOptions<K extends string, S> = {
  key: K;
  /** Whose it is: what belongs to the customer goes at logout, and nothing else does. */
  owner: 'customer' | 'device';
  /** Fields of a customer's slice that stay at logout. */
  keptAtLogout?: readonly (keyof S)[];
  reducer: Reducer<S>;
  /** Never written to the device: `true` for the whole slice, or the names of its busy flags, timers and typed secrets. */
  unsaved?: true | readonly (keyof S)[];
  /** In place of `unsaved`, where less is saved than not. */
  saved?: readonly (keyof S)[];
  /** Written to the device's secure storage instead of the snapshot. */
  secret?: readonly (keyof S)[];
  /**
   * Outlives a crash: who the customer is, where they buy, what they have chosen. All else is loaded anew after one.
   * `true` for the whole slice, or the names of its fields.
   */
  keptAfterCrash?: true | readonly (keyof S)[];
};

export type Slice<K extends string = string, S = unknown> = {
  readonly key: K;
  readonly reducer: Reducer<S>;
  readonly initial: S;
  readonly unsaved: true | readonly (keyof S)[];
  readonly saved?: readonly (keyof S)[];
  readonly secret: readonly (keyof S)[];
  readonly keptAfterCrash: true | readonly (keyof S)[];
};

/** One slice of the state tree, with what the store must know about saving and clearing it. */
export function slice<const K extends string, S>(options: SliceOptions<K, S>): Slice<K, S> {
  const { key, reducer, unsaved = [], saved, owner, keptAtLogout = [], secret = [], keptAfterCrash = [] } = options;
  const initial = reducer(undefined, { type: '@@INIT' });
  const left = (state: S): S => ({
    ...initial,
    ...Object.fromEntries(keptAtLogout.map((field) => [field, state[field]])),
  });
  const clearing = (state: S | undefined, action: UnknownAction): S =>
    owner === 'customer' && state && clearPersonalData.match(action) ? left(state) : reducer(state, action);
  return { key, reducer: clearing, initial, unsaved, saved, secret, keptAfterCrash };
}
