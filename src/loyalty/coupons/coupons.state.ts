import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** A digital coupon of the customer. Its dates are ISO 8601. */
export type Coupon = {
  coupon_code: string;
  name?: string;
  long_description?: string;
  image_url?: string;
  balance?: string;
  start_date?: string;
  end_date?: string;
  last_use_date?: string;
  /** The customer has switched it on. */
  manual_selection?: boolean;
  /** It can be switched now. */
  is_active?: boolean;
  realm?: string;
  /** Its switch applies its code to the cart, instead of asking the coupon programme. */
  is_magento_coupon?: boolean;
};

/** A coupon, and where its switch is to stand. */
export type CouponSwitch = { coupon: Coupon; active: boolean };

/** Each coupon of the programme has a place of its own. The cart has one for all of the shop's codes. */
export const couponKey = ({ coupon_code, is_magento_coupon }: Coupon): string => (is_magento_coupon ? '' : coupon_code);

/** The code that is on in a coupon's place, if any. */
export const codeOn = ({ coupon, active }: CouponSwitch): string | undefined =>
  active ? coupon.coupon_code : undefined;

export type CouponsState = {
  couponsActiveData: Coupon[];
  /** Redeemed. */
  couponsDisableData: Coupon[];
  /** Those that lower the price of the cart, and the customer's others. */
  couponsApplied: Coupon[];
  couponsNotApplied: Coupon[];
  /** Where the customer has moved switches to, until the backend has answered. By the coupons' places. */
  switches: Record<string, CouponSwitch>;
  /** The code typed or scanned in the form that adds a coupon. */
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

/** Moves a coupon's switch. */
export const setActiveCoupon = createAction<CouponSwitch>(CouponsTypes.SET_ACTIVE_COUPON);
/** The backend's position counts again. */
export const endSwitch = createAction<Coupon>(CouponsTypes.END_SWITCH);
/** The backend has switched a coupon. */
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
        // The same coupon can stand in several lists.
        const shown = [...state.couponsActiveData, ...state.couponsApplied, ...state.couponsNotApplied];
        for (const coupon of shown.filter((each) => couponKey(each) === place)) {
          coupon.manual_selection = coupon.coupon_code === codeOn(payload);
        }
      })
      .addCase(setCouponsState, setField)
      .addCase(clearCouponFormData, (state) => ({ ...state, ...emptyForm })),
  ),
});
