/*
 * Runs the slice's reducer directly, without a store, feeding each state into the next action. It
 * pins down how long the marks on a card live: they are set one card at a time and vanish when the
 * list is stored again.
 */
import {
  ScratchesReducer,
  setAssociatedParticipation,
  setParticipations,
  setUnveiledParticipation,
} from './scratches.state';

const { reducer } = ScratchesReducer;
const prop = 'unscratchedParticipations';
const list = [{ participation_id: 'A1' }, { participation_id: 'B2' }];

test('marks a card as scratched or entered in the raffle until the list is refetched', () => {
  let state = reducer(undefined, setParticipations({ prop, value: list }));
  state = reducer(state, setUnveiledParticipation('B2'));
  state = reducer(state, setAssociatedParticipation('B2'));
  // No card has this code, so the reducer finds nothing to mark and both cards stay as they were.
  state = reducer(state, setUnveiledParticipation('unknown'));
  expect(state.unscratchedParticipations).toEqual([
    { participation_id: 'A1', isUnveiled: false, isAssociated: false },
    { participation_id: 'B2', isUnveiled: true, isAssociated: true },
  ]);
  // The stored cards are built from `false` defaults plus the payload, and `list` carries no
  // marks, so B2 loses both of its own.
  state = reducer(state, setParticipations({ prop, value: list }));
  expect(state.unscratchedParticipations[1]).toMatchObject({ isUnveiled: false, isAssociated: false });
});
