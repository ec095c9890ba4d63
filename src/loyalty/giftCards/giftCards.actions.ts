import { mutate } from '@/api/mutate';
import {
  delCustomerGiftCard,
  getCustomerGiftCardMovements,
  getCustomerGiftCards,
  postCustomerGiftCardAdd,
} from '@/api/loyalty.endpoints';
import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { Result } from '@/api/result';
import type { AppThunk, RootState } from '@/app/store';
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
  showMovementsOf,
} from './giftCards.state';

type CardNumber = CustomerGiftCard['card_number'];

const topic = 'gift cards';

// Fetching

/** Brings the list of cards up to date. */
export const apiGetGiftCards = () =>
  fetchAndStore(getCustomerGiftCards(), {
    topic,
    busy: setLoadingState,
    succeeded: giftCardsSuccess,
    failed: () => giftCardsFailed(),
  });

/** Reads a card's movements. Those of another card go at once. */
export const apiGetGiftCardMovements =
  (cardNumber: CardNumber): AppThunk<Promise<Result<unknown>>> =>
  (dispatch) => {
    dispatch(showMovementsOf(cardNumber));
    return dispatch(
      fetchAndStore(getCustomerGiftCardMovements(cardNumber), {
        busy: setLoadingState,
        succeeded: giftCardMovementsSuccess,
        failed: () => giftCardMovementsFailed(),
      }),
    );
  };

// Changing

/** The backend gets the numbers as such, without leading zeros. */
const holds = ({ GiftCardReducer }: RootState, cardNumber: CardNumber): boolean =>
  GiftCardReducer.dataGiftCards.some(
    ({ card_number }) => Number(card_number) === Number(cardNumber.replaceAll(' ', '')),
  );

/** Reads whether a card is held, or isn't, as it should be. */
const isAsWanted = (cardNumber: CardNumber, isHeld: boolean) =>
  fetchAndCheck(apiGetGiftCards(), (_, state) => holds(state, cardNumber) === isHeld);

/** Adds the card of the form once its number is right. Resolves to true when the customer has it. */
export const apiPostGiftCardAdd =
  (form: Pick<GiftCardState, 'cardNumber'>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const errors = formGiftCard(form);
    dispatch(giftCardAddFailed(errors ?? undefined));
    if (errors) return false;
    // One that was there before hasn't been added.
    const isNew = !holds(getState(), form.cardNumber);
    const isAdded = () => async () => isNew && dispatch(isAsWanted(form.cardNumber, true));
    const { is } = await dispatch(mutate(postCustomerGiftCardAdd(form), { topic, wasApplied: isAdded }));
    // The form gives way to the list: the customer looks for the card there.
    if (is === 'done') await dispatch(apiGetGiftCards());
    return is === 'done';
  };

/** Takes a card from the account. Resolves to true when it is gone. */
export const apiDelGiftCard =
  (cardNumber: CardNumber): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { is } = await dispatch(
      mutate(delCustomerGiftCard(cardNumber), { topic, wasApplied: () => isAsWanted(cardNumber, false) }),
    );
    if (is !== 'done') return false;
    const value = getState().GiftCardReducer.dataGiftCards.filter(({ card_number }) => card_number !== cardNumber);
    dispatch(setStateGiftCard({ prop: 'dataGiftCards', value }));
    return true;
  };
