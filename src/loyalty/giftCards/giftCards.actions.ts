import type { LoadFailure, OnFailed } from '@/api/answer';
import { callApi, showFailure, showLost } from '@/api/callApi';
import type { SentRequest } from '@/api/endpoint';
import {
  delCustomerGiftCard,
  getCustomerGiftCardMovements,
  getCustomerGiftCards,
  postCustomerGiftCardAdd,
} from '@/api/loyalty.endpoints';
import { newestOnly } from '@/api/newestOnly';
import type { OnError, OnSuccess, Outcome } from '@/api/onResponse';
import type { AppThunk } from '@/app/store';
import { formGiftCard } from '@/ui/forms/rules/loyalty.rules';
import {
  type CustomerGiftCard,
  type GiftCardState,
  giftCardAddFailed,
  giftCardMovementsFailed,
  giftCardMovementsSuccess,
  giftCardsFailed,
  giftCardsSuccess,
  setLoadingState,
  setStateGiftCard,
} from './giftCards.state';

type CardNumber = CustomerGiftCard['card_number'];

// Reading

const beginRead = newestOnly();

/** Brings the list of cards up to date. It says itself when that fails. */
export const apiGetGiftCards = (): AppThunk<Promise<boolean>> => (dispatch) => {
  const isNews = beginRead();
  return dispatch(
    callApi(getCustomerGiftCards, {
      busy: setLoadingState,
      onSuccess: (answer) => {
        if (isNews()) dispatch(giftCardsSuccess(answer));
      },
      onFailed: (why) => {
        if (isNews()) dispatch(giftCardsFailed(why));
      },
    }),
  );
};

/** The card whose movements were asked for last. */
let shown: CardNumber | undefined;

/** Reads a card's movements. Those of another card go at once, and no late answer brings them back. */
export const apiGetGiftCardMovements =
  (cardNumber: CardNumber, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    if (shown !== cardNumber) dispatch(setStateGiftCard({ prop: 'dataGiftCardMovements', value: [] }));
    shown = cardNumber;
    return dispatch(
      callApi((onError, onSuccess) => getCustomerGiftCardMovements(cardNumber, onError, onSuccess), {
        busy: setLoadingState,
        onSuccess: (answer) => {
          if (shown === cardNumber) dispatch(giftCardMovementsSuccess(answer));
        },
        onFailed: (why) => {
          dispatch(giftCardMovementsFailed());
          onFailed?.(why);
        },
      }),
    );
  };

// Changing

/** Whether the backend holds a card, if it says so. It gets the numbers as such, without leading zeros. */
const isHeld =
  (cardNumber: CardNumber): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    if (!(await dispatch(apiGetGiftCards()))) return undefined;
    const number = Number(cardNumber.replaceAll(' ', ''));
    return getState().GiftCardReducer.dataGiftCards.some(({ card_number }) => Number(card_number) === number);
  };

type Change = {
  send: (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Outcome>;
  cardNumber: CardNumber;
  /** Whether the customer wants to have the card. */
  isWanted: boolean;
};

/** Adds a card or removes it, and reads the list: after a lost answer only that tells whether it was done. */
const change =
  ({ send, cardNumber, isWanted }: Change): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    let isRefused = false;
    let failure: LoadFailure | undefined;
    const isDone = await dispatch(
      callApi(send, {
        busy: setLoadingState,
        onError: (refusal) => {
          isRefused = true;
          showFailure(refusal);
        },
        onFailed: (why) => void (failure = why),
      }),
    );
    // The customer has logged out meanwhile.
    if (!isDone && !failure) return false;
    const isSo = (await dispatch(isHeld(cardNumber))) === isWanted;
    if (failure === 'lost' && !isSo) showLost();
    return isDone || (isSo && !isRefused);
  };

/** Adds the card of the form once its number is right. Resolves to true when the customer has it. */
export const apiPostGiftCardAdd =
  (form: Pick<GiftCardState, 'cardNumber'>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const errors = formGiftCard(form);
    dispatch(giftCardAddFailed(errors ?? undefined));
    if (errors) return false;
    const send: Change['send'] = (onError, onSuccess) => postCustomerGiftCardAdd(form, onError, onSuccess);
    return dispatch(change({ send, cardNumber: form.cardNumber, isWanted: true }));
  };

/** Takes a card from the account. Resolves to true when it is gone. */
export const apiDelGiftCard = (cardNumber: CardNumber): AppThunk<Promise<boolean>> =>
  change({
    send: (onError, onSuccess) => delCustomerGiftCard(cardNumber, onError, onSuccess),
    cardNumber,
    isWanted: false,
  });
