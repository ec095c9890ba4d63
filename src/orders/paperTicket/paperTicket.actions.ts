import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { newestOnly } from '@/api/newestOnly';
import { getDigitalTicketPaperById } from '@/api/orders.endpoints';
import type { AppThunk } from '@/app/store';
import {
  clearPaperTicket,
  getPaperTicketByIdFailed,
  getPaperTicketByIdSuccess,
  setLoadingState,
} from './paperTicket.state';

const beginRead = newestOnly();

/** Loads a receipt as the till printed it. Until it is there, there is none: never that of another purchase. */
export const apiGetDigitalTicketPaperById =
  (ticketEntityId: string, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const isNews = beginRead();
    dispatch(clearPaperTicket());
    return dispatch(
      callApi((onError, onSuccess) => getDigitalTicketPaperById(ticketEntityId, onError, onSuccess), {
        busy: (on) => setLoadingState('isLoading', on),
        onSuccess: (ticket) => {
          if (isNews()) dispatch(getPaperTicketByIdSuccess(ticket));
        },
        onFailed: (why) => {
          dispatch(getPaperTicketByIdFailed());
          onFailed?.(why);
        },
      }),
    );
  };
