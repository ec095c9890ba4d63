import type { Action } from '@reduxjs/toolkit';
import { callApi, showLost } from '@/api/callApi';
import { type NamedPurchase, loadPurchase } from '@/app/links/purchase';
import type { AppThunk } from '@/app/store';
import type { Purchase } from '../tickets/digitalTicket.state';

type Opinion = {
  send: Parameters<typeof callApi>[0];
  busy: (on: boolean) => Action;
  onTaken: () => void;
  purchase: NamedPurchase;
  /** Whether the backend has an opinion already, as this purchase says. */
  isKnown: (onShow: Purchase | null) => boolean;
};

/**
 * Sends an opinion, and reads its purchase again. Resolves to whether the backend has it: one that got no answer may have
 * arrived all the same, and only where it hasn't, the customer reads that the connection was lost.
 */
export const sendOpinion =
  ({ send, busy, onTaken, purchase, isKnown }: Opinion): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    let isLost = false;
    const onLost = () => {
      isLost = true;
    };
    dispatch(busy(true));
    try {
      const isTaken = await dispatch(callApi(send, { onSuccess: onTaken, onLost }));
      const reading = dispatch(loadPurchase(purchase, () => undefined));
      if (isTaken) return true;
      await reading;
      const isThere = isKnown(getState().DigitalTicketReducer.selectShop);
      if (isLost && !isThere) showLost();
      return isThere;
    } finally {
      dispatch(busy(false));
    }
  };
