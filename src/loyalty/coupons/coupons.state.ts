import { createAction, createReducer } from '@reduxjs/toolkit';
import { flag, listOf, record, text } from '@/api/answer';
import { type Field, named, setField, slice } from '@/app/store/slice';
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

export const readCoupons = record<{ items?: Coupon[] }>({}, { items: listOf(readCoupon) });

export type CouponsState = {
  couponsActiveData: Coupon[];
  /** Redeemed. */
  couponsDisableData: Coupon[];
  /** Those that lower the price of the cart, and the customer's others. */
  couponsApplied: Coupon[];
  couponsNotApplied: Coupon[];
  /** Where the customer has moved switches to, by the coupon's code, until the backend has answered. */
  switches: Record<string, boolean>;
  /** The code typed or scanned in the form that adds a coupon. */
  couponNumber: string;
  error: FormError[];
  isLoadingPostAssignCoupon: boolean;
};

export const CouponsTypes = named(
  'CLEAR_COUPON_FORM',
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

type Switched = { coupon: Coupon; active: boolean };

/** Moves a coupon's switch; without a position, the backend's counts again. */
export const setActiveCoupon = createAction<{ couponNumber: string; activateStatus?: boolean }>(
  CouponsTypes.SET_ACTIVE_COUPON,
);
/** The backend has switched a coupon. */
export const postCouponsActivateSuccess = createAction<Switched>(CouponsTypes.POST_COUPONS_ACTIVATE_SUCCESS);
export const setCouponsState = createAction<Field<CouponsState>>(CouponsTypes.SET_COUPONS_STATE);
export const clearCouponFormData = createAction(CouponsTypes.CLEAR_COUPON_FORM);

function switchIn(coupons: Coupon[], { coupon, active }: Switched): void {
  for (const other of coupons) {
    if (other.coupon_code === coupon.coupon_code) other.manual_selection = active;
    // The cart takes one code of the shop's own: the one before it has gone.
    else if (active && coupon.is_magento_coupon && other.is_magento_coupon) other.manual_selection = false;
  }
}

export const CouponsReducer = slice({
  key: 'CouponsReducer',
  unsaved: ['switches', 'isLoadingPostAssignCoupon'],
  personal: true,
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setActiveCoupon, ({ switches }, { payload: { couponNumber, activateStatus } }) => {
        if (activateStatus === undefined) delete switches[couponNumber];
        else switches[couponNumber] = activateStatus;
      })
      .addCase(postCouponsActivateSuccess, (state, { payload }) => {
        // The same coupon can stand in several lists.
        for (const list of [state.couponsActiveData, state.couponsApplied, state.couponsNotApplied]) {
          switchIn(list, payload);
        }
      })
      .addCase(setCouponsState, setField)
      .addCase(clearCouponFormData, (state) => ({ ...state, ...emptyForm })),
  ),
});
