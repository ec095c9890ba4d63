import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getPromotion } from '@/api/catalog.endpoints';
import type { AppThunk } from '@/app/store';
import { PromotionTypes, promotionSuccess, setLoadingState } from './promotion.state';

/** Reads which promotions the cart gets. Who asks says so where they would stand when it fails. */
export const apiGetPromotion =
  (onFailed: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getPromotion, {
        busy: setLoadingState,
        onSuccess: (answer) => void dispatch(promotionSuccess(answer.cart_promotions)),
        onFailed: (why) => {
          dispatch({ type: PromotionTypes.PROMOTION_FAILED });
          onFailed(why);
        },
      }),
    );
