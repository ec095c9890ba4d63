import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { callOrFindOut } from '@/api/callOrFindOut';
import {
  delCustomerGiftCard,
  getCustomerGiftCardMovements,
  getCustomerGiftCards,
  postCustomerGiftCardAdd,
} from '@/api/loyalty.endpoints';
import { newestOnly } from '@/api/newestOnly';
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

/** Reads whether a card is held, or isn't, as it should be. The backend gets the numbers as such, without leading zeros. */
const isAsWanted =
  (cardNumber: CardNumber, isHeld: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isRead = await dispatch(apiGetGiftCards());
    const number = Number(cardNumber.replaceAll(' ', ''));
    const { dataGiftCards } = getState().GiftCardReducer;
    return isRead && dataGiftCards.some(({ card_number }) => Number(card_number) === number) === isHeld;
  };

/** Adds the card of the form once its number is right. Resolves to true when the customer has it. */
export const apiPostGiftCardAdd =
  (form: Pick<GiftCardState, 'cardNumber'>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const errors = formGiftCard(form);
    dispatch(giftCardAddFailed(errors ?? undefined));
    if (errors) return false;
    const isAdded = await dispatch(
      callOrFindOut(
        (onError, onSuccess) => postCustomerGiftCardAdd(form, onError, onSuccess),
        isAsWanted(form.cardNumber, true),
      ),
    );
    // The form gives way to the list: the customer looks for the card there.
    if (isAdded) await dispatch(apiGetGiftCards());
    return isAdded;
  };

/** Takes a card from the account. Resolves to true when it is gone. */
export const apiDelGiftCard =
  (cardNumber: CardNumber): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isGone = await dispatch(
      callOrFindOut(
        (onError, onSuccess) => delCustomerGiftCard(cardNumber, onError, onSuccess),
        isAsWanted(cardNumber, false),
      ),
    );
    if (isGone) {
      const value = getState().GiftCardReducer.dataGiftCards.filter(({ card_number }) => card_number !== cardNumber);
      dispatch(setStateGiftCard({ prop: 'dataGiftCards', value }));
    }
    return isGone;
  };
