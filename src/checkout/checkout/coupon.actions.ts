import type { Session } from '@/account/session/session.rules';
import { postCartCoupon } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import { changeCart } from '@/catalog/cart/cart.actions';
import { getCartCouponCode } from '@/catalog/cart/cart.rules';
import { CheckoutTypes, postCartCouponSuccess, setCheckoutState } from './checkout.state';

/** Applies a discount code to the cart, or takes it off. The cart has one at most. */
export const apiPostCartCoupon =
  (session: Session, couponCode: string, remove: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isDone = await dispatch(
      changeCart({
        send: (onError, onSuccess) => postCartCoupon(session, couponCode, remove, onError, onSuccess),
        busy: (value) => setCheckoutState({ prop: 'isLoadingCoupon', value }),
      }),
    );
    dispatch(
      isDone
        ? postCartCouponSuccess(getCartCouponCode(getState().CartReducer.cart))
        : { type: CheckoutTypes.POST_CART_COUPON_FAILED },
    );
    return isDone;
  };
