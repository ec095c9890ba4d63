/*
 * Fetches the cart's promotions and stores them as the promotion state. A failed request leaves
 * the promotions from the last success in place.
 */
import { fetchAndStore } from '@/api/fetchAndStore';
import { getPromotion } from '../catalog.endpoints';
import { PromotionTypes, promotionSuccess, setLoadingState } from './promotion.state';

export const apiGetPromotion = () =>
  fetchAndStore(getPromotion(), {
    busy: setLoadingState,
    succeeded: ({ cart_promotions }) => promotionSuccess(cart_promotions),
    failed: () => ({ type: PromotionTypes.PROMOTION_FAILED }),
  });
