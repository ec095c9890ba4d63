import { createAction, createReducer } from '@reduxjs/toolkit';
import { flag, listOf, record, text } from '@/api/answer';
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

const readCoupon = record<Coupon>(
  { coupon_code: text },
  {
    name: text,
    long_description: text,
    image_url: text,
    balance: text,
    realm: text,
    manual_selection: flag,
    is_active: flag,
    is_magento_coupon: flag,
  },
);

export type CouponsAnswer = { items?: Coupon[] };
export const readCoupons = record<CouponsAnswer>({}, { items: listOf(readCoupon) });

export type CouponsState = {
  couponsActiveData: Coupon[];
  /** Redeemed. */
  couponsDisableData: Coupon[];
  couponsApplied: Coupon[];
  couponsNotApplied: Coupon[];
  /** Where the customer has moved switches to, by the coupon's code, until the backend has answered. */
  switches: Record<string, boolean>;
  /** The code typed or scanned in the form that adds a coupon. */
  couponNumber: string;
  error?: FormError[];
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
  isLoadingGetActiveCoupons: false,
  isLoadingGetDisableCoupons: false,
  isLoadingGetCoupons: false,
  isLoadingGetAppliedCoupons: false,
  isLoadingGetNotAppliedCoupons: false,
};

/** `used` tells the redeemed coupons from the available ones. */
export const getCouponsSuccess = createAction<{ response: CouponsAnswer; used: boolean }>(
  CouponsTypes.GET_COUPONS_SUCCESS,
);
export const getAppliedCouponsSuccess = createAction<{ response: CouponsAnswer }>(
  CouponsTypes.GET_APPLIED_COUPONS_SUCCESS,
);
export const getNotAppliedCouponsSuccess = createAction<{ response: CouponsAnswer }>(
  CouponsTypes.GET_NOT_APPLIED_COUPONS_SUCCESS,
);
/** Moves a coupon's switch; without a position, the backend's counts again. */
export const setActiveCoupon = createAction<{ couponNumber: string; activateStatus?: boolean }>(
  CouponsTypes.SET_ACTIVE_COUPON,
);
/** The backend has switched a coupon. */
export const postCouponsActivateSuccess = createAction<{ coupon: Coupon; active: boolean }>(
  CouponsTypes.POST_COUPONS_ACTIVATE_SUCCESS,
);
/** Without a list of wrong fields it clears them. */
export const postCouponsAssignFailed = createAction<FormError[] | undefined>(CouponsTypes.POST_COUPONS_ASSIGN_FAILED);
export const setCouponsState = createAction<Field<CouponsState>>(CouponsTypes.SET_COUPONS_STATE);
export const clearCouponFormData = createAction(CouponsTypes.CLEAR_COUPON_FORM);
export const clearDataCoupons = createAction(CouponsTypes.CLEAR_DATA_COUPONS);

/** The same coupon can stand in several lists. */
function switchIn(coupons: Coupon[], { coupon, active }: { coupon: Coupon; active: boolean }): void {
  for (const other of coupons) {
    if (other.coupon_code === coupon.coupon_code) other.manual_selection = active;
    // The cart takes one code of the shop's own: the one before it has gone.
    else if (active && coupon.is_magento_coupon && other.is_magento_coupon) other.manual_selection = false;
  }
}

export const CouponsReducer = slice({
  key: 'CouponsReducer',
  unsaved: [
    'switches',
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
      .addCase(setActiveCoupon, ({ switches }, { payload: { couponNumber, activateStatus } }) => {
        if (activateStatus === undefined) delete switches[couponNumber];
        else switches[couponNumber] = activateStatus;
      })
      .addCase(postCouponsActivateSuccess, (state, { payload }) => {
        for (const list of ['couponsActiveData', 'couponsApplied', 'couponsNotApplied'] as const) {
          switchIn(state[list], payload);
        }
      })
      .addCase(postCouponsAssignFailed, (state, { payload }) => {
        state.error = payload;
      })
      .addCase(setCouponsState, setField)
      .addCase(clearCouponFormData, (state) => ({ ...state, ...emptyForm }))
      .addCase(clearDataCoupons, () => initial),
  ),
});
