import { Keyboard } from 'react-native';
import type { Session } from '@/account/session/session.rules';
import type { MutationResult } from '@/api/result';
import { isRefusal } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { getCouponsIsActive } from '@/app/configuration/app.parsers';
import type { AppThunk, RootState } from '@/app/store';
import { changeCart } from '@/catalog/cart/cart.actions';
import { getCartCouponCode, getCartCouponCodeCrediora, getCartTotal } from '@/catalog/cart/cart.rules';
import { postCartCoupon, postCartCouponVM } from '@/checkout/checkout.endpoints';
import { strings } from '@/ui/texts';
import {
  CheckoutTypes,
  postCartCouponCredioraSuccess,
  postCartCouponSuccess,
  setCheckoutState,
} from './checkout.state';
import { isCheckoutOpen } from './isCheckoutOpen';
import { showNotPlaced } from './order.actions';
import { runIfIdle } from './stepGuards.actions';

/** The two kinds of discount codes that customers can type. A cart has at most one code of each kind. */
export const couponKinds = {
  coupon: {
    post: postCartCoupon,
    busy: 'isLoadingCoupon',
    // Otherwise, customers select their coupons from a list.
    hasField: ({ AppReducer }: RootState) => !AppReducer.kuplaConfig?.enabled_checkout,
    codeIn: getCartCouponCode,
    done: postCartCouponSuccess,
    failed: CheckoutTypes.POST_CART_COUPON_FAILED,
  },
  couponVM: {
    post: postCartCouponVM,
    busy: 'isLoadingCouponVM',
    hasField: ({ AppReducer }: RootState) => getCouponsIsActive(AppReducer.credioraCoupons),
    codeIn: getCartCouponCodeCrediora,
    done: postCartCouponCredioraSuccess,
    failed: CheckoutTypes.POST_CART_COUPON_CREDIORA_FAILED,
  },
} as const;

export type CouponKind = keyof typeof couponKinds;

const isSameCode = (one: string, other: string) => one.trim().toUpperCase() === other.trim().toUpperCase();

const changeCoupon =
  (kind: CouponKind) =>
  (session: Session, couponCode: string, remove: boolean): AppThunk<Promise<MutationResult<unknown>>> =>
  async (dispatch, getState) => {
    const { post, busy, codeIn, done, failed } = couponKinds[kind];
    // If the response gets lost, "Continue" must not apply the removed code again.
    if (remove) dispatch(setCheckoutState({ prop: kind, value: '' }));
    const result = await dispatch(
      changeCart(post(session, couponCode, remove), {
        wasAppliedIn: (cart) => isSameCode(codeIn(cart), remove ? '' : couponCode),
        busy: (value) => setCheckoutState({ prop: busy, value }),
      }),
    );
    dispatch(result.is === 'done' ? done(codeIn(getState().CartReducer.cart)) : { type: failed });
    return result;
  };

/** Applies a discount code to the cart, or removes it. Returns true on success. */
export const apiPostCartCoupon =
  (...change: Parameters<ReturnType<typeof changeCoupon>>): AppThunk<Promise<boolean>> =>
  async (dispatch) =>
    (await dispatch(changeCoupon('coupon')(...change))).is === 'done';

/** Removes the applied discount code, or else applies the typed one. */
export const toggleCoupon =
  (kind: CouponKind): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { CartReducer, CheckoutReducer, UserReducer } = getState();
    const typed = CheckoutReducer[kind];
    const applied = couponKinds[kind].codeIn(CartReducer.cart);
    if (typed || applied) await dispatch(changeCoupon(kind)(UserReducer, applied || typed, applied !== ''));
  };

/** Returns the kinds of codes that are in the summary's fields, but not in the cart. */
const getUnappliedKinds = (state: RootState): CouponKind[] =>
  (['coupon', 'couponVM'] as const).filter((kind) => {
    const { codeIn, hasField } = couponKinds[kind];
    return hasField(state) && state.CheckoutReducer[kind].trim() !== '' && !codeIn(state.CartReducer.cart);
  });

/**
 * Applies the discount codes that customers have typed without pressing "Validate", or that have expired since. Returns
 * true if there were any: the customer must see the new total before they order. Clears a refused code, so that it
 * doesn't prevent the order.
 */
export const applyTypedCodes = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { CartReducer, CheckoutReducer, UserReducer } = getState();
  const kinds = getUnappliedKinds(getState());
  if (kinds.length === 0) return false;
  Keyboard.dismiss();
  // Another device may have changed the cart since the customer agreed to its price.
  const total = getCartTotal(CheckoutReducer.agreedCart ?? CartReducer.cart);
  const applyAll: AppThunk<Promise<void>> = async () => {
    let isAnyApplied = false;
    for (const kind of kinds) {
      const result = await dispatch(changeCoupon(kind)(UserReducer, CheckoutReducer[kind], false));
      if (result.is === 'stale') return;
      if (isRefusal(result)) dispatch(setCheckoutState({ prop: kind, value: '' }));
      isAnyApplied ||= result.is === 'done';
    }
    const hasNewTotal = getCartTotal(getState().CartReducer.cart) !== total;
    if (!isCheckoutOpen()) dispatch(showNotPlaced(total));
    else if (isAnyApplied)
      AlertManager.singleAlert(strings(hasNewTotal ? 'checkout.priceChanged' : 'checkout.codeWithoutDiscount'));
  };
  await dispatch(runIfIdle(applyAll));
  return true;
};
