import type { Session } from '@/account/session/session.rules';
import type { AppThunk } from '@/app/store';
import { changeCart } from '@/catalog/cart/cart.actions';
import { getCartCouponCode, getCartCouponCodeCrediora } from '@/catalog/cart/cart.rules';
import { postCartCoupon, postCartCouponVM } from '@/checkout/checkout.endpoints';
import {
  CheckoutTypes,
  postCartCouponCredioraSuccess,
  postCartCouponSuccess,
  setCheckoutState,
} from './checkout.state';

/** The two kinds of discount codes that customers can type. A cart has at most one code of each kind. */
export const couponKinds = {
  coupon: {
    post: postCartCoupon,
    busy: 'isLoadingCoupon',
    codeIn: getCartCouponCode,
    done: postCartCouponSuccess,
    failed: CheckoutTypes.POST_CART_COUPON_FAILED,
  },
  couponVM: {
    post: postCartCouponVM,
    busy: 'isLoadingCouponVM',
    codeIn: getCartCouponCodeCrediora,
    done: postCartCouponCredioraSuccess,
    failed: CheckoutTypes.POST_CART_COUPON_CREDIORA_FAILED,
  },
} as const;

export type CouponKind = keyof typeof couponKinds;

const isSameCode = (one: string, other: string) => one.trim().toUpperCase() === other.trim().toUpperCase();

const changeCoupon =
  (kind: CouponKind) =>
  (session: Session, couponCode: string, remove: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { post, busy, codeIn, done, failed } = couponKinds[kind];
    const { is } = await dispatch(
      changeCart(post(session, couponCode, remove), {
        wasAppliedIn: (cart) => isSameCode(codeIn(cart), remove ? '' : couponCode),
        busy: (value) => setCheckoutState({ prop: busy, value }),
      }),
    );
    const isDone = is === 'done';
    dispatch(isDone ? done(codeIn(getState().CartReducer.cart)) : { type: failed });
    return isDone;
  };

/** Applies a discount code to the cart, or removes it. */
export const apiPostCartCoupon = changeCoupon('coupon');

/** Removes the applied discount code, or else applies the typed one. */
export const toggleCoupon =
  (kind: CouponKind): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { CartReducer, CheckoutReducer, UserReducer } = getState();
    const typed = CheckoutReducer[kind];
    const applied = couponKinds[kind].codeIn(CartReducer.cart);
    if (!typed && !applied) return false;
    return dispatch(changeCoupon(kind)(UserReducer, applied || typed, applied !== ''));
  };
