import { createReducer } from '@reduxjs/toolkit';
import { type Slice, clearPersonalData, slice } from './slice';
import { slices } from './slices';

test("a customer's slice returns to its first state at logout, the device's keeps its own", () => {
  const reducer = createReducer({ n: 0 }, (on) => on.addCase('ADD', (state) => void (state.n += 1)));
  const mine = slice({ key: 'Mine', owner: 'customer', reducer });
  const shared = slice({ key: 'Shared', owner: 'device', reducer });
  expect(mine.reducer({ n: 5 }, clearPersonalData())).toEqual({ n: 0 });
  expect(shared.reducer({ n: 5 }, clearPersonalData())).toEqual({ n: 5 });
});

test('no busy flag is saved', () => {
  const all = slices as readonly unknown[] as readonly Slice<string, Record<string, unknown>>[];
  const saved = all.flatMap(({ key, initial, unsaved, saved = Object.keys(initial) }) =>
    (unsaved === true ? [] : saved.filter((field) => !unsaved.includes(field))).map((field) => `${key}.${field}`),
  );
  expect(saved.filter((field) => /\.is(Loading|Get|Post)/.test(field))).toEqual([]);
});
