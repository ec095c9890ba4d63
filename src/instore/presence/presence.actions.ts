import type { AppThunk } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';
import { saveCurrentShop } from '../shops/currentShop.actions';
import { getShopByOfflineStoreCode } from '../shops/shops.rules';
import { setBeaconsDataProps } from './beacons.state';
import { calculateDiffTimeUserLocalizated } from './presenceEnd.actions';

/** Marks the customer as present in the current shop for the configured time. */
export const userLocalized = (): AppThunk => (dispatch, getState) => {
  // The previous visit may have expired while the app was closed.
  dispatch(calculateDiffTimeUserLocalizated());
  const { AppReducer, BeaconsReducer } = getState();
  if (BeaconsReducer.userIsLocalized || !AppReducer.beaconsData) return;
  const duration = Number(AppReducer.beaconsData.localized_time) || 0;
  const end = DateHelper.formatDateTime(Date.now() + duration, 'DD/MM/YYYY HH:mm:ss');
  dispatch(setBeaconsDataProps({ prop: 'userIsLocalized', value: true }));
  dispatch(setBeaconsDataProps({ prop: 'dateEndUserLocalizated', value: end }));
  dispatch(calculateDiffTimeUserLocalizated());
};

/** Makes the shop with this code the current one, on the device and in the account. */
export const set360StoreCode =
  (code: string): AppThunk =>
  (dispatch, getState) => {
    const { ShopReducer, UserExtraInfoReducer } = getState();
    if (code === UserExtraInfoReducer.w540StoreCode) return;
    dispatch(saveCurrentShop(getShopByOfflineStoreCode(code, ShopReducer.data), code));
  };
