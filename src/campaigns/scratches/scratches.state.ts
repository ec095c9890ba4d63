import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { actionTypes, slice } from '@/app/store/slice';
import type { CampaignResponse, RequestFailure } from '../responses.rules';

/** A scratch card. */
export type Participation = {
  /** The card's code, which also enters it in a raffle. */
  participation_id: Id;
  has_prize?: boolean;
  prize?: string;
  prize_image_url?: string;
  redeemed_prize?: boolean;
  associated_raffle?: boolean;
  week_title?: string;
  participation_date?: string;
};

/** A card, and whether the customer has scratched it or entered it in the raffle since the list was fetched. */
export type MarkedParticipation = Participation & { isUnveiled: boolean; isAssociated: boolean };

type Lists = {
  unscratchedParticipations: MarkedParticipation[];
  scratchedParticipations: MarkedParticipation[];
};

export type ScratchesState = Lists & {
  loadingScratches: boolean;
  loadingAccumulatedScratches: boolean;
  loadingScratchAction: boolean;
  error: RequestFailure | null;
  accumulatedError: RequestFailure | null;
  scratchError: RequestFailure | null;
  scratchSuccess: CampaignResponse | null;
  /**
   * Cards that were sent to be scratched and whose result the customer hasn't seen: the response can get lost, and the
   * app can be closed.
   */
  unseenParticipations: Participation[];
};

export const ScratchesTypes = actionTypes(
  'SET_PARTICIPATIONS',
  'SET_UNVEILED_PARTICIPATIONS',
  'SET_ASSOCIATED_PARTICIPATION',
  'SET_LOADING_SCRATCHES',
  'SET_LOADING_ACCUMULATED_SCRATCHES',
  'SET_LOADING_SCRATCH_PARTICIPATION',
  'SET_PARTICIPATIONS_FAILED',
  'SET_ACCUMULATED_SCRATCHES_FAILED',
  'SET_SCRATCH_FAILED',
  'SET_SCRATCH_SUCCES',
  'SET_CLEAR_ERROR',
  'SET_UNSEEN_PARTICIPATIONS',
);

const initial: ScratchesState = {
  unscratchedParticipations: [],
  scratchedParticipations: [],
  loadingScratches: false,
  loadingAccumulatedScratches: false,
  loadingScratchAction: false,
  error: null,
  accumulatedError: null,
  scratchError: null,
  scratchSuccess: null,
  unseenParticipations: [],
};

/** Returns a predicate that finds a card by its code. */
export const matchesCardId =
  (id: Id) =>
  ({ participation_id }: Participation): boolean =>
    isSameId(participation_id, id);

/** Creates a reducer that stores the payload in a field. */
const createFieldReducer =
  <Name extends keyof ScratchesState>(name: Name) =>
  (state: ScratchesState, { payload }: { payload: ScratchesState[Name] }): void => {
    state[name] = payload;
  };

/** Creates a reducer that sets a flag of a card. */
const createFlagReducer =
  (name: 'isUnveiled' | 'isAssociated') =>
  (state: ScratchesState, { payload }: { payload: Id }): void => {
    const card = state.unscratchedParticipations.find(matchesCardId(payload));
    if (card) card[name] = true;
  };

export const setParticipations = createAction<{ prop: keyof Lists; value: Participation[] }>(
  ScratchesTypes.SET_PARTICIPATIONS,
);
/** Marks a card as scratched. */
export const setUnveiledParticipation = createAction<Id>(ScratchesTypes.SET_UNVEILED_PARTICIPATIONS);
/** Marks a card as entered in the raffle. */
export const setAssociatedParticipation = createAction<Id>(ScratchesTypes.SET_ASSOCIATED_PARTICIPATION);
export const setLoadingScrathesState = createAction<boolean>(ScratchesTypes.SET_LOADING_SCRATCHES);
/** "Accumulated" cards are those that have been scratched. */
export const setLoadingAccumlatedScratches = createAction<boolean>(ScratchesTypes.SET_LOADING_ACCUMULATED_SCRATCHES);
export const setLoadingScratchAction = createAction<boolean>(ScratchesTypes.SET_LOADING_SCRATCH_PARTICIPATION);
export const setParticipationsFailed = createAction<RequestFailure | null>(ScratchesTypes.SET_PARTICIPATIONS_FAILED);
export const setAccumulatedScratchesFailed = createAction<RequestFailure | null>(
  ScratchesTypes.SET_ACCUMULATED_SCRATCHES_FAILED,
);
export const clearUnscratchedParticipationsError = () => setParticipationsFailed(null);
export const clearAccumulatedScratchesError = () => setAccumulatedScratchesFailed(null);
export const setScratchFailed = createAction<RequestFailure>(ScratchesTypes.SET_SCRATCH_FAILED);
export const setScratchSuccess = createAction<CampaignResponse>(ScratchesTypes.SET_SCRATCH_SUCCES);
export const setClearScratchesError = createAction(ScratchesTypes.SET_CLEAR_ERROR);
export const setUnseenParticipations = createAction<Participation[]>(ScratchesTypes.SET_UNSEEN_PARTICIPATIONS);

export const ScratchesReducer = slice({
  key: 'ScratchesReducer',
  owner: 'customer',
  saved: ['unscratchedParticipations', 'scratchedParticipations', 'unseenParticipations'],
  keptAfterCrash: ['unseenParticipations'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setParticipations, (state, { payload }) => {
        state[payload.prop] = payload.value.map((each) => ({ isUnveiled: false, isAssociated: false, ...each }));
      })
      .addCase(setUnveiledParticipation, createFlagReducer('isUnveiled'))
      .addCase(setAssociatedParticipation, createFlagReducer('isAssociated'))
      .addCase(setLoadingScrathesState, createFieldReducer('loadingScratches'))
      .addCase(setLoadingAccumlatedScratches, createFieldReducer('loadingAccumulatedScratches'))
      .addCase(setLoadingScratchAction, createFieldReducer('loadingScratchAction'))
      .addCase(setParticipationsFailed, createFieldReducer('error'))
      .addCase(setAccumulatedScratchesFailed, createFieldReducer('accumulatedError'))
      .addCase(setScratchFailed, createFieldReducer('scratchError'))
      .addCase(setScratchSuccess, createFieldReducer('scratchSuccess'))
      .addCase(setClearScratchesError, (state) => {
        Object.assign(state, { error: null, scratchError: null, accumulatedError: null });
      })
      .addCase(setUnseenParticipations, createFieldReducer('unseenParticipations')),
  ),
});
