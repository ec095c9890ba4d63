import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

export type UserState = {
  /** Empty for guests. */
  accessToken: string;
  name: string;
  surname: string;
  email: string;
  phone: string;
  birthDate: string;
  address: string;
  city: string;
  province: string;
  /** Postal code that the customer shops for. */
  postalCode: string;
  /** True if `postalCode` belongs to a delivery zone. Also true in the seasonal sale. */
  matched: boolean;
  /** Determines the catalogue, the prices and the configuration. */
  storeCode: string;
  /** Id of the delivery zone, or of a shop of the seasonal sale. */
  storeCodeId: Id;
  storeDescription: string;
  shopCodeId: Id;
  /** True after a logout: the place is the previous customer's, until the next one chooses a place or logs in. */
  hasOthersPlace: boolean;
  /** Store before the last change. The backend uses it to report how the change has affected the cart. */
  oldStoreCode: string;
  /** True once the app has switched to the backend's default store, because the customer had none. */
  removeStoreCode: boolean;
};

/** Where the customer shops. `setStoreSelection` sets all fields together, because they depend on each other. */
export type StoreSelection = Pick<
  UserState,
  'matched' | 'postalCode' | 'shopCodeId' | 'storeCode' | 'storeCodeId' | 'storeDescription'
>;

/** Filled by a registration. `AccessDataReducer` has the customer's current data. */
const registrationFields = [
  'name',
  'surname',
  'email',
  'phone',
  'birthDate',
  'address',
  'city',
  'province',
] as const satisfies (keyof UserState)[];

const personalFields = [...registrationFields, 'postalCode'] as const;

export const UserTypes = actionTypes(
  'SET_USER_ACCESS_TOKEN',
  'SET_USER_DATA',
  'SET_USER_DATA_PROPS',
  'SET_SHOP_CONTEXT',
);

const initial: UserState = {
  accessToken: '',
  name: '',
  surname: '',
  email: '',
  phone: '',
  birthDate: '',
  address: '',
  city: '',
  province: '',
  postalCode: '',
  matched: false,
  storeCode: '',
  storeCodeId: '',
  storeDescription: '',
  shopCodeId: '',
  hasOthersPlace: false,
  oldStoreCode: '',
  removeStoreCode: false,
};

export const setUserAccessToken = createAction<string>(UserTypes.SET_USER_ACCESS_TOKEN);
/** Replaces the personal data and the postal code. Missing fields become empty. */
export const setUserData = createAction<Partial<Pick<UserState, (typeof personalFields)[number]>>>(
  UserTypes.SET_USER_DATA,
);
export const setUserDataProps = createAction<Field<UserState>>(UserTypes.SET_USER_DATA_PROPS);
export const setStoreSelection = createAction<StoreSelection>(UserTypes.SET_SHOP_CONTEXT);

export const UserReducer = slice({
  key: 'UserReducer',
  owner: 'customer',
  // The catalogue stays the same after a logout.
  keptAtLogout: [
    'postalCode',
    'matched',
    'storeCode',
    'storeCodeId',
    'storeDescription',
    'shopCodeId',
    'removeStoreCode',
  ],
  keptAfterCrash: true,
  unsaved: registrationFields,
  secret: ['accessToken'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setUserAccessToken, (state, { payload }) => {
        state.accessToken = payload;
      })
      .addCase(setUserData, (state, { payload }) => {
        for (const field of personalFields) state[field] = payload[field] ?? '';
      })
      .addCase(setUserDataProps, setField)
      .addCase(setStoreSelection, (state, { payload }) => {
        if (payload.storeCode !== state.storeCode) state.oldStoreCode = state.storeCode;
        Object.assign(state, payload, { hasOthersPlace: false });
      }),
  ),
});
