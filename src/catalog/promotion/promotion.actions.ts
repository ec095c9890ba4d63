import { callApi } from '@/api/callApi';
import { getPromotion } from '@/api/catalog.endpoints';
import type { AppThunk } from '@/app/store';
import { PromotionTypes, promotionSuccess, setLoadingState } from './promotion.state';

/** Reads which promotions the cart gets. Who asks says so where they would stand when it fails. */
export const apiGetPromotion = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dispatch(
    callApi(getPromotion, {
      busy: setLoadingState,
      onSuccess: (answer) => void dispatch(promotionSuccess(answer.cart_promotions)),
      onError: () => void dispatch({ type: PromotionTypes.PROMOTION_FAILED }),
      onLost: () => void dispatch({ type: PromotionTypes.PROMOTION_FAILED }),
    }),
  );
