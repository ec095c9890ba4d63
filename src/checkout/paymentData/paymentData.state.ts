import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, type LoadFailure, id, listOf, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** Saved card. The backend doesn't send its full number. */
export type SavedCard = {
  card_id: Id;
  name?: string;
  /** Last four digits. */
  last4?: string;
  /** Brand, such as "visa". */
  type?: string;
};

/** URLs of a page for saving a card: its start, and where it ends. Each page can be used once. */
export type CardSavePageUrls = { code?: string; init_url?: string; success_url?: string; failure_url?: string };

export const parseSavedCards = record<{ cards?: SavedCard[] }>(
  {},
  { cards: listOf(record<SavedCard>({ card_id: id }, { name: text, last4: text, type: text })) },
);
export const parseCardSavePageUrls = record<CardSavePageUrls>(
  { init_url: text },
  { success_url: text, failure_url: text },
);

export const PaymentDataTypes = actionTypes(
  'CLEAR_DATA_PAYMENT',
  'CLEAR_NEW_DATA_PAYMENT',
  'GET_CUSTOMER_CARDS_SUCCESS',
  'GET_CUSTOMER_CARDS_FAILED',
  'GET_URL_CARD_SAVE_SUCCESS',
  'GET_URL_CARD_SAVE_FAILED',
  'DEL_CUSTOMER_CARD_SUCCESS',
  'DEL_CUSTOMER_CARD_FAILED',
  'POST_CUSTOMER_CARDS_SUCCESS',
  'POST_CUSTOMER_CARDS_FAILED',
  'SET_LOADING_PAYMENT_DATA',
  'SET_CUSTOMER_CARDS_STATE',
);

export type PaymentDataState = {
  data: SavedCard[];
  isLoading: boolean;
  /** Why the last request for the cards failed, or false if it didn't. */
  failure: LoadFailure | false;
  error: FormError[] | null;
  /** "0" while the customer saves a new card. */
  cardSelected: string;
  cardNumber: string;
  /** "MM/YY" */
  cardExpireDate: string;
  cardCVV: string;
  cardHolder: string;
  cardDefault: boolean;
  code: string;
  initUrl: string;
  successUrl: string;
  failureUrl: string;
};

const noCard = {
  cardSelected: '',
  cardNumber: '',
  cardExpireDate: '',
  cardCVV: '',
  cardHolder: '',
  cardDefault: false,
};

const initial: PaymentDataState = {
  ...noCard,
  data: [],
  isLoading: false,
  failure: false,
  error: null,
  code: '',
  initUrl: '',
  successUrl: '',
  failureUrl: '',
};

/** Clears the loaded cards, and the typed one. */
export const clearCustomerCardsState = createAction(PaymentDataTypes.CLEAR_DATA_PAYMENT);
/** Clears only the typed card. */
export const clearNewDataCards = createAction(PaymentDataTypes.CLEAR_NEW_DATA_PAYMENT);
export const getCustomerCardsSuccess = createAction<{ cards?: SavedCard[] }>(
  PaymentDataTypes.GET_CUSTOMER_CARDS_SUCCESS,
);
export const getUrlCardSaveSuccess = createAction<CardSavePageUrls>(PaymentDataTypes.GET_URL_CARD_SAVE_SUCCESS);
export const setLoadingState = createAction<boolean>(PaymentDataTypes.SET_LOADING_PAYMENT_DATA);
export const setCustomerCardsState = createAction<Field<PaymentDataState>>(PaymentDataTypes.SET_CUSTOMER_CARDS_STATE);

export const PaymentDataReducer = slice({
  key: 'PaymentDataReducer',
  owner: 'customer',
  // Don't save typed card data. Don't save the URL of the page for saving a card, either: the page opens without a
  // login.
  saved: ['data'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(clearCustomerCardsState, () => initial)
      .addCase(clearNewDataCards, (state) => ({ ...state, ...noCard }))
      .addCase(getCustomerCardsSuccess, (state, { payload }) => {
        state.data = payload.cards ?? [];
      })
      .addCase(getUrlCardSaveSuccess, (state, { payload }) => {
        state.code = payload.code ?? '';
        state.initUrl = payload.init_url ?? '';
        state.successUrl = payload.success_url ?? '';
        state.failureUrl = payload.failure_url ?? '';
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setCustomerCardsState, setField),
  ),
});
