import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { Result } from '@/api/result';
import type { AppThunk, RootState } from '@/app/store';
import { formGiftCard } from '@/ui/forms/rules/loyalty.rules';
import {
  delCustomerGiftCard,
  getCustomerGiftCardMovements,
  getCustomerGiftCards,
  postCustomerGiftCardAdd,
} from '../loyalty.endpoints';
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
  setMovementsCard,
} from './giftCards.state';

type CardNumber = CustomerGiftCard['card_number'];

const giftCardsTopic = 'gift cards';

// Fetching

export const apiGetGiftCards = () =>
  fetchAndStore(getCustomerGiftCards(), {
    topic: giftCardsTopic,
    busy: setLoadingState,
    succeeded: giftCardsSuccess,
    failed: () => giftCardsFailed(),
  });

/** Fetches a card's movements. Clears the movements of another card first. */
export const apiGetGiftCardMovements =
  (cardNumber: CardNumber): AppThunk<Promise<Result<unknown>>> =>
  (dispatch) => {
    dispatch(setMovementsCard(cardNumber));
    return dispatch(
      fetchAndStore(getCustomerGiftCardMovements(cardNumber), {
        busy: setLoadingState,
        succeeded: giftCardMovementsSuccess,
        failed: () => giftCardMovementsFailed(),
      }),
    );
  };

// Changing

/** Compares the numbers' values: a new card's number is sent without leading zeros. */
const hasCard = ({ GiftCardReducer }: RootState, cardNumber: CardNumber): boolean =>
  GiftCardReducer.dataGiftCards.some(
    ({ card_number }) => Number(card_number) === Number(cardNumber.replaceAll(' ', '')),
  );

/**
 * Fetches the customer's cards. Returns true if the customer has the card. With `isOwned` false, returns true if the
 * customer doesn't have it.
 */
const checkOwnershipIs = (cardNumber: CardNumber, isOwned: boolean) =>
  fetchAndCheck(apiGetGiftCards(), (_, state) => hasCard(state, cardNumber) === isOwned);

/** Validates and adds a card. Returns true on success. */
export const apiPostGiftCardAdd =
  (form: Pick<GiftCardState, 'cardNumber'>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const errors = formGiftCard(form);
    dispatch(giftCardAddFailed(errors ?? undefined));
    if (errors) return false;
    // If the customer already had the card, finding it in the list doesn't prove that this request has added it.
    const isNew = !hasCard(getState(), form.cardNumber);
    const isAdded = () => async () => isNew && dispatch(checkOwnershipIs(form.cardNumber, true));
    const { is } = await dispatch(
      mutate(postCustomerGiftCardAdd(form), { topic: giftCardsTopic, wasApplied: isAdded }),
    );
    // The form closes next: update the list before the customer sees it.
    if (is === 'done') await dispatch(apiGetGiftCards());
    return is === 'done';
  };

/** Removes a card from the account. Returns true on success. */
export const apiDelGiftCard =
  (cardNumber: CardNumber): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { is } = await dispatch(
      mutate(delCustomerGiftCard(cardNumber), {
        topic: giftCardsTopic,
        wasApplied: () => checkOwnershipIs(cardNumber, false),
      }),
    );
    if (is !== 'done') return false;
    const value = getState().GiftCardReducer.dataGiftCards.filter(({ card_number }) => card_number !== cardNumber);
    dispatch(setStateGiftCard({ prop: 'dataGiftCards', value }));
    return true;
  };
