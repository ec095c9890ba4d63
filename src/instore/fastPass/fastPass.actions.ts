import { fetchQuery } from '@/api/fetchQuery';
import { getFastPassBook } from '@/api/instore.endpoints';
import type { Result } from '@/api/result';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import {
  type FastPassBooking,
  delFastPassBookSuccess,
  getFastPassBookFailed,
  getFastPassBookSuccess,
  setFastPassState,
} from '@/instore/fastPass/fastPass.state';

/** Of all that reads or changes the customer's booked entry. */
export const fastPassTopic = 'booked entry';

const knownBooking = ({ FastPassReducer: { isActive, id } }: RootState) => isActive && id;

/** The scene that shows the booking closes itself, and keeps it until it has gone. */
export const bookingIsGone = (): AppThunk => (dispatch, getState) => {
  if (!getState().FastPassReducer.isActive) return;
  const isShown = RouteManager.sceneBeneath() === RouteManager.fastPassQR;
  dispatch(isShown ? delFastPassBookSuccess() : getFastPassBookFailed());
};

/** Reads when the customer may enter a shop. `reportErrors`: a refusal means that there is no booking any more. */
export const apiGetFastPassBook =
  (reportErrors: boolean): AppThunk<Promise<Result<FastPassBooking>>> =>
  async (dispatch) => {
    const result = await dispatch(
      fetchQuery(getFastPassBook(), {
        topic: fastPassTopic,
        staleIfChanged: knownBooking,
        busy: (value) => setFastPassState({ prop: 'isLoadingFastPass', value }),
      }),
    );
    if (result.is === 'done') dispatch(getFastPassBookSuccess(result.data));
    if (result.is === 'refused' && reportErrors) dispatch(bookingIsGone());
    return result;
  };
