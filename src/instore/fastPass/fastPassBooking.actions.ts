import { callApi, showLost } from '@/api/callApi';
import { postFastPassBook } from '@/api/instore.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { FastPassTypes, postFastPassBookSuccess, setFastPassState } from '@/instore/fastPass/fastPass.state';
import { strings } from '@/ui/texts';
import { formFastPass } from '@/ui/forms/rules/instore.rules';

/** Books the chosen time to enter the current shop, and shows the code for the door. */
export const apiPostFastPassBook = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { FastPassReducer: choice, ShopHomeReducer, UserReducer, AppReducer } = getState();
  const { scheduleHours, schedulePeople } = choice;
  const error = formFastPass(choice)?.[0];
  if (error) {
    AlertManager.singleAlert(error.value);
    return false;
  }
  const booking = { ...UserReducer, scheduleHours, schedulePeople };
  return dispatch(
    callApi((onError, onSuccess) => postFastPassBook(booking, onError, onSuccess), {
      busy: (value) => setFastPassState({ prop: 'isLoadingPostFastPassBook', value }),
      onSuccess: (answer) => {
        dispatch(postFastPassBookSuccess(answer));
        const time = `${scheduleHours?.start_time} ${scheduleHours?.end_time}`;
        AnalyticsManager.logEventViewFastPass(ShopHomeReducer.shop?.name, time, schedulePeople);
        RouteManager.route(RouteManager.fastPassQR, { type: 'replace' });
      },
      onError: () => {
        dispatch({ type: FastPassTypes.POST_FAST_PASS_BOOK_FAILED });
        AlertManager.singleAlert(AppReducer.fastPass?.cant_book_message || strings('error.server400'));
      },
      onLost: showLost,
    }),
  );
};
