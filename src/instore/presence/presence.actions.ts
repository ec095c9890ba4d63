import type { AppThunk } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';
import { chooseCurrentShop } from '../shops/currentShop.actions';
import { setCurrentShop } from '../shops/shopHome.state';
import { getShopByOfflineStoreCode } from '../shops/shops.rules';
import { setBeaconsDataProps } from './beacons.state';
import { calculateDiffTimeUserLocalizated } from './presenceEnd.actions';

/** Counts the customer as present in the current shop, for the time that the configuration allows. */
export const userLocalized = (): AppThunk => (dispatch, getState) => {
  // The last visit may have ended while the app was closed.
  dispatch(calculateDiffTimeUserLocalizated());
  const { AppReducer, BeaconsReducer } = getState();
  if (BeaconsReducer.userIsLocalized || !AppReducer.beaconsData) return;
  const duration = Number(AppReducer.beaconsData.localized_time) || 0;
  const end = DateHelper.formatDateTime(Date.now() + duration, 'DD/MM/YYYY HH:mm:ss');
  dispatch(setBeaconsDataProps({ prop: 'userIsLocalized', value: true }));
  dispatch(setBeaconsDataProps({ prop: 'dateEndUserLocalizated', value: end }));
  dispatch(calculateDiffTimeUserLocalizated());
};

/** Makes the shop with the code the customer's current one, on this device and in the account. */
export const set360StoreCode =
  (code: string): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    // Also when the code is known: the account may have told it before the shops were there.
    const shop = getShopByOfflineStoreCode(code, state.ShopReducer.data);
    const isKnown = code === state.UserExtraInfoReducer.w540StoreCode;
    dispatch(isKnown ? setCurrentShop(shop) : chooseCurrentShop(shop, code));
  };
