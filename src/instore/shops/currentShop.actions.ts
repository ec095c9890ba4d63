import { apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { isLoggedIn } from '@/account/session/session.rules';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setFastPassState } from '../fastPass/fastPass.state';
import type { Shop } from './shop.state';
import { setCurrentShop, setShopChoice } from './shopHome.state';

/**
 * Sets the current shop, on the device and in the account. With `showsErrors`, a dialog opens if the account can't be
 * saved.
 */
export const saveCurrentShop =
  (shop: Shop | null, code = shop?.offline_store_code ?? '', showsErrors = false): AppThunk =>
  (dispatch, getState) => {
    dispatch(setCurrentShop(shop));
    dispatch(setUserExtraInfoState({ prop: 'w540StoreCode', value: code }));
    if (!isLoggedIn(getState())) return;
    void dispatch(apiPutCustomerExtraInfo({ w540StoreCode: code, hideAlert: true, inBackground: !showsErrors }));
  };

/** Sets the current shop to one that the customer has chosen, and opens its services. */
export const selectShopAndOpenServices =
  (shop: Shop): AppThunk =>
  (dispatch) => {
    dispatch(saveCurrentShop(shop, shop.offline_store_code, true));
    dispatch(setShopChoice({}));
    // Clear the time slot selected for a new booking: each shop has its own time slots.
    dispatch(setFastPassState({ prop: 'scheduleHours', value: null }));
    RouteManager.popTo(RouteManager.shopHome);
    if (RouteManager.currentScene() !== RouteManager.shopHome) RouteManager.route(RouteManager.shopHome);
  };
