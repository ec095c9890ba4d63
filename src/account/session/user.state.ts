import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

export type UserState = {
  /** Empty while nobody is logged in. */
  accessToken: string;
  name: string;
  surname: string;
  email: string;
  phone: string;
  birthDate: string;
  address: string;
  city: string;
  province: string;
  /** The postal code that the app shops for. */
  postalCode: string;
  /** `postalCode` belongs to a delivery zone. */
  matched: boolean;
  /** Selects the catalogue, the prices and the configuration. */
  storeCode: string;
  /** The delivery zone or shop that gave the store code. */
  storeCodeId: Id;
  storeDescription: string;
  shopCodeId: Id;
  /** The store left by the last move to another one. */
  oldStoreCode: string;
  /** The store code is the backend's default, not the customer's choice. */
  removeStoreCode: boolean;
};

/** Where the app shops for. It changes as a whole: none of it means anything beside another's rest. */
export type ShopContext = Pick<
  UserState,
  'matched' | 'postalCode' | 'shopCodeId' | 'storeCode' | 'storeCodeId' | 'storeDescription'
>;

/** Typed in a registration. `AccessDataReducer` has the customer's current data. */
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
  oldStoreCode: '',
  removeStoreCode: false,
};

export const setUserAccessToken = createAction<string>(UserTypes.SET_USER_ACCESS_TOKEN);
/** Replaces all the personal data: a field that isn't given becomes empty. */
export const setUserData = createAction<Partial<Pick<UserState, (typeof personalFields)[number]>>>(
  UserTypes.SET_USER_DATA,
);
export const setUserDataProps = createAction<Field<UserState>>(UserTypes.SET_USER_DATA_PROPS);
export const setShopContext = createAction<ShopContext>(UserTypes.SET_SHOP_CONTEXT);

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
      .addCase(setShopContext, (state, { payload }) => {
        if (payload.storeCode !== state.storeCode) state.oldStoreCode = state.storeCode;
        Object.assign(state, payload);
      }),
  ),
});
