import { getStoreCode } from '@/api/path';
import { setAppState } from '@/app/configuration/app.state';
import type { AppThunk } from '@/app/store';
import { saleShopOf } from '@/campaigns/blackFriday/saleShopOf';
import { clearDataHome } from '@/catalog/home/home.state';
import { setUserExtraInfoState } from './extraInfo.state';
import type { ShoppingPlace } from './place.rules';
import { setShopContext } from './user.state';

/** Moves the session to a place. With its store go the home, whose prices are the store's, and the look of the sale. */
export const setShoppingPlace =
  ({ defaultPickupShop, corrivelaRealPostcode, ...context }: ShoppingPlace): AppThunk =>
  (dispatch, getState) => {
    const { storeCode } = getState().UserReducer;
    dispatch(setUserExtraInfoState({ prop: 'defaultPickupShop', value: defaultPickupShop }));
    dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: corrivelaRealPostcode }));
    dispatch(setShopContext(context));
    if (getStoreCode(context.storeCode) === getStoreCode(storeCode)) return;
    dispatch(clearDataHome());
    // The store's configuration, which knows it for sure, is still to come.
    dispatch(setAppState({ prop: 'blackFridayStore', value: saleShopOf(getState()) !== undefined }));
  };
