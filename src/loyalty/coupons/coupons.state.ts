import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** Digital coupon. Its dates are ISO 8601. */
export type Coupon = {
  coupon_code: string;
  name?: string;
  long_description?: string;
  image_url?: string;
  balance?: string;
  start_date?: string;
  end_date?: string;
  last_use_date?: string;
  /** True if the customer has switched the coupon on. */
  manual_selection?: boolean;
  /** False while the coupon can't be used yet. */
  is_active?: boolean;
  realm?: string;
  /** True for a cart coupon: its switch applies the code to the cart. All others are Kupla coupons. */
  is_magento_coupon?: boolean;
};

/** New position of a coupon's switch. */
export type CouponSwitch = { coupon: Coupon; active: boolean };

/** Key of a coupon in `switches`. Cart coupons share one, because a cart can have only one code. */
export const couponKey = ({ coupon_code, is_magento_coupon }: Coupon): string => (is_magento_coupon ? '' : coupon_code);

/** Returns the coupon's code if it was switched on, or else `undefined`. */
export const getActivatedCode = ({ coupon, active }: CouponSwitch): string | undefined =>
  active ? coupon.coupon_code : undefined;

export type CouponsState = {
  couponsActiveData: Coupon[];
  /** Redeemed coupons. */
  couponsDisableData: Coupon[];
  /** Coupons that are applied to the cart. `couponsNotApplied` are the customer's others. */
  couponsApplied: Coupon[];
  couponsNotApplied: Coupon[];
  /** Switches that the customer has changed and the backend hasn't confirmed yet, by `couponKey`. */
  switches: Record<string, CouponSwitch>;
  /** Typed or scanned code in the form that adds a coupon. */
  couponNumber: string;
  error: FormError[];
  isLoadingPostAssignCoupon: boolean;
};

export const CouponsTypes = actionTypes(
  'CLEAR_COUPON_FORM',
  'END_SWITCH',
  'POST_COUPONS_ACTIVATE_SUCCESS',
  'SET_ACTIVE_COUPON',
  'SET_COUPONS_STATE',
);

const emptyForm = { couponNumber: '', error: [], isLoadingPostAssignCoupon: false };

const initial: CouponsState = {
  couponsActiveData: [],
  couponsDisableData: [],
  couponsApplied: [],
  couponsNotApplied: [],
  switches: {},
  ...emptyForm,
};

/** Shows a coupon as on or off before the backend confirms it. */
export const setActiveCoupon = createAction<CouponSwitch>(CouponsTypes.SET_ACTIVE_COUPON);
/** Removes a pending switch: the coupon shows the last confirmed state again. */
export const endSwitch = createAction<Coupon>(CouponsTypes.END_SWITCH);
/** Stores that the backend has switched a coupon on or off. */
export const postCouponsActivateSuccess = createAction<CouponSwitch>(CouponsTypes.POST_COUPONS_ACTIVATE_SUCCESS);
export const setCouponsState = createAction<Field<CouponsState>>(CouponsTypes.SET_COUPONS_STATE);
export const clearCouponFormData = createAction(CouponsTypes.CLEAR_COUPON_FORM);

export const CouponsReducer = slice({
  key: 'CouponsReducer',
  owner: 'customer',
  unsaved: ['switches', 'isLoadingPostAssignCoupon'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setActiveCoupon, ({ switches }, { payload }) => {
        switches[couponKey(payload.coupon)] = payload;
      })
      .addCase(endSwitch, ({ switches }, { payload }) => {
        delete switches[couponKey(payload)];
      })
      .addCase(postCouponsActivateSuccess, (state, { payload }) => {
        const place = couponKey(payload.coupon);
        // Update the coupon in all lists except the redeemed coupons. For a cart coupon, also switch the other cart
        // coupons off.
        const shown = [...state.couponsActiveData, ...state.couponsApplied, ...state.couponsNotApplied];
        for (const coupon of shown.filter((each) => couponKey(each) === place)) {
          coupon.manual_selection = coupon.coupon_code === getActivatedCode(payload);
        }
      })
      .addCase(setCouponsState, setField)
      .addCase(clearCouponFormData, (state) => ({ ...state, ...emptyForm })),
  ),
});
