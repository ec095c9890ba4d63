import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { placeInZone, getShoppingPlace } from '@/account/session/place.rules';
import { isCorrivela, isLoggedIn, ownPostcode } from '@/account/session/session.rules';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { clearDataCart } from '@/catalog/cart/cart.state';
import { checkPostalCode } from '@/checkout/corrivela/corrivela.actions';
import { setCorrivelaState } from '@/checkout/corrivela/corrivela.state';
import { apiGetDeliveryZone } from '@/checkout/deliveryZone/deliveryZone.actions';
import { changePlace } from '@/checkout/deliveryZone/storeChange.actions';
import { type DeliveryZone, getDeliveryZoneFailed } from '@/checkout/postalCode/postalCode.state';
import { formPostalCode } from '@/ui/forms/rules/place.rules';
import { strings } from '@/ui/texts';

// The store changes as a whole: what the app shows of the old one is loaded again.

const setBusy = (value: boolean) => setCorrivelaState({ prop: 'isLoadingCorrivela', value });

const openDrawer = () => RouteManager.route(RouteManager.drawer, { type: 'reset' });

/** Moves into the special store, whose zone has a postal code of its own, or back out of it. */
const applyZone =
  (zone: DeliveryZone, ownPostalCode: string): AppThunk =>
  (dispatch, getState) => {
    const isEntering = zone.postcode === getState().AppReducer.corrivelaPostcode;
    const corrivelaRealPostcode = isEntering ? ownPostalCode : '';
    const place = placeInZone(zone, zone.postcode, getShoppingPlace(getState()));
    if (isLoggedIn(getState())) dispatch(clearDataCart());
    dispatch(changePlace({ ...place, corrivelaRealPostcode }, { corrivelaRealPostcode: corrivelaRealPostcode || '-' }));
    openDrawer();
  };

const choosePostalCode = () =>
  RouteManager.route(RouteManager.postalCode, { showLoginButton: false, onSelectDeliveryZoneEnd: openDrawer });

const moveToZoneOf =
  (postalCode: string, ownPostalCode: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Who collects at a shop may have none.
    if (formPostalCode(postalCode)) return choosePostalCode();
    dispatch(setBusy(true));
    const found = await dispatch(apiGetDeliveryZone(postalCode, { showsError: true }));
    dispatch(setBusy(false));
    if (found?.is !== 'done') return;
    const { matched, delivery_zones: [zone] = [] } = found.data;
    if (matched && zone) return dispatch(applyZone(zone, ownPostalCode));
    choosePostalCode();
  };

const setAlert = (value: boolean) => setCorrivelaState({ prop: 'isActiveAlert', value });

const ask =
  (message: string, onAccept: () => void): AppThunk =>
  (dispatch) => {
    const close = () => void dispatch(setAlert(false));
    dispatch(setAlert(true));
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
    const { corrivelaWrongMessage: message } = getState().AppReducer;
    dispatch(setAlert(true));
    return AlertManager.singleAlertOneButton('', message ?? '', () => void dispatch(setAlert(false)));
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

/** One question about the mode at a time, and one of its dialogs. */
const isAsking = ({ CorrivelaReducer: { isActiveAlert, isLoadingCorrivela } }: RootState) =>
  isActiveAlert || isLoadingCorrivela;

/** Leads the customer into the restricted delivery mode, if it serves where they live. */
export const openCorrivela =
  (userPostalCode?: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (isAsking(getState())) return;
    // Whoever is there already lives elsewhere than its postal code says.
    if (isCorrivela(getState())) return openDrawer();
    const postalCode = userPostalCode || ownPostcode(getState());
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
    const isServed = await dispatch(checkPostalCode(postalCode, { busy: setBusy, showsError: true }));
    if (isServed !== undefined) dispatch(isServed ? askToEnter(postalCode) : askOtherPostalCode());
  };

/** Leads the customer out of the restricted delivery mode or the seasonal sale, back to where they live. */
export const exitOfCorrivela = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (isAsking(getState())) return;
  if (isLoggedIn(getState())) {
    dispatch(setBusy(true));
    await dispatch(apiGetCustomerExtraInfo());
    dispatch(setBusy(false));
  }
  const { AppReducer: app, UserExtraInfoReducer } = getState();
  const { corrivelaRealPostcode: real } = UserExtraInfoReducer;
  const target = real && real !== app.corrivelaPostcode ? real : app.corrivelaExitPostcode;
  const message = app.blackFridayStore ? app.blackFridayExitMsg : app.corrivelaExitMessage;
  dispatch(ask(message ?? '', () => void dispatch(moveToZoneOf(target ?? '', ''))));
};
