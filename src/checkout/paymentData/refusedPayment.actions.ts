import { isSameId } from '@/api/parser';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { isSavedCard } from '@/checkout/payment/card.rules';
import { deselectEndedRewards, deselectExpensiveRewards } from '@/checkout/rewards/rewardsSelection.actions';
import { strings } from '@/ui/texts';
import { apiGetCustomerCards } from './paymentData.actions';

/** Refetches the saved cards, and returns true if the selected one isn't among them any more. */
const isSelectedCardRemoved = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { cardSelected } = getState().CheckoutReducer;
  if (!isSavedCard(cardSelected)) return false;
  const { is } = await dispatch(apiGetCustomerCards());
  return is === 'done' && !getState().PaymentDataReducer.data.some(({ card_id }) => isSameId(card_id, cardSelected));
};

/** Deselects the rewards that have ended or cost too many points, and shows which. Returns true if there were any. */
const deselectInvalidRewards = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (getState().CheckoutReducer.rewardsCurrentSelection.length === 0) return false;
  const [haveSomeEnded, expensive] = await Promise.all([
    dispatch(deselectEndedRewards()),
    dispatch(deselectExpensiveRewards()),
  ]);
  return haveSomeEnded || (expensive.is === 'done' && expensive.data);
};

/**
 * Refetches the saved cards, the rewards and the points after a refused payment or order. Another device may have removed
 * the selected card, or spent the points for the selected rewards. Deselects what can't be used any more and shows a
 * message. Returns false if there is nothing: the refusal has another reason.
 */
export const explainRefusedPayment = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const [isCardRemoved, areRewardsInvalid] = await Promise.all([
    dispatch(isSelectedCardRemoved()),
    dispatch(deselectInvalidRewards()),
  ]);
  if (isCardRemoved) AlertManager.singleAlert(strings('checkout.removed.card'));
  return isCardRemoved || areRewardsInvalid;
};
