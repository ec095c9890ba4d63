import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

export type WalletCardType = {
  id: Id;
  code: string;
  name: string;
  image?: string;
  description?: string;
  /** True for a card of the partner's plan, which has a longer number. */
  is_vemobp?: boolean;
  /** True for a discount card: customers enter no amount to pay with it. */
  is_discount?: boolean;
  pin_required?: boolean;
  accept_terms_required?: boolean;
  legal_text?: string;
  help_banner?: string;
  help_text?: string;
  show_movements?: boolean;
};

export type WalletUserCard = {
  number: string;
  card_type?: Pick<WalletCardType, 'id' | 'name' | 'image' | 'description' | 'is_vemobp' | 'is_discount'>;
  /** Decimal number with a point. */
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
  /** Amount that was added to the card, or "0". */
  input_amount?: string;
  /** Amount of a payment, or "0". */
  output_amount?: string;
};

export type WalletAppliedCard = { card: WalletUserCard; amount: string; amount_formatted: string };

/** Cart line that a card can't pay for. */
export type RestrictedCartLine = { quote_item_id: Id };

export type WalletCardRestriction = { card_number: string; restrictions: RestrictedCartLine[] };

/** Payments with wallet cards, for the cart or for an order. */
export type WalletCheckoutInfo = {
  applied_cards?: WalletAppliedCard[];
  card_restrictions?: WalletCardRestriction[];
  total_discount?: string;
  total_discount_formatted?: string;
  total_payment_formatted?: string;
  wallet_grand_total_enabled?: boolean;
  wallet_grand_total_formatted?: string;
};

export type TransactionsOfCard = { cardNumber: string; transactions: WalletTransaction[] };

export type BusyFlag = (typeof busyFlags)[number];

export type WalletState = Record<BusyFlag, boolean> & {
  /** Types of cards that can be added. */
  cardTypesData: WalletCardType[];
  /** Types of cards that the customer has. */
  userCardTypes: WalletCardType[];
  userCards: WalletUserCard[];
  /** The customer's cards of the type with the id `cardId`. */
  cardsData: WalletUserCard[];
  cardsWithRestrictions: WalletCardRestriction[];
  cardTransactions: TransactionsOfCard[];
  checkoutInfo: WalletCheckoutInfo | '';
  appliedCards: WalletAppliedCard[];
  appliedCardsWithRestrictions: WalletCardRestriction[];
  totalDiscount: string;
  totalDiscountFormatted: string;
  /** These four: id, code and name of the chosen card type, and whether it belongs to the partner's plan. */
  cardId: Id;
  cardType: string;
  cardName: string;
  isVemoBP: boolean;
  /** These three: state of the form that adds a card. */
  cardNumber: string;
  password: string;
  isCardNumberFromScanning: boolean;
  /** Errors of the form that adds a card, or of the form that pays with one. */
  error: FormError[];
  /** Amount in the form that pays with a card, usually with a decimal comma. */
  cardAmountToApply: string;
  restrictedProductsData: RestrictedCartLine[];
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
  'GET_WALLET_USER_CARD_TYPES_SUCCESS',
  'GET_WALLET_CARDS_SUCCESS',
  'GET_WALLET_ONE_TYPE_USER_CARDS_SUCCESS',
  'GET_WALLET_CARDS_WITH_RESTRICTIONS_SUCCESS',
  'GET_WALLET_CHECKOUT_INFO_SUCCESS',
  'GET_WALLET_CARD_TRANSACTIONS_SUCCESS',
  'POST_WALLET_ASSIGN_CARD_FAILED',
  'POST_WALLET_APPLY_CARD_AMOUNT_FAILED',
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

type ItemsResponse<T> = { items?: T[] };

export const getCardTypesSuccess = createAction<ItemsResponse<WalletCardType>>(
  WalletTypes.GET_WALLET_CARD_TYPES_SUCCESS,
);
export const getUserCardTypesSuccess = createAction<ItemsResponse<WalletCardType>>(
  WalletTypes.GET_WALLET_USER_CARD_TYPES_SUCCESS,
);
export const getWalletCardsSuccess = createAction<ItemsResponse<WalletUserCard>>(WalletTypes.GET_WALLET_CARDS_SUCCESS);
export const getOneTypeUserCardsSuccess = createAction<ItemsResponse<WalletUserCard>>(
  WalletTypes.GET_WALLET_ONE_TYPE_USER_CARDS_SUCCESS,
);
export const getCardsWithRestrictionsSuccess = createAction<ItemsResponse<WalletCardRestriction>>(
  WalletTypes.GET_WALLET_CARDS_WITH_RESTRICTIONS_SUCCESS,
);
export const getCheckoutInfoSuccess = createAction<WalletCheckoutInfo>(WalletTypes.GET_WALLET_CHECKOUT_INFO_SUCCESS);
export const getCardTransactionsSuccess = createAction<TransactionsOfCard>(
  WalletTypes.GET_WALLET_CARD_TRANSACTIONS_SUCCESS,
);
/** Stores the form's errors, or clears them if there are none. */
export const postAssignCardFailed = createAction<FormError[] | undefined>(WalletTypes.POST_WALLET_ASSIGN_CARD_FAILED);
export const postApplyCardAmountFailed = createAction<FormError[] | undefined>(
  WalletTypes.POST_WALLET_APPLY_CARD_AMOUNT_FAILED,
);
export const setWalletState = createAction<Field<WalletState>>(WalletTypes.SET_WALLET_STATE);
export const createBusySetter = (prop: BusyFlag) => (value: boolean) => ({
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
