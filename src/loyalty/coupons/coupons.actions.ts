import type { OnFailed } from '@/api/answer';
import { callApi, showLost } from '@/api/callApi';
import { type AppliedFilter, getCoupons, postActivateCoupon, postAssignCoupon } from '@/api/loyalty.endpoints';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { inTurn } from '@/catalog/cart/cart.queue';
import { apiPostCartCoupon } from '@/checkout/checkout/coupon.actions';
import { formAddCoupon } from '@/ui/forms/rules/loyalty.rules';
import { type Coupon, postCouponsActivateSuccess, setActiveCoupon, setCouponsState } from './coupons.state';

// Reading

/** Counts the coupons that were switched: what a list brings that was asked for before is out of date. */
let switched = 0;

type List = 'couponsActiveData' | 'couponsApplied' | 'couponsDisableData' | 'couponsNotApplied';
type Query = readonly [used: boolean, checkout: boolean, applied?: AppliedFilter];

/** Reads a list. Who asks says when that fails; otherwise nobody hears of it. The earlier list stays. */
const read =
  (prop: List, query: Query, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const before = switched;
    const isDone = await dispatch(
      callApi((onError, onSuccess) => getCoupons(...query, onError, onSuccess), {
        onSuccess: ({ items: value = [] }) => {
          if (switched === before) dispatch(setCouponsState({ prop, value }));
        },
        onError: onFailed ? undefined : () => {},
        onFailed,
      }),
    );
    return isDone && switched !== before ? dispatch(read(prop, query, onFailed)) : isDone;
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
export const apiPostCouponsActivateCoupon =
  (code: string, active: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isDone = await dispatch(
      inTurn(
        callApi((onError, onSuccess) => postActivateCoupon(code, active, onError, onSuccess), {
          onLost: showLost,
        }),
      ),
    );
    if (isDone) void dispatch(apiGetCart(getState().UserReducer));
    return isDone;
  };

/** Sends where a coupon's switch stands, and once more when the customer has moved it meanwhile. */
const sendSwitch =
  (coupon: Coupon, active: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { coupon_code: couponNumber, is_magento_coupon: isOfShop } = coupon;
    const isDone = await dispatch(
      isOfShop
        ? apiPostCartCoupon(getState().UserReducer, couponNumber, !active)
        : apiPostCouponsActivateCoupon(couponNumber, active),
    );
    switched += 1;
    if (isDone) dispatch(postCouponsActivateSuccess({ coupon, active }));
    const wanted = getState().CouponsReducer.switches[couponNumber] ?? active;
    if (isDone && wanted !== active) return dispatch(sendSwitch(coupon, wanted));
    dispatch(setActiveCoupon({ couponNumber }));
    return isDone;
  };

/**
 * Moves a coupon's switch at once, and then tells the backend. Resolves to false when that wasn't done: the switch is
 * back where it was, and only the backend knows whether that is right.
 */
export const switchCoupon =
  (coupon: Coupon, active: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { coupon_code: couponNumber } = coupon;
    const isUnderWay = getState().CouponsReducer.switches[couponNumber] !== undefined;
    dispatch(setActiveCoupon({ couponNumber, activateStatus: active }));
    return isUnderWay || dispatch(sendSwitch(coupon, active));
  };

// Adding

/** Gives the customer the coupon whose code stands in the form. */
export const apiPostCouponsAssignCoupon = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const couponNumber = getState().CouponsReducer.couponNumber.trim();
  const errors = formAddCoupon({ couponNumber });
  dispatch(setCouponsState({ prop: 'error', value: errors ?? [] }));
  if (errors) return false;
  const isDone = await dispatch(
    callApi((onError, onSuccess) => postAssignCoupon(couponNumber, onError, onSuccess), {
      busy: (value) => setCouponsState({ prop: 'isLoadingPostAssignCoupon', value }),
      onLost: showLost,
    }),
  );
  if (isDone) {
    void dispatch(apiGetCart(getState().UserReducer));
    void dispatch(apiGetCoupons());
  }
  return isDone;
};
