import { getStoreCode } from '@/api/path';
import { setAppState } from '@/app/configuration/app.state';
import type { AppThunk } from '@/app/store';
import { selectSaleShop } from '@/campaigns/blackFriday/selectSaleShop';
import { clearDataHome } from '@/catalog/home/home.state';
import { Step } from '@/checkout/checkout/checkout.rules';
import { setCheckoutStep } from '@/checkout/checkout/checkout.state';
import { setUserExtraInfoState } from './extraInfo.state';
import { type ShoppingPlace, getPlaceInStore } from './place.rules';
import { isInSpecialStore, selectOwnPostcode, selectStoreCode } from './session.rules';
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

/** Replaces a removed store. After a logout, the place remains the previous customer's: the next one hasn't chosen it. */
export const replaceRemovedStore =
  (place: ShoppingPlace): AppThunk =>
  (dispatch, getState) => {
    const { hasOthersPlace } = getState().UserReducer;
    dispatch(setShoppingPlace(place));
    dispatch(setUserDataProps({ prop: 'hasOthersPlace', value: hasOthersPlace }));
  };

/**
 * Leaves a store that the backend has removed, for the proposed one. `settleAfterRemoval` then finds the store for the
 * customer's own postal code.
 */
export const leaveRemovedStore =
  (proposedStore: string): AppThunk =>
  (dispatch, getState) => {
    const { corrivelaRealPostcode: wayBack } = getState().UserExtraInfoReducer;
    const ownPostcode = wayBack || selectOwnPostcode(getState());
    dispatch(setUserExtraInfoState({ prop: 'removedStore', value: selectStoreCode(getState()) }));
    // Cancel a pending change to this store: a retry would always fail, and block the cart.
    dispatch(setUserExtraInfoState({ prop: 'placeChange', value: undefined }));
    dispatch(replaceRemovedStore(getPlaceInStore(ownPostcode, proposedStore)));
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
