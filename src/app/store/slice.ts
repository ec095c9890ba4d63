import { type PayloadAction, type Reducer, type UnknownAction, createAction } from '@reduxjs/toolkit';

/** Returns an object with the given names as keys and as values. */
export function actionTypes<const T extends string>(...names: T[]): { readonly [K in T]: K } {
  return Object.fromEntries(names.map((name) => [name, name])) as { readonly [K in T]: K };
}

/** Name and value of one field of a slice. */
export type Field<S> = { [K in keyof S]-?: { prop: K; value: S[K] } }[keyof S];

/** Reducer for an action that sets any one field of a slice. */
export function setField<S extends object>(state: S, action: PayloadAction<Field<S>>): void {
  const { prop, value } = action.payload;
  state[prop] = value;
}

/** Resets all slices with `owner: 'customer'`, except for their `keptAtLogout` fields. Dispatched at logout. */
export const clearPersonalData = createAction('SET_USER_LOGOUT');

type SliceOptions<K extends string, S> = {
  key: K;
  /** A logout resets the slices of the customer and keeps those of the device. */
  owner: 'customer' | 'device';
  /** Fields of a customer's slice that a logout keeps. */
  keptAtLogout?: readonly (keyof S)[];
  reducer: Reducer<S>;
  /**
   * Fields that aren't saved on the device, such as loading flags, timers and typed secrets; `true` for the whole
   * slice. Fields whose names begin with `error` are never saved, and needn't be listed.
   */
  unsaved?: true | readonly (keyof S)[];
  /**
   * The only fields that are saved, besides those in `secret`. Use it instead of `unsaved` if most fields aren't saved.
   */
  saved?: readonly (keyof S)[];
  /** Fields that are saved in the device's secure storage. */
  secret?: readonly (keyof S)[];
  /**
   * Fields that are kept after a crash, for example the customer and their choices. `true` for the whole slice. All
   * other fields are reset, since most can be fetched again.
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

/** Defines a slice of the Redux store, and how it is saved and cleared. */
export function slice<const K extends string, S>(options: SliceOptions<K, S>): Slice<K, S> {
  const { key, reducer, unsaved = [], saved, owner, keptAtLogout = [], secret = [], keptAfterCrash = [] } = options;
  const initial = reducer(undefined, { type: '@@INIT' });
  const resetState = (state: S): S => ({
    ...initial,
    ...Object.fromEntries(keptAtLogout.map((field) => [field, state[field]])),
  });
  const reducerWithLogout = (state: S | undefined, action: UnknownAction): S =>
    owner === 'customer' && state && clearPersonalData.match(action) ? resetState(state) : reducer(state, action);
  return { key, reducer: reducerWithLogout, initial, unsaved, saved, secret, keptAfterCrash };
}
