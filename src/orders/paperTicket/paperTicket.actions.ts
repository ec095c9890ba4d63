import { type Id, isSameId } from '@/api/answer';
import { ask } from '@/api/ask';
import { getDigitalTicketPaperById } from '@/api/orders.endpoints';
import { type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import {
  clearPaperTicket,
  getPaperTicketByIdFailed,
  getPaperTicketByIdSuccess,
  setLoadingState,
} from './paperTicket.state';

const busy = (on: boolean) => setLoadingState('isLoading', on);

/** Loads a receipt as the till printed it. Until it is there, there is none: never that of another purchase. */
export const apiGetDigitalTicketPaperById =
  (ticketEntityId: Id): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    dispatch(clearPaperTicket());
    const result = await dispatch(ask(getDigitalTicketPaperById(ticketEntityId), { busy }));
    if (result.is === 'done') dispatch(getPaperTicketByIdSuccess(result.answer, ticketEntityId));
    if (isFailed(result)) dispatch(getPaperTicketByIdFailed());
    return result;
  };

/** What has been printed stays as it is: it is loaded once, unless another receipt has been on show since. */
export const loadPaperTicket =
  (id: Id): AppThunk<Promise<Result<unknown> | undefined>> =>
  async (dispatch, getState) =>
    isSameId(getState().PaperTicketReducer.entityId, id) ? undefined : dispatch(apiGetDigitalTicketPaperById(id));
