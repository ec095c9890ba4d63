import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { placeOf } from '@/account/session/place.rules';
import { isLoggedIn } from '@/account/session/session.rules';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { getCorrivelaCheck } from '@/api/checkout.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { setAppState } from '@/app/configuration/app.state';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { clearDataCart } from '@/catalog/cart/cart.state';
import {
  getCorrivelaCheckFailed,
  getCorrivelaCheckSuccess,
  setCorrivelaState,
} from '@/checkout/corrivela/corrivela.state';
import { apiGetDeliveryZone } from '@/checkout/deliveryZone/deliveryZone.actions';
import { placeInZone } from '@/checkout/deliveryZone/savePlace.actions';
import { changePlace } from '@/checkout/deliveryZone/storeChange.actions';
import { type DeliveryZone, getDeliveryZoneFailed } from '@/checkout/postalCode/postalCode.state';
import { formPostalCode } from '@/ui/forms/rules/checkout.rules';
import { strings } from '@/ui/texts';

// The store changes as a whole: what the app shows of the old one is loaded again.

const openDrawer = () => RouteManager.route(RouteManager.drawer, { type: 'reset' });

/** Moves into the special store, whose zone has a postal code of its own, or back out of it. */
const applyZone =
  (zone: DeliveryZone, ownPostalCode: string): AppThunk =>
  (dispatch, getState) => {
    const isEntering = zone.postcode === getState().AppReducer.corrivelaPostcode;
    const corrivelaRealPostcode = isEntering ? ownPostalCode : '';
    const place = placeInZone(zone, zone.postcode, placeOf(getState()));
    if (isLoggedIn(getState())) {
      dispatch(clearDataCart());
      dispatch(setAppState({ prop: 'blackFridayStore', value: false }));
    }
    dispatch(changePlace({ ...place, corrivelaRealPostcode }, { corrivelaRealPostcode: corrivelaRealPostcode || '-' }));
    openDrawer();
  };

const moveToZoneOf =
  (postalCode: string, ownPostalCode: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!(await dispatch(apiGetDeliveryZone(postalCode)))) return;
    const { matched, deliveryZones } = getState().PostalCodeReducer;
    const [zone] = deliveryZones;
    if (matched && zone?.store_code) return dispatch(applyZone(zone, ownPostalCode));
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
  (postalCode: string): AppThunk =>
  (dispatch, getState) => {
    const { corrivelaCartMessage, corrivelaPostcode } = getState().AppReducer;
    const enter = () => void dispatch(moveToZoneOf(corrivelaPostcode ?? '', postalCode));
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
    if (!isActiveAlert) dispatch(validPostcode ? askToEnter(postalCode) : askOtherPostalCode());
  };

/** Leads the customer out of the restricted delivery mode or the seasonal sale, back to where they live. */
export const exitOfCorrivela = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (isLoggedIn(getState())) await dispatch(apiGetCustomerExtraInfo(getState().UserReducer));
  const { AppReducer: app, UserExtraInfoReducer } = getState();
  const { corrivelaRealPostcode: real } = UserExtraInfoReducer;
  const target = real && real !== app.corrivelaPostcode ? real : app.corrivelaExitPostcode;
  const message = app.blackFridayStore ? app.blackFridayExitMsg : app.corrivelaExitMessage;
  dispatch(ask(message ?? '', () => void dispatch(moveToZoneOf(target ?? '', ''))));
};
