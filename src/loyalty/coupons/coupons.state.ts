import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, named, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** A digital coupon of the customer. Its dates are ISO 8601. */
export type Coupon = {
  coupon_code: string;
  name?: string;
  short_description?: string;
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

/** The lists in which a coupon can stand. */
export const COUPONS_TYPES = {
  ACTIVE: 'active',
  DISABLED: 'disabled',
  APPPLIED: 'applied',
  NOT_APPLIED: 'not_applied',
} as const;
export type CouponsType = (typeof COUPONS_TYPES)[keyof typeof COUPONS_TYPES];

export type CouponsState = {
  couponsActiveData: Coupon[];
  /** Redeemed. */
  couponsDisableData: Coupon[];
  couponsApplied: Coupon[];
  couponsNotApplied: Coupon[];
  /** The code typed or scanned in the form that adds a coupon. */
  couponNumber: string;
  error?: FormError[];
  /** A coupon added now goes to the purchase too. */
  fromCheckout: boolean;
  isLoadingGetActiveCoupons: boolean;
  isLoadingGetDisableCoupons: boolean;
  isLoadingGetCoupons: boolean;
  isLoadingGetAppliedCoupons: boolean;
  isLoadingGetNotAppliedCoupons: boolean;
  isLoadingPostAssignCoupon: boolean;
  isLoadingPostActivateCoupon?: boolean;
};

export const CouponsTypes = named(
  'CLEAR_COUPON_FORM',
  'CLEAR_DATA_COUPONS',
  'GET_COUPONS_SUCCESS',
  'GET_COUPONS_FAILED',
  'GET_APPLIED_COUPONS_SUCCESS',
  'GET_APPLIED_COUPONS_FAILED',
  'GET_NOT_APPLIED_COUPONS_SUCCESS',
  'GET_NOT_APPLIED_COUPONS_FAILED',
  'POST_COUPONS_ACTIVATE_SUCCESS',
  'POST_COUPONS_ACTIVATE_FAILED',
  'POST_COUPONS_ASSIGN_SUCCESS',
  'POST_COUPONS_ASSIGN_FAILED',
  'SET_COUPONS_STATE',
);

const emptyForm = { couponNumber: '', error: [], isLoadingPostAssignCoupon: false };

const initial: CouponsState = {
  couponsActiveData: [],
  couponsDisableData: [],
  couponsApplied: [],
  couponsNotApplied: [],
  ...emptyForm,
  fromCheckout: false,
  isLoadingGetActiveCoupons: false,
  isLoadingGetDisableCoupons: false,
  isLoadingGetCoupons: false,
  isLoadingGetAppliedCoupons: false,
  isLoadingGetNotAppliedCoupons: false,
};

type CouponsAnswer = { response: { items?: Coupon[] } };

/** `used` tells the redeemed coupons from the available ones. */
export const getCouponsSuccess = createAction<CouponsAnswer & { used: boolean }>(CouponsTypes.GET_COUPONS_SUCCESS);
export const getAppliedCouponsSuccess = createAction<CouponsAnswer>(CouponsTypes.GET_APPLIED_COUPONS_SUCCESS);
export const getNotAppliedCouponsSuccess = createAction<CouponsAnswer>(CouponsTypes.GET_NOT_APPLIED_COUPONS_SUCCESS);
/** Without a list of wrong fields it clears them. */
export const postCouponsAssignFailed = createAction<FormError[] | undefined>(CouponsTypes.POST_COUPONS_ASSIGN_FAILED);
export const setCouponsState = createAction<Field<CouponsState>>(CouponsTypes.SET_COUPONS_STATE);
export const clearCouponFormData = createAction(CouponsTypes.CLEAR_COUPON_FORM);
export const clearDataCoupons = createAction(CouponsTypes.CLEAR_DATA_COUPONS);

export const CouponsReducer = slice({
  key: 'CouponsReducer',
  unsaved: [
    'isLoadingGetActiveCoupons',
    'isLoadingGetDisableCoupons',
    'isLoadingGetCoupons',
    'isLoadingGetAppliedCoupons',
    'isLoadingGetNotAppliedCoupons',
    'isLoadingPostAssignCoupon',
    'isLoadingPostActivateCoupon',
  ],
  personal: true,
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCouponsSuccess, (state, { payload }) => {
        state[payload.used ? 'couponsDisableData' : 'couponsActiveData'] = payload.response.items ?? [];
      })
      .addCase(getAppliedCouponsSuccess, (state, { payload }) => {
        state.couponsApplied = payload.response.items ?? [];
      })
      .addCase(getNotAppliedCouponsSuccess, (state, { payload }) => {
        state.couponsNotApplied = payload.response.items ?? [];
      })
      .addCase(postCouponsAssignFailed, (state, { payload }) => {
        state.error = payload;
      })
      .addCase(setCouponsState, setField)
      .addCase(clearCouponFormData, (state) => ({ ...state, ...emptyForm }))
      .addCase(clearDataCoupons, () => initial),
  ),
});
