import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, type Parser, flag, id, number, oneOf, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { PlaceChange } from './place.rules';

/** The backend writes the customer's subscriptions as texts. */
type YesNo = '1' | '0';

/** The customer's consents and preferences, and the shop that the account buys from. */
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
  default_pickup_shop?: Id;
  has_used_coupons?: boolean;
  corrivela_real_postcode?: string;
  qr_id?: string;
  offline_qr_id?: string | null;
  pkpass_id?: string;
  w540_store_code?: string;
  customer_island?: number | null;
  customer_telephone?: string | null;
  dni?: string | null;
  unread_alerts?: number;
  buying_for_postcode?: string;
  store_code?: string;
};

const yesNo = oneOf('1', '0');

/** An empty text says that there is nothing. */
const orEmpty =
  <Value>(read: Parser<Value>): Parser<Value | ''> =>
  (received, onDrop) =>
    received === '' ? '' : read(received, onDrop);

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
    anniversary_history: orEmpty(text),
    receive_newsletter: yesNo,
    receive_notifications: yesNo,
    receive_offers: yesNo,
    only_digital_ticket: yesNo,
    send_vemoturn_push: yesNo,
    product_replace: text,
    default_pickup_shop: orEmpty(id),
    has_used_coupons: flag,
    corrivela_real_postcode: text,
    qr_id: orEmpty(text),
    offline_qr_id: text,
    pkpass_id: orEmpty(text),
    w540_store_code: orEmpty(text),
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
  /** Known once the backend has answered, like `acceptThirdParty`. */
  acceptBeacons?: boolean;
  acceptThirdParty?: boolean;
  hasUsedCoupons: boolean;
  newsletters: boolean;
  notifications: boolean;
  offers: boolean;
  onlyDigitalTicket: boolean;
  sendVemoTurnPush: boolean;
  isLoading: boolean;
  /** The backend has said since the login whether the customer has accepted the privacy policy. */
  isKnown: boolean;
  anniversaryHistory: string;
  defaultPickupShop: Id;
  defaultTaquillaShop?: Id;
  qrId: string;
  offlineQrId: string | null;
  walletId: string;
  w540StoreCode: string;
  /** The customer's own postal code, kept while a special sales mode has put another in its place. */
  corrivelaRealPostcode: string;
  dni: string;
  phone: string;
  idIslandSelect: string;
  criteriaValue: string;
  unreadAlerts: number;
  error: string;
  /** The customer is moving to another place: until that is settled, the account says nothing about where they buy. */
  placeChange?: PlaceChange;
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

type Given<T> = { [K in keyof T]?: NonNullable<T[K]> };

const given = <T extends object>(fields: T): Given<T> =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined && value !== null)) as Given<T>;

const isYes = (answer?: YesNo) => (answer === undefined ? undefined : answer === '1');

const withAnswer = (state: UserExtraInfoState, answer: CustomerExtraInfo): UserExtraInfoState => ({
  ...state,
  isKnown: state.isKnown || answer.accept_politics !== undefined,
  ...given({
    acceptPolitics: answer.accept_politics,
    acceptAnalysis: answer.accept_analysis,
    acceptLocation: answer.accept_location,
    acceptWifi: answer.accept_wifi,
    acceptBeacons: answer.accept_beacons,
    acceptThirdParty: answer.accept_third_party,
    acceptAnniversary2020: answer.accept_anniversary2020,
    anniversaryHistory: answer.anniversary_history,
    criteriaValue: answer.product_replace,
    defaultPickupShop: answer.default_pickup_shop,
    hasUsedCoupons: answer.has_used_coupons,
    corrivelaRealPostcode: answer.corrivela_real_postcode || undefined,
    qrId: answer.qr_id,
    walletId: answer.pkpass_id,
    w540StoreCode: answer.w540_store_code,
    unreadAlerts: answer.unread_alerts,
    newsletters: isYes(answer.receive_newsletter),
    notifications: isYes(answer.receive_notifications),
    offers: isYes(answer.receive_offers),
    onlyDigitalTicket: isYes(answer.only_digital_ticket),
    sendVemoTurnPush: isYes(answer.send_vemoturn_push),
  }),
  offlineQrId: answer.offline_qr_id ?? null,
  idIslandSelect: String(answer.customer_island ?? ''),
  phone: answer.customer_telephone ?? '',
  dni: answer.dni ?? '',
});

export const getCustomerExtraInfoSuccess = createAction<CustomerExtraInfo>(
  UserExtraInfoTypes.GET_CUSTOMER_EXTRA_INFO_SUCCESS,
);
export const setLoadingState = createAction<boolean>(UserExtraInfoTypes.SET_LOADING_EXTRA_INFO);
export const setUserExtraInfoState = createAction<Field<UserExtraInfoState>>(
  UserExtraInfoTypes.SET_USER_EXTRA_INFO_STATE,
);
export const clearDataExtraInfo = createAction(UserExtraInfoTypes.CLEAR_DATA_EXTRA_INFO);

export const UserExtraInfoReducer = slice({
  key: 'UserExtraInfoReducer',
  owner: 'customer',
  // It belongs to the store, and leads out of it again.
  keptAtLogout: ['corrivelaRealPostcode'],
  keptAfterCrash: true,
  unsaved: ['isLoading', 'placeChange'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCustomerExtraInfoSuccess, (state, { payload }) => withAnswer(state, payload))
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setUserExtraInfoState, setField)
      .addCase(clearDataExtraInfo, () => initial),
  ),
});
