import { apiGetCustomerExtraInfo, apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { isLoggedIn } from '@/account/session/session.rules';
import { setUserDataProps } from '@/account/session/user.state';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { getCorrivelaCheck } from '@/api/checkout.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import { setAppState } from '@/app/configuration/app.state';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { clearDataCart } from '@/catalog/cart/cart.state';
import { clearDataHome } from '@/catalog/home/home.state';
import {
  getCorrivelaCheckFailed,
  getCorrivelaCheckSuccess,
  setCorrivelaState,
} from '@/checkout/corrivela/corrivela.state';
import { apiCartModifications } from '@/checkout/deliveryZone/cartModifications.actions';
import { apiGetDeliveryZone, apiPostDeliveryZone } from '@/checkout/deliveryZone/deliveryZone.actions';
import { placeOfZone, setPlace } from '@/checkout/deliveryZone/storeChange.actions';
import { type DeliveryZone, getDeliveryZoneFailed } from '@/checkout/postalCode/postalCode.state';
import { formPostalCode } from '@/ui/forms/rules/checkout.rules';
import { strings } from '@/ui/texts';

// The store changes as a whole: what the app shows of the old one is loaded again.

const openDrawer = () => RouteManager.route(RouteManager.drawer, { type: 'reset' });

/** Moves into the special store, whose zone has a postal code of its own, or back out of it. */
const applyZone =
  (zone: DeliveryZone): AppThunk =>
  (dispatch, getState) => {
    const { AppReducer, UserReducer } = getState();
    const isEntering = zone.postcode === AppReducer.corrivelaPostcode;
    const realPostcode = isEntering ? UserReducer.postalCode : '';
    dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: realPostcode }));
    dispatch(setPlace(placeOfZone(zone, zone.postcode)));
    if (isLoggedIn(getState())) {
      void dispatch(apiPostDeliveryZone());
      void dispatch(apiPutCustomerExtraInfo({ corrivelaRealPostcode: realPostcode || '-', hideAlert: true }));
      dispatch(clearDataCart());
      dispatch(clearDataHome());
      dispatch(setAppState({ prop: 'blackFridayStore', value: false }));
      void dispatch(apiCartModifications(false));
    }
    void dispatch(apiGetGlobalConfig({ changeLoading: false }));
    openDrawer();
  };

const moveTo =
  (postalCode: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!(await dispatch(apiGetDeliveryZone(postalCode)))) return;
    const { matched, deliveryZones } = getState().PostalCodeReducer;
    const [zone] = deliveryZones;
    if (matched && zone) return dispatch(applyZone(zone));
    RouteManager.route(RouteManager.postalCode, { showLoginButton: false, onSelectDeliveryZoneEnd: openDrawer });
  };

/** Only one of the mode's dialogs is open at a time. */
const ask =
  (message: string, onAccept: () => void): AppThunk =>
  (dispatch) => {
    const close = () => void dispatch(setCorrivelaState({ prop: 'isActiveAlert', value: false }));
    dispatch(setCorrivelaState({ prop: 'isActiveAlert', value: true }));
    AlertManager.singleAlertTwoButtons('', message, strings('button.cancel'), strings('button.accept'), close, () => {
      close();
      onAccept();
    });
  };

const askToEnter =
  (userPostalCode?: string): AppThunk =>
  (dispatch, getState) => {
    const { corrivelaCartMessage, corrivelaPostcode } = getState().AppReducer;
    const enter = () => {
      if (userPostalCode) dispatch(setUserDataProps({ prop: 'postalCode', value: userPostalCode }));
      void dispatch(moveTo(corrivelaPostcode ?? ''));
    };
    dispatch(ask(corrivelaCartMessage ?? '', enter));
  };

/** The mode doesn't serve the postal code: the customer may type others until one is served. */
const askOtherPostalCode = (): AppThunk => (dispatch, getState) => {
  if (RouteManager.currentScene() === RouteManager.postalCode) {
    return AlertManager.singleAlert(getState().AppReducer.corrivelaWrongMessage ?? '');
  }
  RouteManager.route(RouteManager.postalCode, {
    showLoginButton: false,
    isCorrivela: true,
    onlySelectDeliveryZoneEnd: true,
    onSelectDeliveryZoneEnd: (postalCode) => {
      const errors = formPostalCode(postalCode);
      if (errors) dispatch(getDeliveryZoneFailed(errors));
      else void dispatch(openCorrivela(postalCode));
    },
  });
};

/** Leads the customer into the restricted delivery mode, if it serves where they live. */
export const openCorrivela =
  (userPostalCode?: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const postalCode = userPostalCode || getState().UserReducer.postalCode;
    if (getState().CorrivelaReducer.isLoadingCorrivela) return;
    if (!postalCode) {
      const onSelectDeliveryZoneEnd = () => {
        void dispatch(openCorrivela());
        openDrawer();
      };
      return RouteManager.route(RouteManager.postalCode, {
        showLoginButton: false,
        isCorrivela: true,
        onSelectDeliveryZoneEnd,
      });
    }
    const isDone = await dispatch(
      callApi((onError, onSuccess) => getCorrivelaCheck(postalCode, onError, onSuccess), {
        busy: (value) => setCorrivelaState({ prop: 'isLoadingCorrivela', value }),
        onSuccess: (answer) => void dispatch(getCorrivelaCheckSuccess(answer)),
        onError: showFailure,
        onLost: showLost,
      }),
    );
    if (!isDone) return void dispatch(getCorrivelaCheckFailed());
    const { isActiveAlert, validPostcode } = getState().CorrivelaReducer;
    if (!isActiveAlert) dispatch(validPostcode ? askToEnter(userPostalCode) : askOtherPostalCode());
  };

/** Leads the customer out of the restricted delivery mode or the seasonal sale, back to where they live. */
export const exitOfCorrivela = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (isLoggedIn(getState())) await dispatch(apiGetCustomerExtraInfo(getState().UserReducer));
  const { AppReducer: app, UserExtraInfoReducer } = getState();
  const { corrivelaRealPostcode: real } = UserExtraInfoReducer;
  const target = real && real !== app.corrivelaPostcode ? real : app.corrivelaExitPostcode;
  const message = app.blackFridayStore ? app.blackFridayExitMsg : app.corrivelaExitMessage;
  dispatch(ask(message ?? '', () => void dispatch(moveTo(target ?? ''))));
};
