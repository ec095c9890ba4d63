import type { PayloadAction, Reducer, UnknownAction } from '@reduxjs/toolkit';

/** The action types of a slice, each equal to its name. */
export function named<const T extends string>(...names: T[]): { readonly [K in T]: K } {
  return Object.fromEntries(names.map((name) => [name, name])) as { readonly [K in T]: K };
}

/** One field of a slice and its new value, typed together. */
export type Field<S> = { [K in keyof S]-?: { prop: K; value: S[K] } }[keyof S];

/** The transition behind every slice's generic setter. */
export function setField<S extends object>(state: S, action: PayloadAction<Field<S>>): void {
  const { prop, value } = action.payload;
  state[prop] = value;
}

/** Returns the personal slices to their first state. Dispatched once, at logout. */
export const CLEAR_PERSONAL_DATA = 'CLEAR_PERSONAL_DATA';
export const clearPersonalData = () => ({ type: CLEAR_PERSONAL_DATA });

type SliceOptions<K extends string, S> = {
  key: K;
  reducer: Reducer<S>;
  /** Never written to the device: `true` for the whole slice, or the names of its busy flags, timers and typed secrets. */
  unsaved?: true | readonly (keyof S)[];
  /** In place of `unsaved`, where less is saved than not. */
  saved?: readonly (keyof S)[];
  /** Written to the device's secure storage instead of the snapshot. */
  secret?: readonly (keyof S)[];
  /** Belongs to the customer and goes at logout. */
  personal?: boolean;
  /**
   * Outlives a crash: who the customer is, where they buy, what they have chosen. All else is loaded anew after one.
   * `true` for the whole slice, or the names of its fields.
   */
  lasting?: true | readonly (keyof S)[];
};

export type Slice<K extends string = string, S = unknown> = {
  readonly key: K;
  readonly reducer: Reducer<S>;
  readonly initial: S;
  readonly unsaved: true | readonly (keyof S)[];
  readonly saved?: readonly (keyof S)[];
  readonly secret: readonly (keyof S)[];
  readonly personal: boolean;
  readonly lasting: true | readonly (keyof S)[];
};

/** One slice of the state tree, with what the store must know about saving and clearing it. */
export function slice<const K extends string, S>(options: SliceOptions<K, S>): Slice<K, S> {
  const { key, reducer, unsaved = [], saved, secret = [], personal = false, lasting = [] } = options;
  const initial = reducer(undefined, { type: '@@INIT' });
  const clearing = (state: S | undefined, action: UnknownAction): S =>
    personal && action.type === CLEAR_PERSONAL_DATA ? initial : reducer(state, action);
  return { key, reducer: clearing, initial, unsaved, saved, secret, personal, lasting };
}
