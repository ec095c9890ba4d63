import { type Id, isSameId } from '@/api/parser';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getDigitalTicketPaperById } from '../orders.endpoints';
import {
  clearPaperTicket,
  getPaperTicketByIdFailed,
  getPaperTicketByIdSuccess,
  setLoadingState,
} from './paperTicket.state';

/** Fetches a receipt as the till printed it. Clears the previous one first. */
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

/** Fetches a receipt, unless it is already shown: a printed receipt doesn't change while its screen is open. */
export const loadPaperTicket =
  (id: Id): AppThunk<Promise<Result<unknown> | undefined>> =>
  async (dispatch, getState) =>
    isSameId(getState().PaperTicketReducer.entityId, id) ? undefined : dispatch(apiGetDigitalTicketPaperById(id));
