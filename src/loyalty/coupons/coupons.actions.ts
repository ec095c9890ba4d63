import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { Result } from '@/api/result';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { changeCart, refetchCartAfterOwnChange } from '@/catalog/cart/cart.actions';
import { apiPostCartCoupon } from '@/checkout/checkout/coupon.actions';
import { formAddCoupon } from '@/ui/forms/rules/loyalty.rules';
import { type AppliedFilter, getCoupons, postActivateCoupon, postAssignCoupon } from '../loyalty.endpoints';
import { getNextSwitch } from './coupons.rules';
import {
  type Coupon,
  type CouponSwitch,
  endSwitch,
  couponKey,
  postCouponsActivateSuccess,
  setActiveCoupon,
  setCouponsState,
} from './coupons.state';

// Fetching

type CouponListName = 'couponsActiveData' | 'couponsApplied' | 'couponsDisableData' | 'couponsNotApplied';
type CouponQueryArgs = readonly [used: boolean, checkout: boolean, applied?: AppliedFilter];

/** Fetches a list of coupons. A failure keeps the previous one. */
const fetchCouponList =
  (prop: CouponListName, query: CouponQueryArgs): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    const { switches } = getState().CouponsReducer;
    const result = await dispatch(fetchQuery(getCoupons(...query), { topic: prop }));
    if (result.is !== 'done') return result;
    // If `switches` has changed during the request, the list may be stale: fetch it again.
    if (getState().CouponsReducer.switches !== switches) return dispatch(fetchCouponList(prop, query));
    dispatch(setCouponsState({ prop, value: result.data.items ?? [] }));
    return result;
  };

/** Fetches the available coupons, or with `used` the redeemed ones. */
export const apiGetCoupons = (used = false, checkout = false) =>
  fetchCouponList(used ? 'couponsDisableData' : 'couponsActiveData', [used, checkout]);

/** Fetches the coupons that are applied to the cart. With `applied` false, fetches the customer's other coupons. */
export const apiGetAppliedCoupons = (applied: boolean, checkout = true) =>
  fetchCouponList(applied ? 'couponsApplied' : 'couponsNotApplied', [
    false,
    checkout,
    { hasParam: true, value: applied },
  ]);

/** Fetches both lists of `AppliedCouponsScreen`. */
export const fetchAppliedAndOtherCoupons =
  (checkout: boolean): AppThunk<Promise<Result<unknown>[]>> =>
  (dispatch) =>
    Promise.all([true, false].map((applied) => dispatch(apiGetAppliedCoupons(applied, checkout))));

// Switching

/** Fetches the coupons. Returns true if the backend has saved the new position of a coupon's switch. */
const verifyCouponSwitch = (code: string, active: boolean) =>
  fetchAndCheck(fetchQuery(getCoupons(false, false), { topic: `switch ${code}` }), ({ items = [] }) =>
    items.some(({ coupon_code, manual_selection }) => coupon_code === code && Boolean(manual_selection) === active),
  );

/** Switches a Kupla coupon on or off. Also updates the cart, since its total may change. */
export const apiPostCouponsActivateCoupon =
  (code: string, active: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const { is } = await dispatch(
      changeCart(postActivateCoupon(code, active), { wasApplied: () => verifyCouponSwitch(code, active) }),
    );
    return is === 'done';
  };

/** Sends the new position of a coupon's switch, and then the change that `getNextSwitch` returns, if any. */
const sendCouponSwitch =
  (sent: CouponSwitch): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { coupon, active } = sent;
    const isDone = await dispatch(
      coupon.is_magento_coupon
        ? apiPostCartCoupon(getState().UserReducer, coupon.coupon_code, !active)
        : apiPostCouponsActivateCoupon(coupon.coupon_code, active),
    );
    if (isDone) dispatch(postCouponsActivateSuccess(sent));
    const next = getNextSwitch(sent, isDone, getState().CouponsReducer.switches[couponKey(coupon)]);
    if (next) return (await dispatch(sendCouponSwitch(next))) && isDone;
    dispatch(endSwitch(coupon));
    return isDone;
  };

/**
 * Optimistic update: switches a coupon at once, then sends the change. If that fails, switches the coupon back and
 * returns false. Returns true at once if an earlier change with the same `couponKey` is still being sent.
 */
export const switchCoupon =
  (coupon: Coupon, active: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isPending = couponKey(coupon) in getState().CouponsReducer.switches;
    dispatch(setActiveCoupon({ coupon, active }));
    return isPending || dispatch(sendCouponSwitch({ coupon, active }));
  };

// Adding

/** Ignores case: customers may type a code in lower case. */
const hasCoupon = ({ CouponsReducer }: RootState, code: string): boolean =>
  [...CouponsReducer.couponsActiveData, ...CouponsReducer.couponsApplied, ...CouponsReducer.couponsNotApplied].some(
    ({ coupon_code }) => coupon_code.toUpperCase() === code.toUpperCase(),
  );

/** Adds the coupon whose code is in the form. Returns true on success. */
export const apiPostCouponsAssignCoupon = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const couponNumber = getState().CouponsReducer.couponNumber.trim();
  const errors = formAddCoupon({ couponNumber });
  dispatch(setCouponsState({ prop: 'error', value: errors ?? [] }));
  if (errors) return false;
  // If the customer already had the coupon, finding it in the list doesn't prove that this request has added it.
  const isNew = !hasCoupon(getState(), couponNumber);
  const { is } = await dispatch(
    mutate(postAssignCoupon(couponNumber), {
      busy: (value) => setCouponsState({ prop: 'isLoadingPostAssignCoupon', value }),
      wasApplied: () => fetchAndCheck(apiGetCoupons(), (_, state) => isNew && hasCoupon(state, couponNumber)),
    }),
  );
  if (is !== 'done') return false;
  void dispatch(refetchCartAfterOwnChange());
  void dispatch(apiGetCoupons());
  // The customer may have returned to this list before the coupon was added.
  if (RouteManager.sceneBehindLightBox() === RouteManager.appliedCoupons)
    void dispatch(fetchAppliedAndOtherCoupons(true));
  return true;
};
