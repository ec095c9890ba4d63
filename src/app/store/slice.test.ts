import { createReducer } from '@reduxjs/toolkit';
import { clearPersonalData, slice } from './slice';

test('a personal slice returns to its first state at logout, any other keeps its own', () => {
  const reducer = createReducer({ n: 0 }, (on) => on.addCase('ADD', (state) => void (state.n += 1)));
  const mine = slice({ key: 'Mine', reducer, personal: true });
  const shared = slice({ key: 'Shared', reducer });
  expect(mine.reducer({ n: 5 }, clearPersonalData())).toEqual({ n: 0 });
  expect(shared.reducer({ n: 5 }, clearPersonalData())).toEqual({ n: 5 });
});
