/*
 * Defines the account data that the backend returns, its parser, and the slice that holds the data
 * for the app. A response is carried by `getCustomerExtraInfoSuccess` and merged into the state,
 * where the names change to camel case and "1" or "0" become booleans. The merge leaves out the
 * shopping place, whose fields have to be set separately with `setUserExtraInfoState`. That action
 * also sets the pending change and the removed store, which don't come from the response.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, type Parser, flag, id, number, oneOf, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { PlaceChange } from './place.rules';

/** The backend sends some choices as strings: "1" is yes, "0" is no. */
type YesNo = '1' | '0';

/** The customer's consents, preferences and personal data, and the store that the account buys from. */
export type CustomerExtraInfo = {
  accept_politics?: boolean;
  accept_analysis?: boolean;
  accept_location?: boolean;
  accept_wifi?: boolean;
  accept_beacons?: boolean;
  accept_third_party?: boolean;
  accept_anniversary2020?: boolean;
  anniversary_history?: string;
  receive_newsletter?: YesNo;
  receive_notifications?: YesNo;
  receive_offers?: YesNo;
  only_digital_ticket?: YesNo;
  send_vemoturn_push?: YesNo;
  product_replace?: string;
  /**
   * May be a number or a string, and 0 means no shop. Compare it with `isSameId`: 101 and "101"
   * are the same shop.
   */
  default_pickup_shop?: Id;
  has_used_coupons?: boolean;
  corrivela_real_postcode?: string;
  qr_id?: string;
  offline_qr_id?: string | null;
  pkpass_id?: string;
  w540_store_code?: string;
  /**
   * A number here, but text in the state and in the request. The merge turns 3 into "3", and
   * `null` into an empty string.
   */
  customer_island?: number | null;
  customer_telephone?: string | null;
  dni?: string | null;
  unread_alerts?: number;
  buying_for_postcode?: string;
  store_code?: string;
};

const parseYesNo = oneOf('1', '0');

/** Returns a parser that also accepts an empty string. */
const allowEmptyString =
  <Value>(parse: Parser<Value>): Parser<Value | ''> =>
  (received, onDrop) =>
    received === '' ? '' : parse(received, onDrop);

/**
 * The fields wrapped in `allowEmptyString` let the backend clear a text. An empty `qr_id`, for
 * example, passes the parser and then overwrites the stored code in the merge, whereas a missing
 * one leaves it unchanged.
 */
export const parseCustomerExtraInfo = record<CustomerExtraInfo>(
  {},
  {
    accept_politics: flag,
    accept_analysis: flag,
    accept_location: flag,
    accept_wifi: flag,
    accept_beacons: flag,
    accept_third_party: flag,
    accept_anniversary2020: flag,
    anniversary_history: allowEmptyString(text),
    receive_newsletter: parseYesNo,
    receive_notifications: parseYesNo,
    receive_offers: parseYesNo,
    only_digital_ticket: parseYesNo,
    send_vemoturn_push: parseYesNo,
    product_replace: text,
    default_pickup_shop: allowEmptyString(id),
    has_used_coupons: flag,
    corrivela_real_postcode: text,
    qr_id: allowEmptyString(text),
    offline_qr_id: text,
    pkpass_id: allowEmptyString(text),
    w540_store_code: allowEmptyString(text),
    customer_island: number,
    customer_telephone: text,
    dni: text,
    unread_alerts: number,
    buying_for_postcode: text,
    store_code: text,
  },
);

export type UserExtraInfoState = {
  acceptAnalysis: boolean;
  acceptLocation: boolean;
  acceptPolitics: boolean;
  acceptWifi: boolean;
  acceptAnniversary2020: boolean;
  /** Undefined until it is loaded. */
  acceptBeacons?: boolean;
  /** Undefined until it is loaded. */
  acceptThirdParty?: boolean;
  /**
   * Like the other required booleans, this is `false` before loading as well as after a negative
   * answer. Check `isKnown` before treating a consent's `false` as the customer's choice.
   */
  hasUsedCoupons: boolean;
  newsletters: boolean;
  notifications: boolean;
  offers: boolean;
  onlyDigitalTicket: boolean;
  sendVemoTurnPush: boolean;
  isLoading: boolean;
  /** True once the account's consents have been loaded after the login. */
  isKnown: boolean;
  anniversaryHistory: string;
  defaultPickupShop: Id;
  defaultTaquillaShop?: Id;
  qrId: string;
  /**
   * Becomes `null` whenever a response lacks it, unlike `qrId`, which keeps its last value.
   */
  offlineQrId: string | null;
  walletId: string;
  w540StoreCode: string;
  /** The customer's own postal code. Only valid in a special store: otherwise, the account may contain an old one. */
  corrivelaRealPostcode: string;
  dni: string;
  phone: string;
  idIslandSelect: Id;
  criteriaValue: Id;
  unreadAlerts: number;
  error: string;
  /** Pending change of the shopping place. Until it ends, the app doesn't move to the account's place. */
  placeChange?: PlaceChange;
  /** Store that the backend has removed. The account may still name it: the app doesn't return there. */
  removedStore?: string;
};

export const UserExtraInfoTypes = actionTypes(
  'GET_CUSTOMER_EXTRA_INFO_SUCCESS',
  'GET_CUSTOMER_EXTRA_INFO_FAILED',
  'PUT_CUSTOMER_EXTRA_INFO_SUCCESS',
  'PUT_CUSTOMER_EXTRA_INFO_FAILED',
  'SET_LOADING_EXTRA_INFO',
  'SET_USER_EXTRA_INFO_STATE',
  'CLEAR_DATA_EXTRA_INFO',
);

/**
 * Also the state after `clearDataExtraInfo`, so clearing drops a pending place change and the
 * removed store, too. `acceptBeacons` and `acceptThirdParty` are left out on purpose: a default of
 * `false` would look like a loaded refusal.
 */
const initial: UserExtraInfoState = {
  acceptAnalysis: false,
  acceptLocation: false,
  acceptPolitics: false,
  acceptWifi: false,
  acceptAnniversary2020: false,
  hasUsedCoupons: false,
  newsletters: false,
  notifications: false,
  offers: false,
  onlyDigitalTicket: false,
  sendVemoTurnPush: false,
  isLoading: false,
  isKnown: false,
  anniversaryHistory: '',
  defaultPickupShop: '',
  qrId: '',
  offlineQrId: null,
  walletId: '',
  w540StoreCode: '',
  corrivelaRealPostcode: '',
  dni: '',
  phone: '',
  idIslandSelect: '',
  criteriaValue: '0',
  unreadAlerts: 0,
  error: '',
};

/**
 * The keys are optional because the filter may remove them. When the result is spread over the
 * state, TypeScript then keeps the state's own type for each field.
 */
type DefinedFields<T> = { [K in keyof T]?: NonNullable<T[K]> };

/**
 * Spreading a key whose value is `undefined` would overwrite the stored value, so such keys are
 * removed first. Only `undefined` and `null` go: from `{ offers: false, qrId: '', acceptWifi:
 * undefined }`, the first two remain and replace what is stored.
 */
const pickDefinedFields = <T extends object>(fields: T): DefinedFields<T> =>
  Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== undefined && value !== null),
  ) as DefinedFields<T>;

/**
 * Passes `undefined` on, so that `pickDefinedFields` drops the field. Returning `false` instead
 * would switch off the newsletter whenever a response doesn't mention it.
 */
const isYes = (value?: YesNo) => (value === undefined ? undefined : value === '1');

/** Merges everything except for the shopping place, which `getPlaceInAccount` returns. */
const mergeResponse = (state: UserExtraInfoState, response: CustomerExtraInfo): UserExtraInfoState => ({
  ...state,
  isKnown: state.isKnown || response.accept_politics !== undefined,
  ...pickDefinedFields({
    acceptPolitics: response.accept_politics,
    acceptAnalysis: response.accept_analysis,
    acceptLocation: response.accept_location,
    acceptWifi: response.accept_wifi,
    acceptBeacons: response.accept_beacons,
    acceptThirdParty: response.accept_third_party,
    acceptAnniversary2020: response.accept_anniversary2020,
    anniversaryHistory: response.anniversary_history,
    criteriaValue: response.product_replace,
    hasUsedCoupons: response.has_used_coupons,
    qrId: response.qr_id,
    walletId: response.pkpass_id,
    w540StoreCode: response.w540_store_code,
    unreadAlerts: response.unread_alerts,
    newsletters: isYes(response.receive_newsletter),
    notifications: isYes(response.receive_notifications),
    offers: isYes(response.receive_offers),
    onlyDigitalTicket: isYes(response.only_digital_ticket),
    sendVemoTurnPush: isYes(response.send_vemoturn_push),
  }),
  offlineQrId: response.offline_qr_id ?? null,
  idIslandSelect: String(response.customer_island ?? ''),
  phone: response.customer_telephone ?? '',
  dni: response.dni ?? '',
});

/**
 * Expects a response that includes the island, phone, `dni` and offline code: if one of them is
 * missing, the merge empties it. The other merged fields keep their values. `isKnown` becomes true
 * with the first response that has `accept_politics`, even if that is `false`, and later responses
 * can't reset it.
 */
export const getCustomerExtraInfoSuccess = createAction<CustomerExtraInfo>(
  UserExtraInfoTypes.GET_CUSTOMER_EXTRA_INFO_SUCCESS,
);
export const setLoadingState = createAction<boolean>(UserExtraInfoTypes.SET_LOADING_EXTRA_INFO);
/**
 * Sets one property per dispatch. The parts of a shopping place depend on each other, so change
 * them through `setShoppingPlace` rather than one at a time. A value of `undefined` ends a pending
 * `placeChange`.
 */
export const setUserExtraInfoState = createAction<Field<UserExtraInfoState>>(
  UserExtraInfoTypes.SET_USER_EXTRA_INFO_STATE,
);
export const clearDataExtraInfo = createAction(UserExtraInfoTypes.CLEAR_DATA_EXTRA_INFO);

/**
 * The selectors read this state as `UserExtraInfoReducer`, the same name as the key, so change
 * both together. The merge and the clearing return a state object, while the loading case edits
 * the draft.
 */
export const UserExtraInfoReducer = slice({
  key: 'UserExtraInfoReducer',
  owner: 'customer',
  // The customer's place is kept as a whole, see `ShoppingPlace`.
  keptAtLogout: ['corrivelaRealPostcode', 'defaultPickupShop'],
  keptAfterCrash: true,
  unsaved: ['isLoading', 'placeChange', 'removedStore'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCustomerExtraInfoSuccess, (state, { payload }) => mergeResponse(state, payload))
      .addCase(setLoadingState, (state, { payload }) => {
        // Redux Toolkit passes an Immer draft, so this assignment doesn't mutate the stored state.
        state.isLoading = payload;
      })
      .addCase(setUserExtraInfoState, setField)
      .addCase(clearDataExtraInfo, () => initial),
  ),
});
