import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { type AppliedFilter, getCoupons, postActivateCoupon, postAssignCoupon } from '@/api/loyalty.endpoints';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { Result } from '@/api/result';
import type { AppThunk, RootState } from '@/app/store';
import { apiGetCart, changeCart } from '@/catalog/cart/cart.actions';
import { apiPostCartCoupon } from '@/checkout/checkout/coupon.actions';
import { formAddCoupon } from '@/ui/forms/rules/loyalty.rules';
import { nextSwitch } from './coupons.rules';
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

type List = 'couponsActiveData' | 'couponsApplied' | 'couponsDisableData' | 'couponsNotApplied';
type Query = readonly [used: boolean, checkout: boolean, applied?: AppliedFilter];

/** Reads a list. A failure leaves the earlier one. */
const read =
  (prop: List, query: Query): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    const { switches } = getState().CouponsReducer;
    const result = await dispatch(fetchQuery(getCoupons(...query), { topic: prop }));
    if (result.is !== 'done') return result;
    // It may hold what was before the customer moved a switch.
    if (getState().CouponsReducer.switches !== switches) return dispatch(read(prop, query));
    dispatch(setCouponsState({ prop, value: result.data.items ?? [] }));
    return result;
  };

/** Reads the customer's available coupons, or the redeemed ones. */
export const apiGetCoupons = (used = false, checkout = false) =>
  read(used ? 'couponsDisableData' : 'couponsActiveData', [used, checkout]);

/** Reads the coupons that lower the price of the cart, or the customer's others. */
export const apiGetAppliedCoupons = (applied: boolean, checkout = true) =>
  read(applied ? 'couponsApplied' : 'couponsNotApplied', [false, checkout, { hasParam: true, value: applied }]);

/** Reads what the checkout shows of the customer's coupons. */
export const fetchCartCoupons =
  (checkout: boolean): AppThunk<Promise<Result<unknown>[]>> =>
  (dispatch) =>
    Promise.all([true, false].map((applied) => dispatch(apiGetAppliedCoupons(applied, checkout))));

// Switching

/** Reads whether a coupon's switch stands as it should. */
const isSwitched = (code: string, active: boolean) =>
  fetchAndCheck(fetchQuery(getCoupons(false, false), { topic: `switch ${code}` }), ({ items = [] }) =>
    items.some(({ coupon_code, manual_selection }) => coupon_code === code && Boolean(manual_selection) === active),
  );

/** Switches a coupon of the programme on or off. What is in the cart may cost something else then. */
export const apiPostCouponsActivateCoupon =
  (code: string, active: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const { is } = await dispatch(
      changeCart(postActivateCoupon(code, active), { wasApplied: () => isSwitched(code, active) }),
    );
    return is === 'done';
  };

/** Sends where a coupon's switch stands, and then what the customer has come to want meanwhile. */
const sendSwitch =
  (sent: CouponSwitch): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { coupon, active } = sent;
    const isDone = await dispatch(
      coupon.is_magento_coupon
        ? apiPostCartCoupon(getState().UserReducer, coupon.coupon_code, !active)
        : apiPostCouponsActivateCoupon(coupon.coupon_code, active),
    );
    if (isDone) dispatch(postCouponsActivateSuccess(sent));
    const next = nextSwitch(sent, isDone, getState().CouponsReducer.switches[couponKey(coupon)]);
    if (next) return (await dispatch(sendSwitch(next))) && isDone;
    dispatch(endSwitch(coupon));
    return isDone;
  };

/** Moves a coupon's switch at once, and then tells the backend. When that wasn't done, it is back where it was: false. */
export const switchCoupon =
  (coupon: Coupon, active: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isUnderWay = couponKey(coupon) in getState().CouponsReducer.switches;
    dispatch(setActiveCoupon({ coupon, active }));
    return isUnderWay || dispatch(sendSwitch({ coupon, active }));
  };

// Adding

/** Whether the customer is known to have a coupon. They may have typed its code in small letters. */
const isHeld = ({ CouponsReducer }: RootState, code: string): boolean =>
  [...CouponsReducer.couponsActiveData, ...CouponsReducer.couponsApplied, ...CouponsReducer.couponsNotApplied].some(
    ({ coupon_code }) => coupon_code.toUpperCase() === code.toUpperCase(),
  );

/** Gives the customer the coupon whose code stands in the form. */
export const apiPostCouponsAssignCoupon = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const couponNumber = getState().CouponsReducer.couponNumber.trim();
  const errors = formAddCoupon({ couponNumber });
  dispatch(setCouponsState({ prop: 'error', value: errors ?? [] }));
  if (errors) return false;
  // One that was there before hasn't been added.
  const isNew = !isHeld(getState(), couponNumber);
  const { is } = await dispatch(
    mutate(postAssignCoupon(couponNumber), {
      busy: (value) => setCouponsState({ prop: 'isLoadingPostAssignCoupon', value }),
      wasApplied: () => fetchAndCheck(apiGetCoupons(), (_, state) => isNew && isHeld(state, couponNumber)),
    }),
  );
  if (is !== 'done') return false;
  void dispatch(apiGetCart());
  void dispatch(apiGetCoupons());
  return true;
};
