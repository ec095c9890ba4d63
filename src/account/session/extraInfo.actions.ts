import { type ExtraInfoChange, getCustomerExtraInfo, putCustomerExtraInfo } from '@/api/account.endpoints';
import type { OnFailed } from '@/api/answer';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { outcomeOf } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { ReplaceOption } from '@/app/configuration/globalConfig';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { saleShopOf } from '@/campaigns/blackFriday/saleShopOf';
import { apiCartModifications } from '@/checkout/deliveryZone/cartModifications.actions';
import { setCurrentShop } from '@/instore/shops/shopHome.state';
import { getShopByOfflineStoreCode } from '@/instore/shops/shops.rules';
import { strings } from '@/ui/texts';
import { LightBoxRGPD } from '../consent/rgpd.rules';
import {
  type CustomerExtraInfo,
  UserExtraInfoTypes,
  getCustomerExtraInfoSuccess,
  setLoadingState,
  setUserExtraInfoState,
} from './extraInfo.state';
import { beginPlaceReading, moveTo } from './place.actions';
import { placeInAccount, placeOf } from './place.rules';
import { type Session, isLoggedIn } from './session.rules';
import { setUserLogout } from './user.actions';

const syncPlace =
  (info: CustomerExtraInfo): AppThunk =>
  (dispatch, getState) => {
    const { storeCode } = getState().UserReducer;
    dispatch(moveTo(placeInAccount(info, placeOf(getState()))));
    if (getState().UserReducer.storeCode !== storeCode) void dispatch(apiCartModifications(true));
  };

/** Some shops of the seasonal sale have no postal code that an account could buy for. */
function isUnknownToAccount(state: RootState): boolean {
  const shop = saleShopOf(state);
  return shop !== undefined && !shop.black_friday_postcode;
}

const syncShop =
  ({ w540_store_code: code }: CustomerExtraInfo): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setCurrentShop(code ? getShopByOfflineStoreCode(code, getState().ShopReducer.data) : null));

/** Reads the customer's preferences, and brings the session in step with what the account buys for. */
export const apiGetCustomerExtraInfo =
  (user: Session, onFailed?: OnFailed): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isPlaceCurrent = beginPlaceReading();
    const { w540StoreCode } = getState().UserExtraInfoReducer;
    await dispatch(
      callApi((onError, onSuccess) => getCustomerExtraInfo(user, onError, onSuccess), {
        busy: setLoadingState,
        onSuccess: (answer) => {
          // The customer may have logged out meanwhile.
          if (getState().UserReducer.accessToken !== user.accessToken) return;
          // Or have entered another shop, or scanned the code of the one that they are in.
          const { w540StoreCode: shop } = getState().UserExtraInfoReducer;
          const isThere = shop !== '' && getState().BeaconsReducer.userIsLocalized;
          const info = isThere || shop !== w540StoreCode ? { ...answer, w540_store_code: shop } : answer;
          const place = placeOf(getState());
          dispatch(getCustomerExtraInfoSuccess(info));
          // The check of the privacy policy passes over a busy slice.
          dispatch(setLoadingState(false));
          dispatch(isPlaceCurrent() && !isUnknownToAccount(getState()) ? syncPlace(info) : moveTo(place));
          dispatch(syncShop(info));
          if (RouteManager.currentScene() !== RouteManager.app) dispatch(checkShowModalPolitics());
        },
        onError: () => void dispatch({ type: UserExtraInfoTypes.GET_CUSTOMER_EXTRA_INFO_FAILED }),
        onFailed,
      }),
    );
  };

/** The checkout and the home go on without a word. */
const isQuietScene = () => {
  const scene = RouteManager.currentScene();
  return scene === RouteManager.checkout || scene === RouteManager.home;
};

function tellSaved(answer: unknown, next?: () => void) {
  const { code, message } = outcomeOf(answer);
  const told = String(code) === '0' && message;
  AlertManager.singleAlertOneButton('', told || strings('replacementCriteria.dataUpdated'), next);
}

/**
 * Saves the given preferences; the others stay as the backend has them. `next` runs when the customer has read that it
 * was done: never where nothing is said.
 */
export const apiPutCustomerExtraInfo =
  (
    {
      hideAlert,
      onLost = hideAlert ? undefined : showLost,
      ...change
    }: ExtraInfoChange & { hideAlert?: boolean; onLost?: () => void },
    next?: () => void,
  ): AppThunk<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(
      callApi((onError, onSuccess) => putCustomerExtraInfo(change, onError, onSuccess), {
        busy: setLoadingState,
        onSuccess: (answer) => {
          dispatch({ type: UserExtraInfoTypes.PUT_CUSTOMER_EXTRA_INFO_SUCCESS });
          if (!hideAlert && !isQuietScene()) tellSaved(answer, next);
        },
        onError: async (failure) => {
          dispatch({ type: UserExtraInfoTypes.PUT_CUSTOMER_EXTRA_INFO_FAILED });
          showFailure(failure);
          // Puts the backend's values back in place of the refused ones.
          await dispatch(apiGetCustomerExtraInfo(getState().UserReducer));
        },
        onLost,
      }),
    );

const acceptPolitics = (): AppThunk<Promise<void>> => async (dispatch) => {
  const isSaved = await dispatch(apiPutCustomerExtraInfo({ acceptPolitics: true, hideAlert: true }));
  if (isSaved) dispatch(setUserExtraInfoState({ prop: 'acceptPolitics', value: true }));
};

/** Asks a customer who hasn't accepted the privacy policy to do so. */
export const checkShowModalPolitics = (): AppThunk => (dispatch, getState) => {
  const { acceptPolitics: isAccepted, isKnown, isLoading } = getState().UserExtraInfoReducer;
  if (!isKnown || isAccepted || isLoading || !isLoggedIn(getState())) return;
  if (RouteManager.currentScene() === RouteManager.lightBoxRGPD) return;
  RouteManager.route(RouteManager.lightBoxRGPD, {
    typeRGPD: LightBoxRGPD.ACCEPT_POLITICS,
    callbackSuccess: () => void dispatch(acceptPolitics()),
    callbackCancel: () => {
      RouteManager.pop();
      RouteManager.pop();
      dispatch(setUserLogout());
    },
  });
};

const giveConsent =
  (consent: 'acceptLocation' | 'acceptWifi'): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setUserExtraInfoState({ prop: consent, value: true }));
    // A guest has no account that could keep it.
    if (isLoggedIn(getState())) await dispatch(apiPutCustomerExtraInfo({ [consent]: true, hideAlert: true }));
  };

export const setUserExtraInfoLocation = () => giveConsent('acceptLocation');
export const setUserExtraInfoWifi = () => giveConsent('acceptWifi');

type PickerRow = Pick<ReplaceOption, 'label' | 'value'>;

/** What to do about a product that has run out: the rows of the picker. */
export const getArrayPickerReplacementCriteria = (options: readonly ReplaceOption[]): PickerRow[] =>
  options.map(({ label, value }) => ({ label, value }));
