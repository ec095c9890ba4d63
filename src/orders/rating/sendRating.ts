import type { Action } from '@reduxjs/toolkit';
import { isSameId } from '@/api/parser';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import { type NamedPurchase, loadPurchase } from '@/app/links/purchase';
import type { AppThunk } from '@/app/store';
import { fetchPurchase } from '../purchase/fetchPurchase';
import type { Purchase } from '../tickets/digitalTicket.state';

type Opinion = {
  change: Mutation<unknown>;
  busy: (on: boolean) => Action;
  purchase: NamedPurchase;
  /** Whether the backend has an opinion already, as this purchase says. */
  isRated: (purchase: Purchase) => boolean;
};

const isNamed = ({ id, isTicket }: NamedPurchase, { entity_id, increment_id }: Purchase) =>
  isSameId(id, isTicket ? entity_id : increment_id);

/** Sends an opinion, and reads its purchase again. Resolves to whether the backend has it. */
export const sendRating =
  ({ change, busy, purchase, isRated }: Opinion): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const before = getState().DigitalTicketReducer.selectShop;
    const wasApplied = (): AppThunk<Promise<boolean | undefined>> => async (dispatch) => {
      // An earlier opinion says nothing about this one.
      if (before && isNamed(purchase, before) && isRated(before)) return false;
      const now = await dispatch(fetchPurchase(purchase));
      return now && isRated(now);
    };
    const { is } = await dispatch(mutate(change, { busy, wasApplied }));
    if (is === 'done') void dispatch(loadPurchase(purchase));
    return is === 'done';
  };
