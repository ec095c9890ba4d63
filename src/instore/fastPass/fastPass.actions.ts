import { fetchQuery } from '@/api/fetchQuery';
import { type Result, hasNoResponse } from '@/api/result';
import { isRefusal } from '@/api/showError';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import {
  type FastPassBooking,
  delFastPassBookSuccess,
  getFastPassBookFailed,
  getFastPassBookSuccess,
  setFastPassState,
} from '@/instore/fastPass/fastPass.state';
import { getFastPassBook } from '../instore.endpoints';

/** Topic of all requests about the customer's booking. */
export const fastPassTopic = 'booked entry';

const getKnownBookingId = ({ FastPassReducer: { isActive, id } }: RootState) => isActive && id;

/**
 * Clears a booking that is cancelled or over. If `FastPassQRScreen` is open, it closes, and shows the details until
 * then.
 */
export const clearBooking = (): AppThunk => (dispatch, getState) => {
  if (!getState().FastPassReducer.isActive) return;
  const isShown = RouteManager.sceneBehindLightBox() === RouteManager.fastPassQR;
  dispatch(isShown ? delFastPassBookSuccess() : getFastPassBookFailed());
};

/**
 * Fetches the booking. A refusal means that there is none: with `reportErrors`, the app then clears the last known
 * booking. With `showsLoading`, the booking form shows a spinner meanwhile.
 */
export const apiGetFastPassBook =
  (reportErrors: boolean, { showsLoading = true } = {}): AppThunk<Promise<Result<FastPassBooking>>> =>
  async (dispatch) => {
    const result = await dispatch(
      fetchQuery(getFastPassBook(), {
        topic: fastPassTopic,
        staleIfChanged: getKnownBookingId,
        busy: showsLoading ? (value) => setFastPassState({ prop: 'isLoadingFastPass', value }) : undefined,
      }),
    );
    if (result.is !== 'stale') {
      dispatch(setFastPassState({ prop: 'isUnknown', value: hasNoResponse(result) }));
    }
    if (result.is === 'done') dispatch(getFastPassBookSuccess(result.data));
    if (isRefusal(result) && reportErrors) dispatch(clearBooking());
    return result;
  };
