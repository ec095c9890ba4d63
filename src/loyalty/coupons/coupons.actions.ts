import { callApi } from '@/api/callApi';
import { getCoupons } from '@/api/loyalty.endpoints';
import type { AppThunk } from '@/app/store';
import { CouponsTypes, getCouponsSuccess, setCouponsState } from './coupons.state';

/** Loads the customer's available coupons, or the redeemed ones. A failure leaves the earlier list. */
export const apiGetCoupons =
  (used = false, checkout = false): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => getCoupons(used, checkout, undefined, onError, onSuccess), {
        busy: (value) =>
          setCouponsState({ prop: used ? 'isLoadingGetDisableCoupons' : 'isLoadingGetActiveCoupons', value }),
        onSuccess: (response) => void dispatch(getCouponsSuccess({ response, used })),
        onError: () => void dispatch({ type: CouponsTypes.GET_COUPONS_FAILED }),
      }),
    );
