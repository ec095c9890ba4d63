import type { Action } from '@reduxjs/toolkit';
import { isSameId } from '@/api/parser';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import { type PurchaseReference, loadPurchase } from '@/app/links/purchase';
import type { AppThunk } from '@/app/store';
import { fetchPurchase } from '../purchase/fetchPurchase';
import type { Purchase } from '../tickets/digitalTicket.state';

type RatingSubmission = {
  change: Mutation<unknown>;
  busy: (on: boolean) => Action;
  purchase: PurchaseReference;
  /** Returns true if the purchase, or its delivery, has been rated. */
  isRated: (purchase: Purchase) => boolean;
};

const isSamePurchase = ({ id, isTicket }: PurchaseReference, { entity_id, increment_id }: Purchase) =>
  isSameId(id, isTicket ? entity_id : increment_id);

/** Sends a rating. If the backend has saved it, refetches the purchase and returns true. */
export const sendRating =
  ({ change, busy, purchase, isRated }: RatingSubmission): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const before = getState().DigitalTicketReducer.selectShop;
    const wasApplied = (): AppThunk<Promise<boolean | undefined>> => async (dispatch) => {
      // If the purchase was already rated before, `isRated` can't tell whether this rating was saved.
      if (before && isSamePurchase(purchase, before) && isRated(before)) return false;
      const now = await dispatch(fetchPurchase(purchase));
      return now && isRated(now);
    };
    const { is } = await dispatch(mutate(change, { busy, wasApplied }));
    if (is === 'done') void dispatch(loadPurchase(purchase));
    return is === 'done';
  };
