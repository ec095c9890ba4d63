import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, optionalText, flag, id, listOf, record, text, withFallback } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** Area to which a store delivers. `pickup_shop_id` becomes the usual shop of customers who select the zone. */
export type DeliveryZone = {
  id: Id;
  description: string;
  store_code: string;
  pickup_shop_id: Id;
  postcode: string;
};

/** Shop where customers can collect orders if no zone delivers to them. */
export type PickupShop = { id: Id; name: string; island_id: Id; store_code: string };

export type DeliveryZoneResponse = { matched: boolean; delivery_zones?: DeliveryZone[]; shops?: PickupShop[] };

const idOrEmpty = withFallback<Id>(id, '');

// Ignore zones and shops without a store code: customers can't buy there.
const parseZone = record<DeliveryZone>({
  store_code: text,
  id: idOrEmpty,
  description: optionalText,
  pickup_shop_id: idOrEmpty,
  postcode: optionalText,
});
const parseShop = record<PickupShop>({ store_code: text, id, name: text, island_id: idOrEmpty });

export const parseDeliveryZoneResponse = record<DeliveryZoneResponse>(
  { matched: flag },
  { delivery_zones: listOf(parseZone), shops: listOf(parseShop) },
);

export const PostalCodeTypes = actionTypes(
  'CLEAR_DATA_POSTAL_CODE',
  'FORM_VALIDATION_SHOP_FAILED',
  'FORM_VALIDATION_SHOP_SUCCESS',
  'GET_DELIVERY_ZONE_START',
  'GET_DELIVERY_ZONE_SUCCESS',
  'GET_DELIVERY_ZONE_FAILED',
  'SET_POSTAL_CODE_STATE',
  'SET_LOADING_POSTAL_CODE',
);

export type PostalCodeState = {
  deliveryZones: DeliveryZone[];
  shops: PickupShop[];
  shop: PickupShop | null;
  shopSelected: Id;
  postalCode: string;
  idIslandSelect: Id;
  /** True if a zone delivers to the postal code of the last successful request. */
  matched: boolean;
  error: FormError[] | null;
  isLoading: boolean;
};

const initial: PostalCodeState = {
  deliveryZones: [],
  shops: [],
  shop: null,
  shopSelected: 0,
  postalCode: '',
  idIslandSelect: '',
  matched: false,
  error: null,
  isLoading: false,
};

export const clearDataPostalCode = createAction(PostalCodeTypes.CLEAR_DATA_POSTAL_CODE);
export const formValidationShopFailed = createAction<FormError[]>(PostalCodeTypes.FORM_VALIDATION_SHOP_FAILED);
/** Clears the errors of the postal code and the shop. */
export const getDeliveryZoneStart = createAction(PostalCodeTypes.GET_DELIVERY_ZONE_START);
export const getDeliveryZoneSuccess = createAction<DeliveryZoneResponse>(PostalCodeTypes.GET_DELIVERY_ZONE_SUCCESS);
/** Stores the errors of the postal code. Without a list, clears all errors. */
export const getDeliveryZoneFailed = createAction<FormError[] | undefined>(PostalCodeTypes.GET_DELIVERY_ZONE_FAILED);
export const setPostalCodeState = createAction<Field<PostalCodeState>>(PostalCodeTypes.SET_POSTAL_CODE_STATE);
export const setLoadingState = createAction<boolean>(PostalCodeTypes.SET_LOADING_POSTAL_CODE);

export const PostalCodeReducer = slice({
  key: 'PostalCodeReducer',
  owner: 'device',
  unsaved: ['isLoading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(clearDataPostalCode, () => initial)
      .addCase(formValidationShopFailed, (state, { payload }) => {
        state.error = payload;
      })
      .addCase(getDeliveryZoneStart, (state) => {
        state.error = null;
      })
      .addCase(getDeliveryZoneSuccess, (state, { payload }) => {
        state.matched = payload.matched;
        state.deliveryZones = payload.delivery_zones ?? [];
        state.shops = payload.shops ?? [];
        // The last choice may belong to another postal code, and not be in the new list.
        const { shop, shopSelected, idIslandSelect } = initial;
        Object.assign(state, { shop, shopSelected, idIslandSelect });
      })
      .addCase(getDeliveryZoneFailed, (state, { payload }) => {
        state.error = payload ?? null;
      })
      .addCase(setPostalCodeState, setField)
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      }),
  ),
});
