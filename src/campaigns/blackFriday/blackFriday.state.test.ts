/*
 * Checks how the sale's reducer turns the backend's islands into picker rows, and that clearing
 * restores the initial state.
 */
import { BlackFridayReducer, blackFridayIslandsSuccess, clearDataBlackFriday } from './blackFriday.state';

const { reducer, initial } = BlackFridayReducer;

test('lists the islands below a placeholder row, each with its numbered cities', () => {
  // City values start at 0 here. `toCityRows` counts from 1 for the picker, and `getShopsInCity`
  // subtracts 1 again.
  const answer = { shop_islands: [{ id: '4', label: 'Tenerife', cities: ['Zeta', 'Alba'] }] };
  const state = reducer(undefined, blackFridayIslandsSuccess(answer));
  expect(state.dataBlackFridayIslands).toEqual([
    { value: '', label: 'Select an island', cities: [] },
    {
      value: '4',
      label: 'Tenerife',
      cities: [
        { value: 0, label: 'Zeta' },
        { value: 1, label: 'Alba' },
      ],
    },
  ]);
  expect(reducer(state, clearDataBlackFriday())).toEqual(initial);
});
