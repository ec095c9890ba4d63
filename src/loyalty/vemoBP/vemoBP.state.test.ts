/*
 * Runs the real reducer through filled cards, movements and a password, then checks that the reset
 * equals the initial state plus the cards, so a new field is covered without editing the test.
 */
import {
  VemoBPReducer,
  clearDataVemoBP,
  setVemoBPState,
  vemoBPCardsSuccess,
  vemoBPMovementsSuccess,
} from './vemoBP.state';

const { reducer, initial } = VemoBPReducer;

test('closing the login clears the form and the movements, and keeps the cards', () => {
  const cards = [{ bp_card_id: 3 }];
  let state = reducer(undefined, vemoBPCardsSuccess({ bp_cards: cards }));
  state = reducer(state, vemoBPMovementsSuccess({ bp_card_movements: [{ reference: 'R1' }] }));
  state = reducer(state, setVemoBPState({ prop: 'password', value: 'secret' }));
  expect(reducer(state, clearDataVemoBP())).toEqual({ ...initial, dataCards: cards });
});
