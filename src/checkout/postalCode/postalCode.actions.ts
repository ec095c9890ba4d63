import { getShoppingPlace, hasPlace } from '@/account/session/place.rules';
import { isLoggedIn } from '@/account/session/session.rules';
import { fetchQuery } from '@/api/fetchQuery';
import { type Id, isSameId } from '@/api/parser';
import type { Result } from '@/api/result';
import { RouteManager } from '@/app/router/RouteManager';
import type { NextStep } from '@/app/router/useNextStep';
import type { AppThunk } from '@/app/store';
import { formShop } from '@/ui/forms/rules/place.rules';
import { isValidPostalCode } from '@/ui/forms/validators';
import { getDeliveryZone } from '../checkout.endpoints';
import { apiGetDeliveryZone } from '../deliveryZone/deliveryZone.actions';
import { switchToPickupShop, switchToDeliveryZone } from '../deliveryZone/storeChange.actions';
import {
  type PickupShop,
  PostalCodeTypes,
  formValidationShopFailed,
  setLoadingState,
  setPostalCodeState,
} from './postalCode.state';

/**
 * Stores the typed postal code. Clears the last error and the loading state, because a pending response is stale now.
 */
export const setTypedPostalCode =
  (postalCode: string): AppThunk =>
  (dispatch) => {
    dispatch(setPostalCodeState({ prop: 'postalCode', value: postalCode }));
    dispatch(setPostalCodeState({ prop: 'error', value: null }));
    dispatch(setLoadingState(false));
  };

/** Fetches the zones or shops for the typed postal code. */
export const lookUpPostalCode = (): AppThunk<Promise<Result<unknown> | undefined>> => (dispatch, getState) =>
  dispatch(apiGetDeliveryZone(getState().PostalCodeReducer.postalCode));

/**
 * Looks up the typed postal code. Returns the next step: switching to the store that delivers there, or `showShops` if no
 * store does. Returns `undefined` if that is unknown.
 */
export const submitPostalCode =
  (onEnd: () => void, showShops: () => void): AppThunk<Promise<NextStep | undefined>> =>
  async (dispatch, getState) => {
    const { postalCode } = getState().PostalCodeReducer;
    const found = await dispatch(apiGetDeliveryZone(postalCode, { showsError: true }));
    if (found?.is !== 'done') return undefined;
    const { matched, delivery_zones: [zone] = [] } = found.data;
    return matched && zone ? () => void dispatch(switchToDeliveryZone(zone, postalCode, onEnd)) : showShops;
  };

/**
 * Offers shops for pickup to a customer whose account has neither a delivery zone nor a shop, because no store delivers
 * to their postal code.
 */
export const offerPickupShops = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { matched, postalCode, defaultPickupShop } = getShoppingPlace(getState());
  const account = { buying_for_postcode: matched ? postalCode : '', default_pickup_shop: defaultPickupShop };
  if (hasPlace(account) || !isLoggedIn(getState()) || !isValidPostalCode(postalCode)) return;
  const found = await dispatch(fetchQuery(getDeliveryZone({ postalCode }), { topic: 'zone of the account' }));
  const scene = RouteManager.sceneBehindLightBox();
  // On these scenes, customers choose a place themselves.
  if (scene === RouteManager.addressRegister || scene === RouteManager.postalCode) return;
  if (found.is !== 'done' || found.data.matched || getState().UserReducer.postalCode !== postalCode) return;
  dispatch(setTypedPostalCode(postalCode));
  RouteManager.route(RouteManager.lightBoxShops);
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

/** Switches to the store of the selected shop. */
export const submitShop =
  (onEnd: (shop: PickupShop) => void): AppThunk =>
  (dispatch, getState) => {
    const { shop, postalCode } = getState().PostalCodeReducer;
    const errors = formShop(shop);
    dispatch(errors ? formValidationShopFailed(errors) : { type: PostalCodeTypes.FORM_VALIDATION_SHOP_SUCCESS });
    if (shop) void dispatch(switchToPickupShop(shop, postalCode, () => onEnd(shop)));
  };
