/*
 * Keeps the linked cards, one card's movements, the login form and the busy flags of the partner's
 * plan in one slice. Thunks dispatch the action creators declared here, and the reducer turns them
 * into state changes. A movements response carries no card id, so `setMovementsCard` has to run
 * before the request: the list that arrives is taken to belong to the card in `movementsOf`. Lists
 * from the backend replace the stored ones as a whole and are never merged.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** Texts formatted by the backend. */
export type VemoBPBalanceInfo = { total_amount?: string; expiration_text?: string; amount_text?: string };

/** Linked card of the partner's plan. */
export type VemoBPUserCard = {
  bp_card_id: Id;
  number?: string;
  /** File name of the QR code's image. */
  bp_card_qr?: string;
  /** Balance for the partner's service stations. */
  bp_balance_info?: VemoBPBalanceInfo;
  /** Balance for the chain's shops. */
  vm_balance_info?: VemoBPBalanceInfo;
};

export type VemoBPCardMovement = {
  reference?: string;
  store?: string;
  date?: string;
  amount?: string;
  accumulated?: string;
  burned?: string;
};

export type VemoBPState = {
  dataCards: VemoBPUserCard[];
  dataCardMovements: VemoBPCardMovement[];
  /** Id of the card that the movements belong to. */
  movementsOf: Id;
  /** These three: fields of the login form. */
  cardNumber: string;
  username: string;
  password: string;
  /**
   * Null at the start, undefined after a form without errors, and absent after a failed movements
   * request, so test it for truthiness and not against null.
   */
  error?: FormError[] | null;
  /**
   * Shared by the requests for cards, movements, login and removal, so it doesn't tell which of
   * them is running.
   */
  isLoadingVemoBP: boolean;
  /**
   * Separate flag for `apiPostVemoBPBurn`, so that a burn request leaves the other flag alone.
   */
  isLoadingVemoBPCheckBox: boolean;
};

/**
 * Types without a case in the reducer, such as VEMO_BP_CARDS_FAILED, leave this state unchanged.
 * That is how a failed fetch keeps the earlier cards.
 */
export const VemoBPTypes = actionTypes(
  'CLEAR_DATA_VEMO_BP',
  'VEMO_BP_CARDS_SUCCESS',
  'VEMO_BP_CARDS_FAILED',
  'VEMO_BP_MOVEMENTS_SUCCESS',
  'VEMO_BP_MOVEMENTS_FAILED',
  'VEMO_BP_LOGIN_SUCCESS',
  'VEMO_BP_LOGIN_FAILED',
  'VEMO_BP_BURN_SUCCESS',
  'VEMO_BP_BURN_FAILED',
  'VEMO_BP_LOGIN_REMOVE_SUCCESS',
  'VEMO_BP_LOGIN_REMOVE_FAILED',
  'VEMO_BP_CARD_REMOVE_SUCCESS',
  'SHOW_VEMO_BP_MOVEMENTS',
  'SET_LOADING_VEMO_BP',
  'SET_DATA_VEMO_BP_STATE',
);

const initial: VemoBPState = {
  dataCards: [],
  dataCardMovements: [],
  movementsOf: '',
  cardNumber: '',
  username: '',
  password: '',
  error: null,
  isLoadingVemoBP: false,
  isLoadingVemoBPCheckBox: false,
};

type BusyFlag = 'isLoadingVemoBP' | 'isLoadingVemoBPCheckBox';

export const vemoBPCardsSuccess = createAction<{ bp_cards?: VemoBPUserCard[] }>(VemoBPTypes.VEMO_BP_CARDS_SUCCESS);
/** Selects the card whose movements are shown. Clears the movements of another card. */
export const setMovementsCard = createAction<Id>(VemoBPTypes.SHOW_VEMO_BP_MOVEMENTS);
export const vemoBPMovementsSuccess = createAction<{ bp_card_movements?: VemoBPCardMovement[] }>(
  VemoBPTypes.VEMO_BP_MOVEMENTS_SUCCESS,
);
export const vemoBPMovementsFailed = createAction(VemoBPTypes.VEMO_BP_MOVEMENTS_FAILED);
/** Stores the errors, or clears them if there are none. */
export const vemoBPLoginFailed = createAction<FormError[] | undefined>(VemoBPTypes.VEMO_BP_LOGIN_FAILED);
export const vemoBPCardRemoveSuccess = createAction<Id>(VemoBPTypes.VEMO_BP_CARD_REMOVE_SUCCESS);
/**
 * Packs two arguments into the `{ prop, value }` payload that `setField` also gets from
 * `setVemoBPState`. `BusyFlag` limits this action to the two loading fields.
 */
export const setLoadingState = createAction(VemoBPTypes.SET_LOADING_VEMO_BP, (prop: BusyFlag, value: boolean) => ({
  payload: { prop, value },
}));
export const setVemoBPState = createAction<Field<VemoBPState>>(VemoBPTypes.SET_DATA_VEMO_BP_STATE);
/** Clears everything except the cards. */
export const clearDataVemoBP = createAction(VemoBPTypes.CLEAR_DATA_VEMO_BP);

export const VemoBPReducer = slice({
  key: 'VemoBPReducer',
  owner: 'customer',
  unsaved: true,
  reducer: createReducer(initial, (on) =>
    on
      .addCase(vemoBPCardsSuccess, (state, { payload }) => {
        // A response without `bp_cards` empties the list.
        state.dataCards = payload.bp_cards ?? [];
      })
      .addCase(setMovementsCard, (state, { payload }) => {
        // Compare before the next line overwrites `movementsOf`, or the ids would match and the
        // old list would stay. Going from card 3 to card 5 empties it; choosing 3 again keeps it
        // on screen during the refetch.
        if (!isSameId(state.movementsOf, payload)) state.dataCardMovements = [];
        state.movementsOf = payload;
      })
      .addCase(vemoBPMovementsSuccess, (state, { payload }) => {
        state.dataCardMovements = payload.bp_card_movements ?? [];
      })
      .addCase(vemoBPMovementsFailed, (state) => {
        delete state.error;
      })
      .addCase(vemoBPLoginFailed, (state, { payload }) => {
        state.error = payload;
      })
      .addCase(vemoBPCardRemoveSuccess, (state, { payload }) => {
        // Takes the card out at once, so it is gone even if the fetch that follows the removal
        // fails.
        state.dataCards = state.dataCards.filter(({ bp_card_id }) => !isSameId(bp_card_id, payload));
      })
      .addCase(setLoadingState, setField)
      .addCase(setVemoBPState, setField)
      .addCase(clearDataVemoBP, (state) => ({ ...initial, dataCards: state.dataCards })),
  ),
});
