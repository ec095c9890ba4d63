import { ask } from '@/api/ask';
import { getPromotion } from '@/api/catalog.endpoints';
import { type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { PromotionTypes, promotionSuccess, setLoadingState } from './promotion.state';

/** Reads which promotions the cart gets. */
export const apiGetPromotion = (): AppThunk<Promise<Result<unknown>>> => async (dispatch) => {
  const result = await dispatch(ask(getPromotion(), { busy: setLoadingState }));
  if (result.is === 'done') dispatch(promotionSuccess(result.answer.cart_promotions));
  if (isFailed(result)) dispatch({ type: PromotionTypes.PROMOTION_FAILED });
  return result;
};
