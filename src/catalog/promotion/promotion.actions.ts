import { getPromotion } from '@/api/catalog.endpoints';
import { readInto } from '@/api/readInto';
import { PromotionTypes, promotionSuccess, setLoadingState } from './promotion.state';

/** Reads which promotions the cart gets. */
export const apiGetPromotion = () =>
  readInto(getPromotion(), {
    busy: setLoadingState,
    succeeded: ({ cart_promotions }) => promotionSuccess(cart_promotions),
    failed: () => ({ type: PromotionTypes.PROMOTION_FAILED }),
  });
