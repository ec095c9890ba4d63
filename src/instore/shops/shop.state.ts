import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, flag, id, number, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import { strings } from '@/ui/texts';

export type ShopWifi = { ssid?: string; password?: string; cipher_type?: string };

export type Shop = {
  id: Id;
  name: string;
  /** Code of the shop's online store, which has its own catalogue, prices and configuration. */
  store_code?: string;
  /** Code of the shop in the platform for in-shop services. */
  offline_store_code?: string;
  /** Id of the shop's island in the configuration. */
  island_id?: Id;
  city?: string;
  address?: string;
  postcode?: string;
  /** Latitude and longitude are decimal degrees, or "0" if unknown. */
  latitude?: string;
  longitude?: string;
  telephone?: string;
  hours?: string;
  image?: string;
  other_services?: string;
  special_services?: string;
  /** True if online orders can be collected here. */
  can_order?: boolean;
  is_black_friday?: boolean;
  has_affluence_info?: boolean;
  digital_ticket_enabled?: boolean;
  vemoturno_enabled?: boolean;
  /** The customer is notified this many turns before their own. */
  vemoturno_threshold?: number;
  wifi_enabled?: boolean;
  wifi?: ShopWifi;
  w540_enabled?: boolean;
};

export const parseShop = record<Shop>(
  { id, name: text },
  {
    store_code: text,
    offline_store_code: text,
    island_id: id,
    city: text,
    address: text,
    postcode: text,
    latitude: text,
    longitude: text,
    telephone: text,
    hours: text,
    image: text,
    other_services: text,
    special_services: text,
    can_order: flag,
    is_black_friday: flag,
    has_affluence_info: flag,
    digital_ticket_enabled: flag,
    vemoturno_enabled: flag,
    vemoturno_threshold: number,
    wifi_enabled: flag,
    wifi: record({}, { ssid: text, password: text }),
    w540_enabled: flag,
  },
);

export type TownOption = { value: number | ''; label: string };

export type ShopState = {
  data: Shop[];
  dataShopFilter: Shop[];
  /** True if the last search was for a text, an island or a town. */
  isTheFilterApplied: boolean;
  idIslandSelect: Id;
  idCitySelect: TownOption['value'];
  /** Rows of the town picker. */
  shopCities: TownOption[];
  addressOrPostalCode: string;
  /** The shop whose details were opened last. */
  shopSelect: Shop | null;
  isLoading: boolean;
  error: string;
};

export const ShopTypes = actionTypes(
  'GET_SHOP_START',
  'GET_SHOP_SUCCESS',
  'GET_SHOP_FAILED',
  'SET_LOADING_SHOP',
  'SET_SHOP_STATE',
  'SET_CLEAR_DATA_SHOP',
  'SET_CLEAR_FILTER_SHOP',
);

const noCriteria = { idIslandSelect: '', idCitySelect: '', addressOrPostalCode: '' } as const;

const initial: ShopState = {
  ...noCriteria,
  data: [],
  dataShopFilter: [],
  isTheFilterApplied: false,
  shopCities: [{ value: '', label: strings('shop.selectALocation') }],
  shopSelect: null,
  isLoading: false,
  error: '',
};

export const getShopStart = createAction(ShopTypes.GET_SHOP_START);
export const getShopSuccess = createAction<Shop[]>(ShopTypes.GET_SHOP_SUCCESS);
export const getShopFailed = createAction<string | undefined>(ShopTypes.GET_SHOP_FAILED);
export const setLoadingState = createAction<boolean>(ShopTypes.SET_LOADING_SHOP);
export const setShopState = createAction<Field<ShopState>>(ShopTypes.SET_SHOP_STATE);
/** Clears the criteria and the results of the last search, but not the list of all shops. */
export const setClearDataShop = createAction(ShopTypes.SET_CLEAR_DATA_SHOP);
/** Clears the criteria of the last search, but keeps its results. */
export const setClearFilterShop = createAction(ShopTypes.SET_CLEAR_FILTER_SHOP);

export const ShopReducer = slice({
  key: 'ShopReducer',
  owner: 'device',
  unsaved: ['isLoading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getShopStart, (state) => {
        state.error = '';
      })
      .addCase(getShopSuccess, (state, { payload }) => {
        state.data = payload;
      })
      .addCase(getShopFailed, (state, { payload = '' }) => {
        state.error = payload;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setShopState, setField)
      .addCase(setClearDataShop, (state) => ({
        ...state,
        ...noCriteria,
        dataShopFilter: initial.dataShopFilter,
        shopCities: initial.shopCities,
      }))
      .addCase(setClearFilterShop, (state) => ({ ...state, ...noCriteria })),
  ),
});
