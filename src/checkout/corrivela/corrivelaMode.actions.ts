import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { getPlaceInZone } from '@/account/session/place.rules';
import { isCorrivela, isInSpecialStore, isLoggedIn, selectOwnPostcode } from '@/account/session/session.rules';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager, openHome } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { checkCorrivelaPostalCode } from '@/checkout/corrivela/corrivela.actions';
import { setCorrivelaState } from '@/checkout/corrivela/corrivela.state';
import { apiGetDeliveryZone } from '@/checkout/deliveryZone/deliveryZone.actions';
import { changeSpecialStore, openHomeOfNewStore } from '@/checkout/deliveryZone/storeChange.actions';
import { getDeliveryZoneFailed } from '@/checkout/postalCode/postalCode.state';
import { formPostalCode } from '@/ui/forms/rules/place.rules';
import { strings } from '@/ui/texts';

// Entering or leaving the restricted delivery mode changes the store.

const setBusy = (value: boolean) => setCorrivelaState({ prop: 'isLoadingCorrivela', value });

const openPostalCodeScreen = () =>
  RouteManager.route(RouteManager.postalCode, { showLoginButton: false, onSelectDeliveryZoneEnd: openHome });

/** Returns a function that returns false once the customer has opened another scene: don't interrupt them there. */
function watchScene(): () => boolean {
  const scene = RouteManager.currentScene();
  return () => RouteManager.currentScene() === scene;
}

/**
 * Moves to the store that delivers to `postalCode`, and opens the home. In a special store, `wayBack` is the customer's
 * own postal code.
 */
const switchToPostalCode =
  (postalCode: string, wayBack = ''): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Customers who collect their orders in a shop may have no postal code.
    if (formPostalCode(postalCode)) return openPostalCodeScreen();
    const isStillHere = watchScene();
    dispatch(setBusy(true));
    const found = await dispatch(apiGetDeliveryZone(postalCode, { showsError: true }));
    dispatch(setBusy(false));
    if (found?.is !== 'done') return;
    const { matched, delivery_zones: [zone] = [] } = found.data;
    if (matched && zone) {
      void dispatch(changeSpecialStore(getPlaceInZone(zone, zone.postcode, wayBack)));
      if (isStillHere()) dispatch(openHomeOfNewStore());
    } else if (isStillHere()) openPostalCodeScreen();
  };

const setAlertOpen = (value: boolean) => setCorrivelaState({ prop: 'isActiveAlert', value });

const confirmModeChange =
  (message: string, onAccept: () => void): AppThunk =>
  (dispatch) => {
    const close = () => void dispatch(setAlertOpen(false));
    dispatch(setAlertOpen(true));
    AlertManager.singleAlertTwoButtons('', message, strings('button.cancel'), strings('button.accept'), close, () => {
      close();
      onAccept();
    });
  };

const offerCorrivela =
  (postalCode: string): AppThunk =>
  (dispatch, getState) => {
    const { corrivelaCartMessage, corrivelaPostcode } = getState().AppReducer;
    const enter = () => void dispatch(switchToPostalCode(corrivelaPostcode ?? '', postalCode));
    dispatch(confirmModeChange(corrivelaCartMessage ?? '', enter));
  };

/** Lets the customer try another postal code if theirs has no restricted delivery. */
const askForOtherPostalCode = (): AppThunk => (dispatch, getState) => {
  if (RouteManager.currentScene() === RouteManager.postalCode) {
    const { corrivelaWrongMessage: message } = getState().AppReducer;
    dispatch(setAlertOpen(true));
    return AlertManager.singleAlertOneButton('', message ?? '', () => void dispatch(setAlertOpen(false)));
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

/** True while a request or a dialog for a change of the mode is open. Prevents double taps. */
const isCorrivelaBusy = ({ CorrivelaReducer: { isActiveAlert, isLoadingCorrivela } }: RootState) =>
  isActiveAlert || isLoadingCorrivela;

/** Offers to enter the restricted delivery mode if it serves the customer's postal code. */
export const openCorrivela =
  (userPostalCode?: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (isCorrivelaBusy(getState())) return;
    // The customer is already in the restricted delivery mode. Don't check its postal code, which replaces the
    // customer's own in the state.
    if (isCorrivela(getState())) return openHome();
    const postalCode = userPostalCode || selectOwnPostcode(getState());
    if (!postalCode) {
      const onSelectDeliveryZoneEnd = () => {
        openHome();
        void dispatch(openCorrivela());
      };
      return RouteManager.route(RouteManager.postalCode, {
        showLoginButton: false,
        isCorrivela: true,
        onSelectDeliveryZoneEnd,
      });
    }
    // The name of a shop, for customers who collect their orders.
    if (formPostalCode(postalCode)) return dispatch(askForOtherPostalCode());
    const isStillHere = watchScene();
    const isServed = await dispatch(checkCorrivelaPostalCode(postalCode, { busy: setBusy, showsError: true }));
    if (isServed === undefined || !isStillHere()) return;
    dispatch(isServed ? offerCorrivela(postalCode) : askForOtherPostalCode());
  };

/**
 * Offers to leave the restricted delivery mode or the seasonal sale, and to return to the customer's own postal code,
 * or to a configured one if that is unknown.
 */
export const exitOfCorrivela = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (isCorrivelaBusy(getState())) return;
  const isStillHere = watchScene();
  if (isLoggedIn(getState())) {
    dispatch(setBusy(true));
    await dispatch(apiGetCustomerExtraInfo());
    dispatch(setBusy(false));
  }
  // The account may have left the special store on another phone.
  if (!isInSpecialStore(getState()) || !isStillHere()) return;
  const { AppReducer: app, UserExtraInfoReducer } = getState();
  const { corrivelaRealPostcode: real } = UserExtraInfoReducer;
  const target = real && real !== app.corrivelaPostcode ? real : app.corrivelaExitPostcode;
  const message = app.blackFridayStore ? app.blackFridayExitMsg : app.corrivelaExitMessage;
  dispatch(confirmModeChange(message ?? '', () => void dispatch(switchToPostalCode(target ?? ''))));
};
