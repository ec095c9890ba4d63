import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import { text } from '@/api/parser';
import { mutate } from '@/api/mutate';
import { type StatusBody, successMessageOf } from '@/api/statusBody';
import { type MutationResult, type Result, isFailed } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { ConfigPickerOption } from '@/app/configuration/globalConfig';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppDispatch, AppThunk } from '@/app/store';
import { apiCartModifications } from '@/checkout/deliveryZone/cartModifications.actions';
import { isCurrentShopFixed } from '@/instore/presence/isCurrentShopFixed';
import { setCurrentShop } from '@/instore/shops/shopHome.state';
import { getShopByOfflineStoreCode } from '@/instore/shops/shops.rules';
import { strings } from '@/ui/texts';
import { getCustomerExtraInfo, putCustomerExtraInfo } from '../account.endpoints';
import { LightBoxRGPD } from '../consent/rgpd.rules';
import { type ExtraInfoChange, toExtraInfoRequest, accountMatches } from './extraInfo.rules';
import {
  type CustomerExtraInfo,
  UserExtraInfoTypes,
  getCustomerExtraInfoSuccess,
  setLoadingState,
  setUserExtraInfoState,
} from './extraInfo.state';
import { setShoppingPlace } from './place.actions';
import { type ShoppingPlace, getPlaceInAccount, isAccountPlaceUpToDate } from './place.rules';
import { type Session, isLoggedIn } from './session.rules';
import { setUserLogout } from './user.actions';

/** Topic of requests that read or change the customer's preferences or shopping place. */
export const extraInfoTopic = 'extraInfo';

/** Changes to a place that is saved in the account. If that changes the store, also reloads the cart. */
export const applyAccountPlace =
  (place: ShoppingPlace): AppThunk =>
  (dispatch, getState) => {
    const { storeCode } = getState().UserReducer;
    dispatch(setShoppingPlace(place));
    if (getState().UserReducer.storeCode !== storeCode) void dispatch(apiCartModifications(true));
  };

/** Selects the shop whose code is in the state. A response with the preferences doesn't always contain the code. */
const syncCurrentShop = (): AppThunk => (dispatch, getState) => {
  const { UserExtraInfoReducer, ShopReducer } = getState();
  const { w540StoreCode: code } = UserExtraInfoReducer;
  dispatch(setCurrentShop(code ? getShopByOfflineStoreCode(code, ShopReducer.data) : null));
};

/**
 * Stores the account's preferences. May also change the store and the selected shop. `shopBefore` is the shop's code
 * when the request was sent.
 */
const applyExtraInfo =
  (response: CustomerExtraInfo, shopBefore: string): AppThunk =>
  (dispatch, getState) => {
    // Keep the shop in the state if the customer has chosen it since the request was sent, or is still there.
    const { w540StoreCode: shop } = getState().UserExtraInfoReducer;
    const isKept = shop !== '' && isCurrentShopFixed(getState());
    const info = isKept || shop !== shopBefore ? { ...response, w540_store_code: shop } : response;
    const place = isAccountPlaceUpToDate(info, getState()) ? getPlaceInAccount(info, getState()) : undefined;
    dispatch(getCustomerExtraInfoSuccess(info));
    if (place) dispatch(applyAccountPlace(place));
    dispatch(syncCurrentShop());
    if (RouteManager.currentScene() !== RouteManager.app) dispatch(checkShowModalPolitics());
  };

/**
 * Fetches and stores the preferences, like `apiGetCustomerExtraInfo`. With a `topic` of its own, no other request makes
 * the response stale. After a change of the shop, pass its code as `sentShop`: the customer may have chosen another one
 * since, and keeps that.
 */
export const fetchExtraInfo =
  (topic: string, session?: Session, sentShop?: string): AppThunk<Promise<Result<CustomerExtraInfo>>> =>
  async (dispatch, getState) => {
    const shopBefore = sentShop || getState().UserExtraInfoReducer.w540StoreCode;
    const query = getCustomerExtraInfo(session ?? getState().UserReducer);
    const result = await dispatch(fetchQuery(query, { topic, busy: setLoadingState }));
    if (result.is === 'done') dispatch(applyExtraInfo(result.data, shopBefore));
    if (isFailed(result)) dispatch({ type: UserExtraInfoTypes.GET_CUSTOMER_EXTRA_INFO_FAILED });
    return result;
  };

/**
 * Fetches the customer's preferences. Moves the app to the store that the account buys from, unless the account's
 * shopping place is outdated. May ask the customer to accept the privacy policy. Default session: the one in the state.
 */
export const apiGetCustomerExtraInfo = (session?: Session) => fetchExtraInfo(extraInfoTopic, session);

/** Refetches and stores the preferences. Returns true if they contain the values that were sent. */
export const fetchAndCheckExtraInfo =
  (sent: Parameters<typeof accountMatches>[0]): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const result = await dispatch(
      fetchExtraInfo(`${extraInfoTopic} after a change`, undefined, text(sent.w540_store_code)),
    );
    return result.is === 'done' && accountMatches(sent, result.data);
  };

/** Sends the given preferences. The others stay unchanged. */
export const sendExtraInfo =
  (
    change: ExtraInfoChange,
    options: Pick<QueryOptions, 'busy' | 'inBackground' | 'showsError'>,
  ): AppThunk<Promise<MutationResult<StatusBody>>> =>
  (dispatch) => {
    const wasApplied = () => async (dispatch: AppDispatch) =>
      dispatch(fetchAndCheckExtraInfo(await toExtraInfoRequest(change)));
    return dispatch(mutate(putCustomerExtraInfo(change), { ...options, topic: extraInfoTopic, wasApplied }));
  };

/** On the checkout and the home, saving preferences shows no success message. */
const hidesSuccessMessage = () => {
  const scene = RouteManager.currentScene();
  return scene === RouteManager.checkout || scene === RouteManager.home;
};

function showSavedMessage(response: unknown, { criteriaValue }: ExtraInfoChange, next?: () => void) {
  const defaultText = criteriaValue ? 'replacementCriteria.dataUpdated' : 'accessData.dataUpdated';
  AlertManager.singleAlertOneButton('', successMessageOf(response) || strings(defaultText), next);
}

type SaveOptions = {
  /** True if the app shows errors, but no success message. */
  hideAlert?: boolean;
  /** True if the app shows no success message, and no error except an expired session. */
  inBackground?: boolean;
};

/**
 * Saves the given preferences in the account. Resolves to true if that succeeds. `next` runs when the customer closes
 * the success message, but not if that message is hidden.
 */
export const apiPutCustomerExtraInfo =
  (
    { hideAlert, inBackground, ...change }: ExtraInfoChange & SaveOptions,
    next?: () => void,
  ): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const result = await dispatch(sendExtraInfo(change, { busy: setLoadingState, inBackground }));
    if (result.is === 'done') {
      dispatch({ type: UserExtraInfoTypes.PUT_CUSTOMER_EXTRA_INFO_SUCCESS });
      if (!hideAlert && !inBackground && !hidesSuccessMessage()) showSavedMessage(result.data, change, next);
    }
    if (isFailed(result)) dispatch({ type: UserExtraInfoTypes.PUT_CUSTOMER_EXTRA_INFO_FAILED });
    return result.is === 'done';
  };

const acceptPolitics = (): AppThunk<Promise<void>> => async (dispatch) => {
  const isSaved = await dispatch(apiPutCustomerExtraInfo({ acceptPolitics: true, hideAlert: true }));
  if (isSaved) dispatch(setUserExtraInfoState({ prop: 'acceptPolitics', value: true }));
};

/**
 * Asks logged-in customers to accept the privacy policy, unless they have, or are reading it. The light box has no button
 * to refuse.
 */
export const checkShowModalPolitics = (): AppThunk => (dispatch, getState) => {
  const { acceptPolitics: isAccepted, isKnown, isLoading } = getState().UserExtraInfoReducer;
  if (!isKnown || isAccepted || isLoading || !isLoggedIn(getState())) return;
  const scene = RouteManager.currentScene();
  if (scene === RouteManager.lightBoxRGPD || scene === RouteManager.cmsFullScreen) return;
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
    const give = () => dispatch(setUserExtraInfoState({ prop: consent, value: true }));
    give();
    // Guests have no account to save the consent in.
    if (!isLoggedIn(getState())) return;
    const isSaved = await dispatch(apiPutCustomerExtraInfo({ [consent]: true, inBackground: true }));
    // A stale response may have reset the consent meanwhile.
    if (isSaved) give();
  };

/** Stores the customer's consent to the use of their location. */
export const setUserExtraInfoLocation = () => giveConsent('acceptLocation');
/** Stores the customer's consent to the use of their data with the shops' Wi-Fi. */
export const setUserExtraInfoWifi = () => giveConsent('acceptWifi');

type PickerRow = Pick<ConfigPickerOption, 'label' | 'value'>;

/** Returns the picker's rows for what to do if a product is out of stock. */
export const getArrayPickerReplacementCriteria = (options: readonly ConfigPickerOption[]): PickerRow[] =>
  options.map(({ label, value }) => ({ label, value }));
