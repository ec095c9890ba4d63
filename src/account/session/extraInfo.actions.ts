import { getCustomerExtraInfo, putCustomerExtraInfo } from '@/api/account.endpoints';
import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { type Outcome, successMessageOf } from '@/api/outcome';
import { type MutationResult, type Result, isFailed } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { ReplaceOption } from '@/app/configuration/globalConfig';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppDispatch, AppThunk } from '@/app/store';
import { apiCartModifications } from '@/checkout/deliveryZone/cartModifications.actions';
import { setCurrentShop } from '@/instore/shops/shopHome.state';
import { getShopByOfflineStoreCode } from '@/instore/shops/shops.rules';
import { strings } from '@/ui/texts';
import { LightBoxRGPD } from '../consent/rgpd.rules';
import { type ExtraInfoChange, customerInfoOf, accountMatches } from './extraInfo.rules';
import {
  type CustomerExtraInfo,
  UserExtraInfoTypes,
  getCustomerExtraInfoSuccess,
  setLoadingState,
  setUserExtraInfoState,
} from './extraInfo.state';
import { setShoppingPlace } from './place.actions';
import { isAccountRight, placeInAccount, getShoppingPlace } from './place.rules';
import { type Session, isLoggedIn } from './session.rules';
import { setUserLogout } from './user.actions';

/** Of all that reads or changes the preferences in the account, and where it buys. */
export const extraInfoTopic = 'extraInfo';

const syncPlace =
  (info: CustomerExtraInfo): AppThunk =>
  (dispatch, getState) => {
    const { storeCode } = getState().UserReducer;
    dispatch(setShoppingPlace(placeInAccount(info, getShoppingPlace(getState()))));
    if (getState().UserReducer.storeCode !== storeCode) void dispatch(apiCartModifications(true));
  };

/** An answer may say nothing of the shop: the one that is known stays. */
const syncShop = (): AppThunk => (dispatch, getState) => {
  const { UserExtraInfoReducer, ShopReducer } = getState();
  const { w540StoreCode: code } = UserExtraInfoReducer;
  dispatch(setCurrentShop(code ? getShopByOfflineStoreCode(code, ShopReducer.data) : null));
};

/** Brings the session in step with the account. `shopBefore` is the shop that the customer was in when it was asked. */
const follow =
  (answer: CustomerExtraInfo, shopBefore: string): AppThunk =>
  (dispatch, getState) => {
    // They may have entered another one since, or have scanned the code of the one that they are in.
    const { w540StoreCode: shop } = getState().UserExtraInfoReducer;
    const isThere = shop !== '' && getState().BeaconsReducer.userIsLocalized;
    const info = isThere || shop !== shopBefore ? { ...answer, w540_store_code: shop } : answer;
    const place = getShoppingPlace(getState());
    dispatch(getCustomerExtraInfoSuccess(info));
    dispatch(isAccountRight(getState()) ? syncPlace(info) : setShoppingPlace(place));
    dispatch(syncShop());
    if (RouteManager.currentScene() !== RouteManager.app) dispatch(checkShowModalPolitics());
  };

const read =
  (topic: string, session?: Session): AppThunk<Promise<Result<CustomerExtraInfo>>> =>
  async (dispatch, getState) => {
    const { w540StoreCode } = getState().UserExtraInfoReducer;
    const question = getCustomerExtraInfo(session ?? getState().UserReducer);
    const result = await dispatch(fetchQuery(question, { topic, busy: setLoadingState, inBackground: true }));
    if (result.is === 'done') dispatch(follow(result.data, w540StoreCode));
    if (isFailed(result)) dispatch({ type: UserExtraInfoTypes.GET_CUSTOMER_EXTRA_INFO_FAILED });
    return result;
  };

/**
 * Reads the customer's preferences, and brings the session in step with what the account buys for. A login has a session
 * before the state does.
 */
export const apiGetCustomerExtraInfo = (session?: Session) => read(extraInfoTopic, session);

/** Whether the account holds what was sent to it. Its own values take the place of those that it didn't take. */
export const isInAccount =
  (sent: Parameters<typeof accountMatches>[0]): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const result = await dispatch(read(`${extraInfoTopic} after a change`));
    return result.is === 'done' && accountMatches(sent, result.data);
  };

/** Sends the given preferences; the others stay as the backend has them. */
export const savePreferences =
  (
    change: ExtraInfoChange,
    asking: Pick<QueryOptions, 'busy' | 'inBackground' | 'showsError'>,
  ): AppThunk<Promise<MutationResult<Outcome>>> =>
  (dispatch) => {
    const wasApplied = () => async (dispatch: AppDispatch) => dispatch(isInAccount(await customerInfoOf(change)));
    return dispatch(mutate(putCustomerExtraInfo(change), { ...asking, topic: extraInfoTopic, wasApplied }));
  };

/** The checkout and the home go on without a word. */
const isQuietScene = () => {
  const scene = RouteManager.currentScene();
  return scene === RouteManager.checkout || scene === RouteManager.home;
};

function tellSaved(answer: unknown, { criteriaValue }: ExtraInfoChange, next?: () => void) {
  const usual = criteriaValue ? 'replacementCriteria.dataUpdated' : 'accessData.dataUpdated';
  AlertManager.singleAlertOneButton('', successMessageOf(answer) || strings(usual), next);
}

type How = {
  /** Only a failure is told. */
  hideAlert?: boolean;
  /** Nobody has asked for it: nothing is told. */
  inBackground?: boolean;
};

/** Saves the given preferences. `next` runs when the customer has read that it was done: never where nothing is said. */
export const apiPutCustomerExtraInfo =
  ({ hideAlert, inBackground, ...change }: ExtraInfoChange & How, next?: () => void): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const result = await dispatch(savePreferences(change, { busy: setLoadingState, inBackground }));
    if (result.is === 'done') {
      dispatch({ type: UserExtraInfoTypes.PUT_CUSTOMER_EXTRA_INFO_SUCCESS });
      if (!hideAlert && !inBackground && !isQuietScene()) tellSaved(result.data, change, next);
    }
    if (isFailed(result)) dispatch({ type: UserExtraInfoTypes.PUT_CUSTOMER_EXTRA_INFO_FAILED });
    return result.is === 'done';
  };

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
    const give = () => dispatch(setUserExtraInfoState({ prop: consent, value: true }));
    give();
    // A guest has no account that could keep it.
    if (!isLoggedIn(getState())) return;
    const isSaved = await dispatch(apiPutCustomerExtraInfo({ [consent]: true, inBackground: true }));
    // What the account said meanwhile was from before.
    if (isSaved) give();
  };

export const setUserExtraInfoLocation = () => giveConsent('acceptLocation');
export const setUserExtraInfoWifi = () => giveConsent('acceptWifi');

type PickerRow = Pick<ReplaceOption, 'label' | 'value'>;

/** What to do about a product that has run out: the rows of the picker. */
export const getArrayPickerReplacementCriteria = (options: readonly ReplaceOption[]): PickerRow[] =>
  options.map(({ label, value }) => ({ label, value }));
