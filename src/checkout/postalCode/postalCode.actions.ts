import { type Id, isSameId } from '@/api/parser';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { formShop } from '@/ui/forms/rules/place.rules';
import { apiGetDeliveryZone } from '../deliveryZone/deliveryZone.actions';
import { buyAtShop, buyInZone } from '../deliveryZone/storeChange.actions';
import {
  type PickupShop,
  PostalCodeTypes,
  formValidationShopFailed,
  setLoadingState,
  setPostalCodeState,
} from './postalCode.state';

/** What is typed ends the wait for the answer to what stood there before, and takes its error away. */
export const typePostalCode =
  (postalCode: string): AppThunk =>
  (dispatch) => {
    dispatch(setPostalCodeState({ prop: 'postalCode', value: postalCode }));
    dispatch(setPostalCodeState({ prop: 'error', value: null }));
    dispatch(setLoadingState(false));
  };

/** Reads who serves the postal code that the slice holds. */
export const lookUpPostalCode = (): AppThunk<Promise<Result<unknown> | undefined>> => (dispatch, getState) =>
  dispatch(apiGetDeliveryZone(getState().PostalCodeReducer.postalCode));

/** Buys for the typed postal code from now on; where no zone delivers to it, the customer is shown the shops. */
export const submitPostalCode =
  (onEnd: () => void, showShops: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { postalCode } = getState().PostalCodeReducer;
    const found = await dispatch(apiGetDeliveryZone(postalCode, { showsError: true }));
    if (found?.is !== 'done') return;
    const { matched, delivery_zones: [zone] = [] } = found.data;
    if (matched && zone) void dispatch(buyInZone(zone, postalCode, onEnd));
    else showShops();
  };

export const chooseShop =
  (id: Id): AppThunk =>
  (dispatch, getState) => {
    const shop = getState().PostalCodeReducer.shops.find((shop) => isSameId(shop.id, id)) ?? null;
    dispatch(setPostalCodeState({ prop: 'shopSelected', value: id }));
    dispatch(setPostalCodeState({ prop: 'shop', value: shop }));
    dispatch(setPostalCodeState({ prop: 'error', value: null }));
  };

export const chooseIsland =
  (id: Id): AppThunk =>
  (dispatch) => {
    dispatch(setPostalCodeState({ prop: 'idIslandSelect', value: id }));
    dispatch(chooseShop(0));
  };

/** Buys at the chosen shop from now on. */
export const submitShop =
  (onEnd: (shop: PickupShop) => void): AppThunk =>
  (dispatch, getState) => {
    const { shop, postalCode } = getState().PostalCodeReducer;
    const errors = formShop(shop);
    dispatch(errors ? formValidationShopFailed(errors) : { type: PostalCodeTypes.FORM_VALIDATION_SHOP_SUCCESS });
    if (shop) void dispatch(buyAtShop(shop, postalCode, () => onEnd(shop)));
  };
