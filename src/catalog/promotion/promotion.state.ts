/*
 * Holds the promotions of the cart and whether a request for them is running. The reducer handles
 * the three actions created here. Loading and the list change independently, so the list stays
 * readable while a new one is being fetched.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { optionalText, record } from '@/api/parser';
import { actionTypes, slice } from '@/app/store/slice';

/** Promotion that applies to the cart. `discount` is a formatted amount, such as "1,50 €". */
export type AppliedPromotion = { name: string; discount: string };

export const parseAppliedPromotion = record<AppliedPromotion>({ name: optionalText, discount: optionalText });

export const PromotionTypes = actionTypes(
  'CLEAR_DATA_PROMOTION',
  'PROMOTION_SUCCESS',
  'SET_LOADING_PROMOTION',
  'PROMOTION_FAILED',
);

export type PromotionState = { dataPromotion: AppliedPromotion[]; isLoadingPromotion: boolean };

const initial: PromotionState = { dataPromotion: [], isLoadingPromotion: false };

export const clearPromotion = createAction(PromotionTypes.CLEAR_DATA_PROMOTION);
export const promotionSuccess = createAction<AppliedPromotion[] | undefined>(PromotionTypes.PROMOTION_SUCCESS);
export const setLoadingState = createAction<boolean>(PromotionTypes.SET_LOADING_PROMOTION);

export const PromotionReducer = slice({
  key: 'PromotionReducer',
  owner: 'customer',
  unsaved: ['isLoadingPromotion'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(promotionSuccess, (state, { payload }) => {
        // The payload is undefined when the response has no `cart_promotions`. The list then
        // becomes empty instead of keeping old entries.
        state.dataPromotion = payload ?? [];
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoadingPromotion = payload;
      })
      .addCase(clearPromotion, () => initial),
  ),
});
