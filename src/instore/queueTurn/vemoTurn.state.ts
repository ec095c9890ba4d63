import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, id, listOf, record } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** Queue at one of the shop's counters. */
export type VemoTurnItem = {
  section_id: Id;
  /** Number that is being served. */
  turn_value?: Id;
  /** The customer's own number. */
  user_turn_value?: Id;
};

export type VemoTurnResponse = { vemoturns?: VemoTurnItem[] };

const parseQueueList = listOf(record<VemoTurnItem>({ section_id: id }, { turn_value: id, user_turn_value: id }));

export const parseQueues = record<VemoTurnResponse>({}, { vemoturns: parseQueueList });

/** Rejects a response without the list: only the list proves that a number was taken. */
export const parseTakeNumberResponse = record<VemoTurnResponse>({ vemoturns: parseQueueList });

export type VemoTurnState = {
  dataVemoTurn: VemoTurnItem[];
  dataVemoTurnPush: Record<string, never>;
  /** Code of the shop where the customer has a number, and when the app last fetched that number. */
  numberShop: { code: string; seenAt: number } | null;
  error: string;
  /** True while the app is taking a number. */
  isLoadingButton: boolean;
};

export const VemoTurnTypes = actionTypes(
  'GET_VEMO_TURN_SUCCESS',
  'GET_VEMO_TURN_FAILED',
  'POST_VEMO_TURN_SUCCESS',
  'POST_VEMO_TURN_FAILED',
  'POST_VEMO_TURN_NOTIFY_FAILED',
  'SET_VEMO_TURN_STATE',
  'SET_LOADING_VEMO_TURN',
);

const initial: VemoTurnState = {
  dataVemoTurn: [],
  dataVemoTurnPush: {},
  numberShop: null,
  error: '',
  isLoadingButton: false,
};

export const getVemoTurnSuccess = createAction<VemoTurnResponse>(VemoTurnTypes.GET_VEMO_TURN_SUCCESS);
export const getVemoTurnFailed = createAction<string | undefined>(VemoTurnTypes.GET_VEMO_TURN_FAILED);
export const postVemoTurnSuccess = createAction<VemoTurnResponse>(VemoTurnTypes.POST_VEMO_TURN_SUCCESS);
export const postVemoTurnFailed = createAction<string | undefined>(VemoTurnTypes.POST_VEMO_TURN_FAILED);
export const postVemoTurnNotifyFailed = createAction<string | undefined>(VemoTurnTypes.POST_VEMO_TURN_NOTIFY_FAILED);
export const setVemoTurnState = createAction<Field<VemoTurnState>>(VemoTurnTypes.SET_VEMO_TURN_STATE);
export const setLoadingState = createAction(VemoTurnTypes.SET_LOADING_VEMO_TURN, (value: boolean) => ({
  payload: { prop: 'isLoadingButton' as const, value },
}));

const setTurns = (state: VemoTurnState, { payload }: { payload: VemoTurnResponse }) => {
  if (payload.vemoturns) state.dataVemoTurn = payload.vemoturns;
};

const setError = (state: VemoTurnState, { payload = '' }: { payload?: string }) => {
  state.error = payload;
};

export const VemoTurnReducer = slice({
  key: 'VemoTurnReducer',
  owner: 'customer',
  unsaved: ['isLoadingButton'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getVemoTurnSuccess, setTurns)
      .addCase(postVemoTurnSuccess, setTurns)
      .addCase(getVemoTurnFailed, setError)
      .addCase(postVemoTurnFailed, setError)
      .addCase(postVemoTurnNotifyFailed, setError)
      .addCase(setVemoTurnState, setField)
      .addCase(setLoadingState, setField),
  ),
});
