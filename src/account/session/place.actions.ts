import { getStoreCode } from '@/api/path';
import { setAppState } from '@/app/configuration/app.state';
import type { AppThunk } from '@/app/store';
import { selectSaleShop } from '@/campaigns/blackFriday/selectSaleShop';
import { clearDataHome } from '@/catalog/home/home.state';
import { Step } from '@/checkout/checkout/checkout.rules';
import { setCheckoutStep } from '@/checkout/checkout/checkout.state';
import { setUserExtraInfoState } from './extraInfo.state';
import type { ShoppingPlace } from './place.rules';
import { isInSpecialStore } from './session.rules';
import { setStoreSelection, setUserDataProps } from './user.state';

/**
 * Changes where the customer shops, without saving it in the account. If that changes the store, clears the home, which
 * shows the old store's prices, updates `blackFridayStore`, and returns to the first step of the checkout: the new store
 * may not deliver what was chosen there.
 */
export const setShoppingPlace =
  ({ defaultPickupShop, corrivelaRealPostcode, island: _island, ...selection }: ShoppingPlace): AppThunk =>
  (dispatch, getState) => {
    const { storeCode } = getState().UserReducer;
    dispatch(setUserExtraInfoState({ prop: 'defaultPickupShop', value: defaultPickupShop }));
    dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: corrivelaRealPostcode }));
    dispatch(setStoreSelection(selection));
    if (getStoreCode(selection.storeCode) === getStoreCode(storeCode)) return;
    dispatch(clearDataHome());
    dispatch(setCheckoutStep(Step.ONE));
    // This value is preliminary, until the store's configuration is loaded.
    dispatch(setAppState({ prop: 'blackFridayStore', value: selectSaleShop(getState()) !== undefined }));
  };

/** Stores the customer's own postal code, see `selectOwnPostcode`. */
export const setOwnPostcode =
  (value: string): AppThunk =>
  (dispatch, getState) =>
    void dispatch(
      isInSpecialStore(getState())
        ? setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value })
        : setUserDataProps({ prop: 'postalCode', value }),
    );
