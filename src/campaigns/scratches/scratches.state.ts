import { createAction, createReducer } from '@reduxjs/toolkit';
import { named, slice } from '@/app/store/slice';
import type { CampaignAnswer, RequestFailure } from '../answers.rules';

/** A digital scratch card. */
export type Participation = {
  /** Its code, which also enters it in a raffle. */
  participation_id: string;
  has_prize?: boolean;
  prize?: string;
  prize_image_url?: string;
  redeemed_prize?: boolean;
  associated_raffle?: boolean;
  week_title?: string;
  participation_date?: string;
};

/** Marked with what happened to it on this device since the list was read. */
export type MarkedParticipation = Participation & { isUnveiled: boolean; isAssociated: boolean };

type Lists = {
  /** Absent when the backend's answer had no list. */
  unscratchedParticipations?: MarkedParticipation[];
  scratchedParticipations?: MarkedParticipation[];
};

export type ScratchesState = Lists & {
  loadingScratches: boolean;
  loadingAccumulatedScratches: boolean;
  loadingScratchAction: boolean;
  error: RequestFailure | null;
  accumulatedError: RequestFailure | null;
  scratchError: RequestFailure | null;
  scratchSuccess: CampaignAnswer | null;
  /** Scratched, while the customer hasn't seen yet what they held: answers get lost, and the app may end meanwhile. */
  unseenParticipations: Participation[];
};

export const ScratchesTypes = named(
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
  'ADD_UNSEEN_PARTICIPATION',
  'REMOVE_UNSEEN_PARTICIPATION',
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

/** Finds a card by its code. */
export const isCard =
  (id: string) =>
  ({ participation_id }: Participation): boolean =>
    participation_id === id;

const pending = (state: ScratchesState, id: string) => state.unscratchedParticipations?.find(isCard(id));

export const setParticipations = createAction<{ prop: keyof Lists; value?: Participation[] }>(
  ScratchesTypes.SET_PARTICIPATIONS,
);
export const setUnveiledParticipation = createAction<string>(ScratchesTypes.SET_UNVEILED_PARTICIPATIONS);
export const setAssociatedParticipation = createAction<string>(ScratchesTypes.SET_ASSOCIATED_PARTICIPATION);
export const setLoadingScrathesState = createAction<boolean>(ScratchesTypes.SET_LOADING_SCRATCHES);
export const setLoadingAccumlatedScratches = createAction<boolean>(ScratchesTypes.SET_LOADING_ACCUMULATED_SCRATCHES);
export const setLoadingScratchAction = createAction<boolean>(ScratchesTypes.SET_LOADING_SCRATCH_PARTICIPATION);
export const setParticipationsFailed = createAction<RequestFailure | null>(ScratchesTypes.SET_PARTICIPATIONS_FAILED);
export const setAccumulatedScratchesFailed = createAction<RequestFailure | null>(
  ScratchesTypes.SET_ACCUMULATED_SCRATCHES_FAILED,
);
export const setScratchFailed = createAction<RequestFailure>(ScratchesTypes.SET_SCRATCH_FAILED);
export const setScratchSuccess = createAction<CampaignAnswer>(ScratchesTypes.SET_SCRATCH_SUCCES);
export const setClearScratchesError = createAction(ScratchesTypes.SET_CLEAR_ERROR);
export const addUnseenParticipation = createAction<Participation>(ScratchesTypes.ADD_UNSEEN_PARTICIPATION);
export const removeUnseenParticipation = createAction<string>(ScratchesTypes.REMOVE_UNSEEN_PARTICIPATION);

export const ScratchesReducer = slice({
  key: 'ScratchesReducer',
  unsaved: ['loadingScratches', 'loadingAccumulatedScratches', 'loadingScratchAction'],
  personal: true,
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setParticipations, (state, { payload }) => {
        state[payload.prop] = payload.value?.map((each) => ({ ...each, isUnveiled: false, isAssociated: false }));
      })
      .addCase(setUnveiledParticipation, (state, { payload }) => {
        const participation = pending(state, payload);
        if (participation) participation.isUnveiled = true;
      })
      .addCase(setAssociatedParticipation, (state, { payload }) => {
        const participation = pending(state, payload);
        if (participation) participation.isAssociated = true;
      })
      .addCase(setLoadingScrathesState, (state, { payload }) => {
        state.loadingScratches = payload;
      })
      .addCase(setLoadingAccumlatedScratches, (state, { payload }) => {
        state.loadingAccumulatedScratches = payload;
      })
      .addCase(setLoadingScratchAction, (state, { payload }) => {
        state.loadingScratchAction = payload;
      })
      .addCase(setParticipationsFailed, (state, { payload }) => {
        state.error = payload;
      })
      .addCase(setAccumulatedScratchesFailed, (state, { payload }) => {
        state.accumulatedError = payload;
      })
      .addCase(setScratchFailed, (state, { payload }) => {
        state.scratchError = payload;
      })
      .addCase(setScratchSuccess, (state, { payload }) => {
        state.scratchSuccess = payload;
      })
      .addCase(setClearScratchesError, (state) => {
        state.error = null;
        state.scratchError = null;
        state.accumulatedError = null;
      })
      .addCase(addUnseenParticipation, (state, { payload }) => {
        if (!state.unseenParticipations.some(isCard(payload.participation_id)))
          state.unseenParticipations.push(payload);
      })
      .addCase(removeUnseenParticipation, (state, { payload }) => {
        state.unseenParticipations = state.unseenParticipations.filter((card) => !isCard(payload)(card));
      }),
  ),
});
