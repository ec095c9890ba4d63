import { callApi, showLost } from '@/api/callApi';
import { getPromotion } from '@/api/catalog.endpoints';
import type { AppThunk } from '@/app/store';
import { PromotionTypes, promotionSuccess, setLoadingState } from './promotion.state';

/** Reads which promotions the cart gets. */
export const apiGetPromotion = (): AppThunk<Promise<void>> => async (dispatch) => {
  const isDone = await dispatch(
    callApi(getPromotion, {
      busy: setLoadingState,
      onSuccess: (answer) => void dispatch(promotionSuccess(answer.cart_promotions)),
      onLost: showLost,
    }),
  );
  if (!isDone) dispatch({ type: PromotionTypes.PROMOTION_FAILED });
};
