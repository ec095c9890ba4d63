import { type Id, isSameId } from '@/api/parser';
import { getDigitalTicketPaperById } from '@/api/orders.endpoints';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import {
  clearPaperTicket,
  getPaperTicketByIdFailed,
  getPaperTicketByIdSuccess,
  setLoadingState,
} from './paperTicket.state';

/** Loads a receipt as the till printed it. Until it is there, there is none: never that of another purchase. */
export const apiGetDigitalTicketPaperById =
  (ticketEntityId: Id): AppThunk<Promise<Result<unknown>>> =>
  (dispatch) => {
    dispatch(clearPaperTicket());
    return dispatch(
      fetchAndStore(getDigitalTicketPaperById(ticketEntityId), {
        busy: (on) => setLoadingState('isLoading', on),
        succeeded: (ticket) => getPaperTicketByIdSuccess(ticket, ticketEntityId),
        failed: () => getPaperTicketByIdFailed(),
      }),
    );
  };

/** What has been printed stays as it is: it is loaded once, unless another receipt has been on show since. */
export const loadPaperTicket =
  (id: Id): AppThunk<Promise<Result<unknown> | undefined>> =>
  async (dispatch, getState) =>
    isSameId(getState().PaperTicketReducer.entityId, id) ? undefined : dispatch(apiGetDigitalTicketPaperById(id));
