import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { callOrFindOut } from '@/api/callOrFindOut';
import { type AppliedFilter, getCoupons, postActivateCoupon, postAssignCoupon } from '@/api/loyalty.endpoints';
import type { AppThunk } from '@/app/store';
import { apiGetCart, changeCart } from '@/catalog/cart/cart.actions';
import { apiPostCartCoupon } from '@/checkout/checkout/coupon.actions';
import { formAddCoupon } from '@/ui/forms/rules/loyalty.rules';
import { leftToSwitch } from './coupons.rules';
import {
  type Coupon,
  type Switched,
  endSwitch,
  placeOf,
  postCouponsActivateSuccess,
  setActiveCoupon,
  setCouponsState,
} from './coupons.state';

// Reading

/** Counts what changed a customer's coupons: what a list brings that was asked for before is out of date. */
let changes = 0;

type List = 'couponsActiveData' | 'couponsApplied' | 'couponsDisableData' | 'couponsNotApplied';
type Query = readonly [used: boolean, checkout: boolean, applied?: AppliedFilter];

/** Reads a list. Who asks says when that fails; otherwise nobody hears of it. The earlier list stays. */
const read =
  (prop: List, query: Query, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const before = changes;
    const isDone = await dispatch(
      callApi((onError, onSuccess) => getCoupons(...query, onError, onSuccess), {
        onSuccess: ({ items: value = [] }) => {
          if (changes === before) dispatch(setCouponsState({ prop, value }));
        },
        onError: onFailed ? undefined : () => {},
        onFailed,
      }),
    );
    return isDone && changes !== before ? dispatch(read(prop, query, onFailed)) : isDone;
  };

/** Reads the customer's available coupons, or the redeemed ones. */
export const apiGetCoupons = (used = false, checkout = false, onFailed?: OnFailed) =>
  read(used ? 'couponsDisableData' : 'couponsActiveData', [used, checkout], onFailed);

/** Reads the coupons that lower the price of the cart, or the customer's others. */
export const apiGetAppliedCoupons = (applied: boolean, checkout = true, onFailed?: OnFailed) =>
  read(
    applied ? 'couponsApplied' : 'couponsNotApplied',
    [false, checkout, { hasParam: true, value: applied }],
    onFailed,
  );

/** Reads what the checkout shows of the customer's coupons. */
export const readCartCoupons =
  (checkout: boolean, onFailed: OnFailed): AppThunk<Promise<unknown>> =>
  (dispatch) =>
    Promise.all([true, false].map((applied) => dispatch(apiGetAppliedCoupons(applied, checkout, onFailed))));

// Switching

/** Switches a coupon of the programme on or off. What is in the cart may cost something else then. */
export const apiPostCouponsActivateCoupon = (code: string, active: boolean) =>
  changeCart({ send: (onError, onSuccess) => postActivateCoupon(code, active, onError, onSuccess) });

/** Sends where a coupon's switch stands, and then what the customer has come to want meanwhile. */
const sendSwitch =
  (sent: Switched): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { coupon, active } = sent;
    const isDone = await dispatch(
      coupon.is_magento_coupon
        ? apiPostCartCoupon(getState().UserReducer, coupon.coupon_code, !active)
        : apiPostCouponsActivateCoupon(coupon.coupon_code, active),
    );
    changes += 1;
    if (isDone) dispatch(postCouponsActivateSuccess(sent));
    const next = leftToSwitch(sent, isDone, getState().CouponsReducer.switches[placeOf(coupon)]);
    if (next) return (await dispatch(sendSwitch(next))) && isDone;
    dispatch(endSwitch(coupon));
    return isDone;
  };

/**
 * Moves a coupon's switch at once, and then tells the backend. Resolves to false when that wasn't done: the switch is
 * back where it was, and only the backend knows whether that is right.
 */
export const switchCoupon =
  (coupon: Coupon, active: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isUnderWay = placeOf(coupon) in getState().CouponsReducer.switches;
    dispatch(setActiveCoupon({ coupon, active }));
    return isUnderWay || dispatch(sendSwitch({ coupon, active }));
  };

// Adding

/** Whether the customer has a coupon, as far as the backend can be reached. They may have typed its code in small letters. */
const isHeld =
  (code: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isRead = await dispatch(apiGetCoupons());
    const codes = getState().CouponsReducer.couponsActiveData.map(({ coupon_code }) => coupon_code.toUpperCase());
    return isRead && codes.includes(code.toUpperCase());
  };

/** Gives the customer the coupon whose code stands in the form. */
export const apiPostCouponsAssignCoupon = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const couponNumber = getState().CouponsReducer.couponNumber.trim();
  const errors = formAddCoupon({ couponNumber });
  dispatch(setCouponsState({ prop: 'error', value: errors ?? [] }));
  if (errors) return false;
  dispatch(setCouponsState({ prop: 'isLoadingPostAssignCoupon', value: true }));
  const isDone = await dispatch(
    callOrFindOut((onError, onSuccess) => postAssignCoupon(couponNumber, onError, onSuccess), isHeld(couponNumber)),
  );
  dispatch(setCouponsState({ prop: 'isLoadingPostAssignCoupon', value: false }));
  if (isDone) {
    changes += 1;
    void dispatch(apiGetCart(getState().UserReducer));
    void dispatch(apiGetCoupons());
  }
  return isDone;
};
