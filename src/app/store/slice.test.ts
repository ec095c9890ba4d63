import { createReducer } from '@reduxjs/toolkit';
import { clearPersonalData, slice } from './slice';

test("a customer's slice returns to its first state at logout, the device's keeps its own", () => {
  const reducer = createReducer({ n: 0 }, (on) => on.addCase('ADD', (state) => void (state.n += 1)));
  const mine = slice({ key: 'Mine', owner: 'customer', reducer });
  const shared = slice({ key: 'Shared', owner: 'device', reducer });
  expect(mine.reducer({ n: 5 }, clearPersonalData())).toEqual({ n: 0 });
  expect(shared.reducer({ n: 5 }, clearPersonalData())).toEqual({ n: 5 });
});
