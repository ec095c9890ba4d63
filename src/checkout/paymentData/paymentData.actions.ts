import { callApi, showFailure, showLost } from '@/api/callApi';
import {
  type NewCard,
  delCustomerCard,
  getCustomerCards,
  getUrlCardSave,
  postCustomerCard,
} from '@/api/checkout.endpoints';
import type { LoadFailure, OnFailed } from '@/api/answer';
import { newestOnly } from '@/api/newestOnly';
import type { Outcome } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { clearDataCardsCheckout, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { NEW_CARD, configMethodPay, configPaytpv } from '@/checkout/payment/card.rules';
import { cardGateway } from '@/platform/cardGateway';
import { formNewCard } from '@/ui/forms/rules/checkout.rules';
import { strings } from '@/ui/texts';
import {
  PaymentDataTypes,
  type SavedCard,
  clearNewDataCards,
  getCustomerCardsSuccess,
  getUrlCardSaveSuccess,
  setCustomerCardsState,
  setLoadingState,
} from './paymentData.state';

const setFailure = (value: LoadFailure | false) => setCustomerCardsState({ prop: 'failure', value });

/** A purchase can't be paid with a card that is gone. */
const forgetGoneCard = (): AppThunk => (dispatch, getState) => {
  const { CheckoutReducer, PaymentDataReducer } = getState();
  const { cardSelected } = CheckoutReducer;
  if (['', NEW_CARD].includes(cardSelected)) return;
  if (PaymentDataReducer.data.some(({ card_id }) => card_id === cardSelected)) return;
  dispatch(setCheckoutState({ prop: 'cardSelected', value: '' }));
};

const beginRead = newestOnly();

/** Reads the cards that the backend keeps for the customer. A failure leaves those that are there. */
export const apiGetCustomerCards = (): AppThunk<Promise<boolean>> => (dispatch) => {
  const isNews = beginRead();
  return dispatch(
    callApi(getCustomerCards, {
      busy: setLoadingState,
      onSuccess: (answer) => {
        if (!isNews()) return;
        dispatch(getCustomerCardsSuccess(answer));
        dispatch(setFailure(false));
        dispatch(forgetGoneCard());
      },
      onError: () => void dispatch({ type: PaymentDataTypes.GET_CUSTOMER_CARDS_FAILED }),
      onFailed: (why) => {
        if (isNews()) dispatch(setFailure(why));
      },
    }),
  );
};

const tell = ({ code, message }: Outcome) => {
  if (String(code) === '0' && message) AlertManager.singleAlert(message);
};

/** Removes a saved card. Without an answer, the list tells whether it is gone. */
export const apiDelCustomerCard =
  (cardId: SavedCard['card_id']): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    let isRefused = false;
    await dispatch(
      callApi((onError, onSuccess) => delCustomerCard(cardId, onError, onSuccess), {
        busy: setLoadingState,
        onSuccess: (outcome) => {
          const { data } = getState().PaymentDataReducer;
          dispatch({ type: PaymentDataTypes.DEL_CUSTOMER_CARD_SUCCESS });
          dispatch(setCustomerCardsState({ prop: 'data', value: data.filter(({ card_id }) => card_id !== cardId) }));
          dispatch(forgetGoneCard());
          tell(outcome);
        },
        onError: (failure) => {
          isRefused = true;
          dispatch({ type: PaymentDataTypes.DEL_CUSTOMER_CARD_FAILED });
          showFailure(failure);
        },
        onLost: showLost,
      }),
    );
    if (!isRefused) await dispatch(apiGetCustomerCards());
  };

// The page that saves a card

/** The places that open it. */
export const CardSaveOrigin = { account: 'account', checkout: 'checkout' } as const;
export type CardSaveOrigin = keyof typeof CardSaveOrigin;

/** Asks for a page on which the customer saves a card. */
export const apiGetUrlCardSave =
  (origin: CardSaveOrigin, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(
      callApi((onError, onSuccess) => getUrlCardSave(getState().UserReducer, origin, onError, onSuccess), {
        onSuccess: (page) => void dispatch(getUrlCardSaveSuccess(page)),
        onError: () => void dispatch({ type: PaymentDataTypes.GET_URL_CARD_SAVE_FAILED }),
        onFailed,
      }),
    );

/** The page has ended: it can't save another card. */
export const endCardSaving =
  (isSaved: boolean): AppThunk =>
  (dispatch) => {
    dispatch(setCustomerCardsState({ prop: 'initUrl', value: '' }));
    void dispatch(apiGetCustomerCards());
    AlertManager.singleAlert(strings(isSaved ? 'paymentData.add' : 'paymentData.notAdd'));
  };

// A card that is typed into the app

/** Has the gateway keep a card. Resolves to what stands for it there, or to nothing when the gateway refuses. */
async function register({ cardNumber, cardExpireDate, cardCVV }: NewCard) {
  const answer = await cardGateway.addCard(configPaytpv, {
    initWithPan: cardNumber.replaceAll(/\s/g, ''),
    expiryDate: cardExpireDate.replace('/', ''),
    cvv: cardCVV,
  });
  if (!('errorCodeKey' in answer)) return answer;
  AlertManager.singleAlert(answer.errorDescription || strings('error.server400'));
  return undefined;
}

/** Saves a typed card. */
export const apiPostCustomerCards =
  (card: NewCard): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const error = formNewCard(card);
    dispatch(setCustomerCardsState({ prop: 'error', value: error }));
    if (error) return false;
    const registered = card.paymentServiceProvider === configMethodPay.paytpv ? await register(card) : {};
    if (!registered) return false;
    const isDone = await dispatch(
      callApi((onError, onSuccess) => postCustomerCard({ ...card, ...registered }, onError, onSuccess), {
        busy: setLoadingState,
        onSuccess: (outcome) => {
          dispatch({ type: PaymentDataTypes.POST_CUSTOMER_CARDS_SUCCESS });
          dispatch(clearDataCardsCheckout());
          dispatch(clearNewDataCards());
          tell(outcome);
        },
        onError: (failure) => {
          dispatch({ type: PaymentDataTypes.POST_CUSTOMER_CARDS_FAILED });
          showFailure(failure);
        },
        onLost: showLost,
      }),
    );
    if (isDone) await dispatch(apiGetCustomerCards());
    return isDone;
  };
