import { putCustomerExtraInfo } from '@/account/account.endpoints';
import { apiPutCustomerExtraInfo, extraInfoTopic } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { isLoggedIn } from '@/account/session/session.rules';
import { mutate } from '@/api/mutate';
import { hasNoResponse } from '@/api/result';
import { retryLater } from '@/api/retryLater';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setFastPassState } from '../fastPass/fastPass.state';
import type { Shop } from './shop.state';
import { setCurrentShop, setShopChoice } from './shopHome.state';

/**
 * Saves the current shop in the account. After a failure, the app keeps the shop, although the account contains another
 * one. Returns true if there is no need to try again.
 */
const saveInAccount = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { w540StoreCode } = getState().UserExtraInfoReducer;
  const result = await dispatch(
    mutate(putCustomerExtraInfo({ w540StoreCode }), { topic: extraInfoTopic, inBackground: true, unverifiable: true }),
  );
  return !hasNoResponse(result);
};

const saveInBackground = (): AppThunk<Promise<void>> => async (dispatch) => {
  if (!(await dispatch(saveInAccount()))) await dispatch(retryLater('current shop', saveInAccount()));
};

/**
 * Sets the current shop, on the device and in the account. With `showsErrors`, a dialog opens if the account can't be
 * saved, and the account's shop becomes the current one again.
 */
export const saveCurrentShop =
  (shop: Shop | null, code = shop?.offline_store_code ?? '', showsErrors = false): AppThunk =>
  (dispatch, getState) => {
    dispatch(setCurrentShop(shop));
    dispatch(setUserExtraInfoState({ prop: 'w540StoreCode', value: code }));
    if (!isLoggedIn(getState())) return;
    if (showsErrors) void dispatch(apiPutCustomerExtraInfo({ w540StoreCode: code, hideAlert: true }));
    else void dispatch(saveInBackground());
  };

/** Sets the current shop to one that the customer has chosen, and opens its services. */
export const selectShopAndOpenServices =
  (shop: Shop): AppThunk =>
  (dispatch) => {
    dispatch(saveCurrentShop(shop, shop.offline_store_code, true));
    dispatch(setShopChoice({ madeAt: Date.now() }));
    // Clear the time slot selected for a new booking: each shop has its own time slots.
    dispatch(setFastPassState({ prop: 'scheduleHours', value: null }));
    RouteManager.popTo(RouteManager.shopHome);
    if (RouteManager.currentScene() !== RouteManager.shopHome) RouteManager.route(RouteManager.shopHome);
  };
