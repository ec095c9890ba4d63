import { delGiftCar, postCardShipping } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import { changeCart } from '@/catalog/cart/cart.actions';
import { CheckoutTypes, delGiftCardFailed, delGiftCardStart, delGiftCardSuccess } from '../checkout/checkout.state';

/** Lets a gift card pay an amount of the purchase. Resolves to true when that was done. */
export const apiPostCardShipping = (amount: number, cardNumber: string): AppThunk<Promise<boolean>> =>
  changeCart({
    send: (onError, onSuccess) => postCardShipping(amount, cardNumber, onError, onSuccess),
    types: [CheckoutTypes.POST_CART_GIFT_SUCCESS, CheckoutTypes.POST_CART_GIFT_FAILED],
  });

/** Takes the gift card off the purchase. Resolves to true when that was done. */
export const apiDeleteGiftCard = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  dispatch(delGiftCardStart());
  const isDone = await dispatch(changeCart({ send: delGiftCar }));
  dispatch(isDone ? delGiftCardSuccess() : delGiftCardFailed());
  return isDone;
};
