import { isRefusal, showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { changeCart } from '@/catalog/cart/cart.actions';
import { getGiftCardDiscount } from '@/catalog/cart/cart.rules';
import type { Cart } from '@/catalog/cart/cart.state';
import { delGiftCar, postCardShipping } from '@/checkout/checkout.endpoints';
import { apiGetGiftCards } from '@/loyalty/giftCards/giftCards.actions';
import { parseAmount } from '@/ui/format/money';
import { strings } from '@/ui/texts';
import { CheckoutTypes, delGiftCardFailed, delGiftCardStart, delGiftCardSuccess } from '../checkout/checkout.state';

const PAYMENT_ACTION_TYPES = [CheckoutTypes.POST_CART_GIFT_SUCCESS, CheckoutTypes.POST_CART_GIFT_FAILED] as const;

/** The cart contains the amount as a negative discount. */
const getAmountPaidByGiftCard = (cart: Cart) => Math.abs(parseAmount(getGiftCardDiscount(cart)) || 0);

/**
 * Pays an amount of the order with a gift card. Returns true if that succeeds. After a refusal, refetches the gift
 * cards: another device may have used or removed this one.
 */
export const apiPostCardShipping =
  (amount: number, cardNumber: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const wasAppliedIn = (cart: Cart) => getAmountPaidByGiftCard(cart) === amount;
    const result = await dispatch(
      changeCart(postCardShipping(amount, cardNumber), {
        wasAppliedIn,
        types: PAYMENT_ACTION_TYPES,
        showsError: false,
      }),
    );
    const cards = isRefusal(result) ? await dispatch(apiGetGiftCards()) : undefined;
    const isRemoved = cards?.is === 'done' && !cards.data.gift_cards?.some((card) => card.card_number === cardNumber);
    if (isRemoved) AlertManager.singleAlert(strings('checkout.removed.card'));
    else showError(result);
    return result.is === 'done';
  };

/** Removes the gift card from the order. Returns true if that succeeds. */
export const apiDeleteGiftCard = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  dispatch(delGiftCardStart());
  const { is } = await dispatch(
    changeCart(delGiftCar(), { wasAppliedIn: (cart) => getAmountPaidByGiftCard(cart) === 0 }),
  );
  const isDone = is === 'done';
  dispatch(isDone ? delGiftCardSuccess() : delGiftCardFailed());
  return isDone;
};
