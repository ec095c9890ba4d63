/*
 * Keeps the customer's gift cards, the movements of one card, the selected card and the form for
 * adding a card in one Redux slice. The thunks fetch and dispatch, and the reducer stores what
 * they deliver: a new list replaces the old one as a whole. `setMovementsCard` has to precede a
 * request for movements, because it ties the stored movements to a card number.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** A customer's gift card. The backend formats its balance. */
export type CustomerGiftCard = {
  entity_id?: Id;
  /**
   * Text, because a number would lose the leading zeros: "0010004100018" would become 10004100018.
   */
  card_number: string;
  balance?: string;
  /** File name of the QR code's image. */
  card_qr?: string;
  card_pkpass?: string;
};

/** Top-up or payment. The backend formats its date and amount. */
export type CustomerGiftCardMovement = {
  store_name?: string;
  order_id?: string;
  transaction_date?: string;
  amount?: string;
  type?: string;
};

/**
 * `isLoading` is shared by the requests for the list and for the movements. `error` belongs to the
 * form for adding a card.
 */
export type GiftCardState = {
  /** Typed number, in groups of four digits. */
  cardNumber: string;
  dataGiftCards: CustomerGiftCard[];
  dataGiftCardMovements: CustomerGiftCardMovement[];
  /** Number of the card that the movements belong to. */
  movementsOf: CustomerGiftCard['card_number'];
  /**
   * The card as it was when it was tapped. Its balance can be older than the one in
   * `dataGiftCards`.
   */
  giftCardSelected: CustomerGiftCard | null;
  error?: FormError[] | null;
  isLoading: boolean;
};

export const GiftCardTypes = actionTypes(
  'CLEAR_DATA_GIFT_CARD_ADD',
  'GIFT_CARDS_SUCCESS',
  'GIFT_CARDS_FAILED',
  'GIFT_CARD_ADD_FAILED',
  'GIFT_CARD_MOVEMENTS_SUCCESS',
  'GIFT_CARD_MOVEMENTS_FAILED',
  'SHOW_GIFT_CARD_MOVEMENTS',
  'SET_LOADING_GIFT_CARD',
  'SET_STATE_GIFT_CARD',
);

const initial: GiftCardState = {
  cardNumber: '',
  dataGiftCards: [],
  dataGiftCardMovements: [],
  movementsOf: '',
  giftCardSelected: null,
  error: null,
  isLoading: false,
};

export const giftCardsSuccess = createAction<{ gift_cards?: CustomerGiftCard[] }>(GiftCardTypes.GIFT_CARDS_SUCCESS);
export const giftCardsFailed = createAction(GiftCardTypes.GIFT_CARDS_FAILED);
/** Selects the card whose movements are shown. Clears the movements of another card. */
export const setMovementsCard = createAction<CustomerGiftCard['card_number']>(GiftCardTypes.SHOW_GIFT_CARD_MOVEMENTS);
export const giftCardMovementsSuccess = createAction<{ movements?: CustomerGiftCardMovement[] }>(
  GiftCardTypes.GIFT_CARD_MOVEMENTS_SUCCESS,
);
export const giftCardMovementsFailed = createAction(GiftCardTypes.GIFT_CARD_MOVEMENTS_FAILED);
/** Stores the errors, or clears them if there are none. */
export const giftCardAddFailed = createAction<FormError[] | undefined>(GiftCardTypes.GIFT_CARD_ADD_FAILED);
export const setLoadingState = createAction<boolean>(GiftCardTypes.SET_LOADING_GIFT_CARD);
/**
 * Sets one field by its name, as in `{ prop: 'giftCardSelected', value: card }`.
 */
export const setStateGiftCard = createAction<Field<GiftCardState>>(GiftCardTypes.SET_STATE_GIFT_CARD);
export const clearDataGiftCardAdd = createAction(GiftCardTypes.CLEAR_DATA_GIFT_CARD_ADD);

export const GiftCardReducer = slice({
  key: 'GiftCardReducer',
  owner: 'customer',
  unsaved: ['isLoading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(giftCardsSuccess, (state, { payload }) => {
        // A response without `gift_cards` empties the list.
        state.dataGiftCards = payload.gift_cards ?? [];
      })
      .addCase(setMovementsCard, (state, { payload }) => {
        // Has to run before `movementsOf` is overwritten, or the two numbers would never differ.
        // Going from card '1' to '2' clears the rows, while loading '2' again keeps them visible
        // until the response arrives.
        if (state.movementsOf !== payload) state.dataGiftCardMovements = [];
        state.movementsOf = payload;
      })
      .addCase(giftCardMovementsSuccess, (state, { payload }) => {
        state.dataGiftCardMovements = payload.movements ?? [];
      })
      .addCase(giftCardsFailed, (state) => {
        // A failed load stores no error of its own, and it drops what the form for adding a card
        // has left.
        delete state.error;
      })
      .addCase(giftCardMovementsFailed, (state) => {
        delete state.error;
      })
      .addCase(giftCardAddFailed, (state, { payload }) => {
        // The payload is undefined after a successful validation, which clears earlier errors.
        state.error = payload;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setStateGiftCard, setField)
      .addCase(clearDataGiftCardAdd, (state) => {
        // Resets only the form. The cards, the movements and the selection stay.
        state.cardNumber = '';
        state.error = null;
      }),
  ),
});
