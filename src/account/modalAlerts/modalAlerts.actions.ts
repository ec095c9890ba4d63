import { getCustomerModalAlerts, postCustomerModalAlerts } from '@/api/account.endpoints';
import { isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import { isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { RouteManager } from '@/app/router/RouteManager';
import { loadScreens } from '@/app/router/load';
import type { AppThunk } from '@/app/store';
import {
  type ModalAlert,
  ModalAlertsTypes,
  getModalByType,
  getModalAlertsSuccess,
  modalType,
  setModalAlertsState,
} from './modalAlerts.state';

/** Of all that reads or answers the notices. */
const topic = 'notices';

const isShown = () => RouteManager.sceneBeneath() === RouteManager.customerModalAlerts;

/** Reads the chain's notices to the customer, and shows the one that is to stand over the app. */
export const apiGetCustomerModalAlerts = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  // A second answer would show once more what the customer has closed since the first.
  if (getState().ModalAlertsReducer.isGetCustomerModalAlerts) return;
  const result = await dispatch(
    fetchQuery(getCustomerModalAlerts(), {
      topic,
      busy: (value) => setModalAlertsState({ prop: 'isGetCustomerModalAlerts', value }),
    }),
  );
  if (isFailed(result)) dispatch({ type: ModalAlertsTypes.GET_MODAL_ALERTS_FAILED });
  if (result.is === 'refused') showError(result);
  if (result.is !== 'done') return;
  const { items } = result.data;
  dispatch(getModalAlertsSuccess(items));
  if (getModalByType(items, modalType.MODAL) && !isShown()) RouteManager.route(RouteManager.customerModalAlerts);
};

/** Opens what a notice leads to. */
const follow =
  (sceneKey: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const screens = await loadScreens().catch(() => showError({ is: 'networkError' }));
    if (screens) dispatch(screens.openNoticeTarget(sceneKey));
  };

/** Whether a notice was acted on: it doesn't come any more. */
const isGone = (alertId: ModalAlert['id']) =>
  fetchAndCheck(
    fetchQuery(getCustomerModalAlerts(), { topic: `${topic} after a change` }),
    ({ items = [] }) => !items.some(({ id }) => isSameId(id, alertId)),
  );

/**
 * Tells the backend that the customer has acted on a notice, closes it, and goes where it leads, unless the customer
 * has gone elsewhere meanwhile. Resolves to true when the backend knows.
 */
export const apiPostCustomerModalAlerts =
  (id: ModalAlert['id'], close = () => {}): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const scene = RouteManager.sceneBeneath();
    const notice = { id, block: getState().ModalAlertsReducer.checkBoxTerms };
    const result = await dispatch(
      mutate(postCustomerModalAlerts(notice), {
        topic,
        busy: (value) => setModalAlertsState({ prop: 'isPostCustomerModalAlerts', value }),
        wasApplied: () => isGone(id),
      }),
    );
    if (isFailed(result)) dispatch({ type: ModalAlertsTypes.GET_MODAL_ALERTS_FAILED });
    if (result.is !== 'done') return false;
    const isStillThere = RouteManager.sceneBeneath() === scene;
    close();
    const sceneKey = result.data?.extra?.redirect_app;
    if (sceneKey && isStillThere) await dispatch(follow(sceneKey));
    return true;
  };
