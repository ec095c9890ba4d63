import { isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import { isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { RouteManager } from '@/app/router/RouteManager';
import { loadScreens } from '@/app/router/lazyScreen';
import type { AppThunk } from '@/app/store';
import { getCustomerModalAlerts, postCustomerModalAlerts } from '../account.endpoints';
import {
  type ModalAlert,
  ModalAlertsTypes,
  getModalByType,
  getModalAlertsSuccess,
  modalType,
  setModalAlertsState,
} from './modalAlerts.state';

const noticesTopic = 'notices';

const isNoticeShown = () => RouteManager.sceneBehindLightBox() === RouteManager.customerModalAlerts;

/** Fetches the chain's notices. Opens the full-screen notice if there is one. */
export const apiGetCustomerModalAlerts = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  // A second response would reopen a notice that the customer has closed after the first one.
  if (getState().ModalAlertsReducer.isGetCustomerModalAlerts) return;
  const result = await dispatch(
    fetchQuery(getCustomerModalAlerts(), {
      topic: noticesTopic,
      busy: (value) => setModalAlertsState({ prop: 'isGetCustomerModalAlerts', value }),
    }),
  );
  if (isFailed(result)) dispatch({ type: ModalAlertsTypes.GET_MODAL_ALERTS_FAILED });
  if (result.is === 'refused') showError(result);
  if (result.is !== 'done') return;
  const { items } = result.data;
  dispatch(getModalAlertsSuccess(items));
  if (getModalByType(items, modalType.MODAL) && !isNoticeShown()) RouteManager.route(RouteManager.customerModalAlerts);
};

const openNoticeScene =
  (sceneKey: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const screens = await loadScreens().catch(() => showError({ is: 'networkError' }));
    if (screens) dispatch(screens.openNoticeTarget(sceneKey));
  };

/** Refetches the notices. Returns true if the given one is gone. */
const checkNoticeAnswered = (alertId: ModalAlert['id']) =>
  fetchAndCheck(
    fetchQuery(getCustomerModalAlerts(), { topic: `${noticesTopic} after a change` }),
    ({ items = [] }) => !items.some(({ id }) => isSameId(id, alertId)),
  );

/**
 * Sends the customer's answer to a notice, then closes it and opens its scene. Doesn't open the scene if the customer
 * has navigated away since. Resolves to true if the answer was saved.
 */
export const apiPostCustomerModalAlerts =
  (id: ModalAlert['id'], close = () => {}): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const scene = RouteManager.sceneBehindLightBox();
    const notice = { id, block: getState().ModalAlertsReducer.checkBoxTerms };
    const result = await dispatch(
      mutate(postCustomerModalAlerts(notice), {
        topic: noticesTopic,
        busy: (value) => setModalAlertsState({ prop: 'isPostCustomerModalAlerts', value }),
        wasApplied: () => checkNoticeAnswered(id),
      }),
    );
    if (isFailed(result)) dispatch({ type: ModalAlertsTypes.GET_MODAL_ALERTS_FAILED });
    if (result.is !== 'done') return false;
    const isSameScene = RouteManager.sceneBehindLightBox() === scene;
    close();
    const sceneKey = result.data?.extra?.redirect_app;
    if (sceneKey && isSameScene) await dispatch(openNoticeScene(sceneKey));
    return true;
  };
