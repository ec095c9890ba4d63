/*
 * Checks two rules: a logout returns a customer's slice to its initial state but leaves a device's
 * slice alone, and no slice of the app saves a field whose name begins with `isLoading`, `isGet`
 * or `isPost`.
 */
import { createReducer } from '@reduxjs/toolkit';
import { type Slice, clearPersonalData, slice } from './slice';
import { slices } from './slices';

test('a logout resets the slices of the customer, not those of the device', () => {
  const reducer = createReducer({ n: 0 }, (on) => on.addCase('ADD', (state) => void (state.n += 1)));
  const customerSlice = slice({ key: 'Mine', owner: 'customer', reducer });
  const deviceSlice = slice({ key: 'Shared', owner: 'device', reducer });
  expect(customerSlice.reducer({ n: 5 }, clearPersonalData())).toEqual({ n: 0 });
  expect(deviceSlice.reducer({ n: 5 }, clearPersonalData())).toEqual({ n: 5 });
});

test('saves no loading flag', () => {
  const all = slices as readonly unknown[] as readonly Slice<string, Record<string, unknown>>[];
  // Without a `saved` list, the fields of the initial state count, less the `unsaved` ones.
  const saved = all.flatMap(({ key, initial, unsaved, saved = Object.keys(initial) }) =>
    (unsaved === true ? [] : saved.filter((field) => !unsaved.includes(field))).map((field) => `${key}.${field}`),
  );
  expect(saved.filter((field) => /\.is(Loading|Get|Post)/.test(field))).toEqual([]);
});
