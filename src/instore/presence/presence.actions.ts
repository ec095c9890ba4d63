import { apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { isLoggedIn } from '@/account/session/session.rules';
import type { AppThunk } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';
import { setCurrentShop } from '../shops/shopHome.state';
import { getShopByOfflineStoreCode } from '../shops/shops.rules';
import { clearDataBeacons, setBeaconsDataProps } from './beacons.state';

/** Counts the customer as present in the current shop, for the time that the configuration allows. */
export const userLocalized = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, BeaconsReducer } = getState();
  if (BeaconsReducer.userIsLocalized || !AppReducer.beaconsData) return;
  const duration = Number(AppReducer.beaconsData.localized_time) || 0;
  const end = DateHelper.formatDateTime(Date.now() + duration, 'DD/MM/YYYY HH:mm:ss');
  dispatch(setBeaconsDataProps({ prop: 'userIsLocalized', value: true }));
  dispatch(setBeaconsDataProps({ prop: 'dateEndUserLocalizated', value: end }));
  setTimeout(() => dispatch(clearDataBeacons()), duration);
};

/** Makes the shop with the code the customer's current one, on this device and in the account. */
export const set360StoreCode =
  (code: string): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    // Also when the code is known: the account may have told it before the shops were there.
    dispatch(setCurrentShop(getShopByOfflineStoreCode(code, state.ShopReducer.data)));
    if (code === state.UserExtraInfoReducer.w540StoreCode) return;
    dispatch(setUserExtraInfoState({ prop: 'w540StoreCode', value: code }));
    if (isLoggedIn(state)) void dispatch(apiPutCustomerExtraInfo({ w540StoreCode: code, hideAlert: true }));
  };
