import { isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import { type Result, isFailed, withoutMessage } from '@/api/result';
import { showSuccessMessage } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { delCustomerCard, getCustomerCards, getUrlCardSave } from '@/checkout/checkout.endpoints';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { isSavedCard } from '@/checkout/payment/card.rules';
import { strings } from '@/ui/texts';
import {
  PaymentDataTypes,
  type SavedCard,
  getCustomerCardsSuccess,
  getUrlCardSaveSuccess,
  setCustomerCardsState,
  setLoadingState,
} from './paymentData.state';

/** Topic of requests that fetch or change the saved cards. */
export const savedCardsTopic = 'saved cards';

/** Deselects the card for the payment if it is no longer saved. */
const deselectRemovedCard = (): AppThunk => (dispatch, getState) => {
  const { CheckoutReducer, PaymentDataReducer } = getState();
  const { cardSelected } = CheckoutReducer;
  if (!isSavedCard(cardSelected)) return;
  if (PaymentDataReducer.data.some(({ card_id }) => isSameId(card_id, cardSelected))) return;
  dispatch(setCheckoutState({ prop: 'cardSelected', value: '' }));
};

/** Fetches the saved cards. Keeps the loaded ones if that fails. */
export const apiGetCustomerCards = (): AppThunk<Promise<Result<unknown>>> => async (dispatch) => {
  const result = await dispatch(fetchQuery(getCustomerCards(), { topic: savedCardsTopic, busy: setLoadingState }));
  if (result.is === 'done') {
    dispatch(getCustomerCardsSuccess(result.data));
    dispatch(deselectRemovedCard());
  }
  if (isFailed(result)) dispatch({ type: PaymentDataTypes.GET_CUSTOMER_CARDS_FAILED });
  if (result.is !== 'stale') dispatch(setCustomerCardsState({ prop: 'failure', value: isFailed(result) && result.is }));
  return withoutMessage(result);
};

const checkCardRemoved = (cardId: SavedCard['card_id']) =>
  fetchAndCheck(apiGetCustomerCards(), (_, { PaymentDataReducer }) =>
    PaymentDataReducer.data.every(({ card_id }) => !isSameId(card_id, cardId)),
  );

export const apiDelCustomerCard =
  (cardId: SavedCard['card_id']): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const change = delCustomerCard(cardId);
    const result = await dispatch(
      mutate(change, { topic: savedCardsTopic, busy: setLoadingState, wasApplied: () => checkCardRemoved(cardId) }),
    );
    if (result.is === 'stale') return;
    const isDone = result.is === 'done';
    dispatch({ type: PaymentDataTypes[isDone ? 'DEL_CUSTOMER_CARD_SUCCESS' : 'DEL_CUSTOMER_CARD_FAILED'] });
    if (!isDone || !result.data) return;
    showSuccessMessage(result.data);
    await dispatch(apiGetCustomerCards());
  };

// The page that saves a card

/** The screens that open the page for saving a card. */
export const CardSaveOrigin = { account: 'account', checkout: 'checkout' } as const;
export type CardSaveOrigin = keyof typeof CardSaveOrigin;

/** Fetches the URL of a page on which the customer can save a card. */
export const apiGetUrlCardSave =
  (origin: CardSaveOrigin): AppThunk<Promise<Result<unknown>>> =>
  (dispatch, getState) =>
    dispatch(
      fetchAndStore(getUrlCardSave(getState().UserReducer, origin), {
        succeeded: getUrlCardSaveSuccess,
        failed: () => ({ type: PaymentDataTypes.GET_URL_CARD_SAVE_FAILED }),
        hidesMessage: true,
      }),
    );

/**
 * Shows the result of the page for saving a card, and refetches the cards. Clears the page's URL, because each page can
 * be used only once.
 */
export const showCardSavingResult =
  (isSaved: boolean): AppThunk =>
  (dispatch) => {
    dispatch(setCustomerCardsState({ prop: 'initUrl', value: '' }));
    void dispatch(apiGetCustomerCards());
    AlertManager.singleAlert(strings(isSaved ? 'paymentData.add' : 'paymentData.notAdd'));
  };
