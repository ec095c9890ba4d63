import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** A kind of chain card that the customer can hold. */
export type WalletCardType = {
  id: Id;
  code: string;
  name: string;
  image?: string;
  description?: string;
  /** The partner plan's card, whose numbers are longer. */
  is_vemobp?: boolean;
  /** Lowers the price of a purchase without an amount of its own. */
  is_discount?: boolean;
  pin_required?: boolean;
  accept_terms_required?: boolean;
  legal_text?: string;
  help_banner?: string;
  help_text?: string;
  show_movements?: boolean;
};

/** A card of the customer. */
export type WalletUserCard = {
  number: string;
  card_type?: Pick<WalletCardType, 'id' | 'name' | 'image' | 'description' | 'is_vemobp' | 'is_discount'>;
  /** A decimal number with a point. */
  balance_amount?: string;
  show_balance?: boolean;
  status_label?: string;
  has_restrict?: boolean;
  qr_filename?: string;
};

export type WalletTransaction = {
  id?: Id;
  concept?: string;
  datetime?: string;
  /** "0" when nothing came in, as with `output_amount` when nothing went out. */
  input_amount?: string;
  output_amount?: string;
};

export type WalletAppliedCard = { card: WalletUserCard; amount: string; amount_formatted: string };

/** A line of the cart that a card may not pay for. */
export type WalletRestriction = { quote_item_id: Id };

export type WalletCardRestriction = { card_number: string; restrictions: WalletRestriction[] };

/** What the customer's cards pay of a purchase. */
export type WalletCheckoutInfo = {
  applied_cards?: WalletAppliedCard[];
  card_restrictions?: WalletCardRestriction[];
  total_discount?: string;
  total_discount_formatted?: string;
  total_payment_formatted?: string;
  wallet_grand_total_enabled?: boolean;
  wallet_grand_total_formatted?: string;
};

export type CardTransactions = { cardNumber: string; transactions: WalletTransaction[] };

export type BusyFlag = (typeof busyFlags)[number];

export type WalletState = Record<BusyFlag, boolean> & {
  /** The kinds of card that can be added. */
  cardTypesData: WalletCardType[];
  /** The kinds of which the customer holds cards. */
  userCardTypes: WalletCardType[];
  userCards: WalletUserCard[];
  /** The customer's cards of the chosen kind. */
  cardsData: WalletUserCard[];
  cardsWithRestrictions: WalletCardRestriction[];
  cardTransactions: CardTransactions[];
  checkoutInfo: WalletCheckoutInfo | '';
  appliedCards: WalletAppliedCard[];
  appliedCardsWithRestrictions: WalletCardRestriction[];
  totalDiscount: string;
  totalDiscountFormatted: string;
  /** The chosen kind of card. */
  cardId: Id;
  cardType: string;
  cardName: string;
  isVemoBP: boolean;
  /** The form that adds a card. */
  cardNumber: string;
  password: string;
  isCardNumberFromScanning: boolean;
  error: FormError[];
  /** Typed, with a decimal comma. */
  cardAmountToApply: string;
  restrictedProductsData: WalletRestriction[];
};

const busyFlags = [
  'isLoadingGetCardTypes',
  'isLoadingGetUserCardTypes',
  'isLoadingGetCards',
  'isLoadingGetOneTypeUserCards',
  'isLoadingGetCardsWithRestrictions',
  'isLoadingGetCheckoutInfo',
  'isLoadingGetCardRestricts',
  'isLoadingGetTransactions',
  'isLoadingPostAssignCard',
  'isLoadingPostApplyCardAmount',
  'isLoadingPostRemoveCardAmount',
  'isLoadingPostDelete',
  'isLoadingPostRemoveProducts',
] as const;

export const WalletTypes = actionTypes(
  'SET_WALLET_STATE',
  'CLEAR_WALLET_DATA',
  'CLEAR_WALLET_CHECKOUT_DATA',
  'CLEAR_FORM_DATA',
  'GET_WALLET_CARD_TYPES_SUCCESS',
  'GET_WALLET_CARD_TYPES_FAILED',
  'GET_WALLET_USER_CARD_TYPES_SUCCESS',
  'GET_WALLET_USER_CARD_TYPES_FAILED',
  'GET_WALLET_CARDS_SUCCESS',
  'GET_WALLET_ONE_TYPE_USER_CARDS_SUCCESS',
  'GET_WALLET_ONE_TYPE_USER_CARDS_FAILED',
  'GET_WALLET_CARDS_WITH_RESTRICTIONS_SUCCESS',
  'GET_WALLET_CHECKOUT_INFO_SUCCESS',
  'GET_WALLET_CARD_TRANSACTIONS_SUCCESS',
  'GET_WALLET_CARD_TRANSACTIONS_FAILED',
  'POST_WALLET_ASSIGN_CARD_SUCCESS',
  'POST_WALLET_ASSIGN_CARD_FAILED',
  'POST_WALLET_APPLY_CARD_AMOUNT_SUCCESS',
  'POST_WALLET_APPLY_CARD_AMOUNT_FAILED',
  'POST_WALLET_REMOVE_SUCCESS',
  'POST_WALLET_REMOVE_FAILED',
  'POST_WALLET_REMOVE_CARD_AMOUNT_SUCCESS',
  'POST_WALLET_REMOVE_CARD_AMOUNT_FAILED',
);

const emptyForm = { cardNumber: '', password: '', error: [], isCardNumberFromScanning: false };

const initial: WalletState = {
  isLoadingGetCardTypes: false,
  isLoadingGetUserCardTypes: false,
  isLoadingGetCards: false,
  isLoadingGetOneTypeUserCards: false,
  isLoadingGetCardsWithRestrictions: false,
  isLoadingGetCheckoutInfo: false,
  isLoadingGetCardRestricts: false,
  isLoadingGetTransactions: false,
  isLoadingPostAssignCard: false,
  isLoadingPostApplyCardAmount: false,
  isLoadingPostRemoveCardAmount: false,
  isLoadingPostDelete: false,
  isLoadingPostRemoveProducts: false,
  cardTypesData: [],
  userCardTypes: [],
  userCards: [],
  cardsData: [],
  cardsWithRestrictions: [],
  cardTransactions: [],
  checkoutInfo: '',
  appliedCards: [],
  appliedCardsWithRestrictions: [],
  totalDiscount: '',
  totalDiscountFormatted: '',
  cardId: '',
  cardType: '',
  cardName: '',
  isVemoBP: false,
  ...emptyForm,
  cardAmountToApply: '',
  restrictedProductsData: [],
};

type Items<T> = { items?: T[] };

export const getCardTypesSuccess = createAction<Items<WalletCardType>>(WalletTypes.GET_WALLET_CARD_TYPES_SUCCESS);
export const getUserCardTypesSuccess = createAction<Items<WalletCardType>>(
  WalletTypes.GET_WALLET_USER_CARD_TYPES_SUCCESS,
);
export const getWalletCardsSuccess = createAction<Items<WalletUserCard>>(WalletTypes.GET_WALLET_CARDS_SUCCESS);
export const getOneTypeUserCardsSuccess = createAction<Items<WalletUserCard>>(
  WalletTypes.GET_WALLET_ONE_TYPE_USER_CARDS_SUCCESS,
);
export const getCardsWithRestrictionsSuccess = createAction<Items<WalletCardRestriction>>(
  WalletTypes.GET_WALLET_CARDS_WITH_RESTRICTIONS_SUCCESS,
);
export const getCheckoutInfoSuccess = createAction<WalletCheckoutInfo>(WalletTypes.GET_WALLET_CHECKOUT_INFO_SUCCESS);
export const getCardTransactionsSuccess = createAction<CardTransactions>(
  WalletTypes.GET_WALLET_CARD_TRANSACTIONS_SUCCESS,
);
/** Without a list of wrong fields it clears them, like `postApplyCardAmountFailed`. */
export const postAssignCardFailed = createAction<FormError[] | undefined>(WalletTypes.POST_WALLET_ASSIGN_CARD_FAILED);
export const postApplyCardAmountFailed = createAction<FormError[] | undefined>(
  WalletTypes.POST_WALLET_APPLY_CARD_AMOUNT_FAILED,
);
export const setWalletState = createAction<Field<WalletState>>(WalletTypes.SET_WALLET_STATE);
export const setBusy = (prop: BusyFlag) => (value: boolean) => ({
  type: WalletTypes.SET_WALLET_STATE,
  payload: { prop, value },
});
export const clearWalletData = createAction(WalletTypes.CLEAR_WALLET_DATA);
export const clearWalletCheckoutData = createAction(WalletTypes.CLEAR_WALLET_CHECKOUT_DATA);
export const clearWalletFormData = createAction(WalletTypes.CLEAR_FORM_DATA);

export const WalletReducer = slice({
  key: 'WalletReducer',
  owner: 'customer',
  unsaved: ['password', ...busyFlags],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCardTypesSuccess, (state, { payload }) => {
        state.cardTypesData = payload.items ?? [];
      })
      .addCase(getUserCardTypesSuccess, (state, { payload }) => {
        state.userCardTypes = payload.items ?? [];
      })
      .addCase(getWalletCardsSuccess, (state, { payload }) => {
        state.userCards = payload.items ?? [];
      })
      .addCase(getOneTypeUserCardsSuccess, (state, { payload }) => {
        state.cardsData = payload.items ?? [];
      })
      .addCase(getCardsWithRestrictionsSuccess, (state, { payload }) => {
        state.cardsWithRestrictions = payload.items ?? [];
      })
      .addCase(getCheckoutInfoSuccess, (state, { payload }) => {
        state.checkoutInfo = payload;
        state.appliedCards = payload.applied_cards ?? [];
        state.appliedCardsWithRestrictions = payload.card_restrictions ?? [];
        state.totalDiscount = payload.total_discount ?? '';
        state.totalDiscountFormatted = payload.total_discount_formatted ?? '';
      })
      .addCase(getCardTransactionsSuccess, (state, { payload }) => {
        const others = state.cardTransactions.filter(({ cardNumber }) => cardNumber !== payload.cardNumber);
        state.cardTransactions = [...others, payload];
      })
      .addCase(postAssignCardFailed, (state, { payload }) => {
        state.error = payload ?? [];
      })
      .addCase(postApplyCardAmountFailed, (state, { payload }) => {
        state.error = payload ?? [];
      })
      .addCase(setWalletState, setField)
      .addCase(clearWalletFormData, (state) => ({ ...state, ...emptyForm }))
      .addCase(clearWalletCheckoutData, (state) => {
        state.checkoutInfo = '';
      })
      .addCase(clearWalletData, () => initial),
  ),
});
