import { getCustomerModalAlerts, postCustomerModalAlerts } from '@/api/account.endpoints';
import { callApi, showFailure, showLost } from '@/api/callApi';
import type { Failure } from '@/api/onResponse';
import { routingViewPushNotification } from '@/app/push/pushRouting';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import {
  type ModalAlert,
  ModalAlertsTypes,
  getModalByType,
  getModalAlertsSuccess,
  modalType,
  setModalAlertsState,
} from './modalAlerts.state';

const failed =
  (failure: Failure): AppThunk =>
  (dispatch) => {
    dispatch({ type: ModalAlertsTypes.GET_MODAL_ALERTS_FAILED });
    showFailure(failure);
  };

const isShown = () => RouteManager.sceneBeneath() === RouteManager.customerModalAlerts;

/** Reads the chain's notices to the customer, and shows the one that is to stand over the app. */
export const apiGetCustomerModalAlerts = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  // A second answer would show once more what the customer has answered since the first.
  if (getState().ModalAlertsReducer.isGetCustomerModalAlerts) return false;
  return dispatch(
    callApi(getCustomerModalAlerts, {
      busy: (value) => setModalAlertsState({ prop: 'isGetCustomerModalAlerts', value }),
      onSuccess: ({ items }) => {
        dispatch(getModalAlertsSuccess(items));
        const isDue = getModalByType(items, modalType.MODAL) !== undefined;
        if (isDue && !isShown()) RouteManager.route(RouteManager.customerModalAlerts);
      },
      onError: (failure) => dispatch(failed(failure)),
    }),
  );
};

/** Opens what a notice leads to. */
const follow =
  (sceneKey: string): AppThunk =>
  (_dispatch, getState) => {
    const { UserReducer, AppReducer } = getState();
    const title = AppReducer.anniversary2020?.title;
    routingViewPushNotification(sceneKey, undefined, undefined, UserReducer.accessToken, title)?.();
  };

type Executed = { extra?: { redirect_app?: string } } | null;

/**
 * Tells the backend that the customer has acted on a notice, closes it, and goes where it leads, unless the customer
 * has gone elsewhere meanwhile. Resolves to true when the backend knows.
 */
export const apiPostCustomerModalAlerts =
  (alertId: ModalAlert['id'], close = () => {}): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const scene = RouteManager.sceneBeneath();
    return dispatch(
      callApi((onError, onSuccess) => postCustomerModalAlerts(alertId, onError, onSuccess), {
        busy: (value) => setModalAlertsState({ prop: 'isPostCustomerModalAlerts', value }),
        onSuccess: (answer) => {
          const isStillThere = RouteManager.sceneBeneath() === scene;
          close();
          const sceneKey = (answer as Executed)?.extra?.redirect_app;
          if (sceneKey && isStillThere) dispatch(follow(sceneKey));
        },
        onError: (failure) => dispatch(failed(failure)),
        onLost: showLost,
      }),
    );
  };
