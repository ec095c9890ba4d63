import AsyncStorage from '@react-native-async-storage/async-storage';
import { createAppStore } from '@/app/store';
import { clearPersonalData } from '@/app/store/slice';
import { UserReducer, setUserAccessToken, setUserData, setUserDataProps } from './user.state';

const { reducer, initial } = UserReducer;
const shop = {
  postalCode: '35001',
  matched: true,
  storeCode: 'east',
  storeCodeId: '12',
  storeDescription: 'East side',
  shopCodeId: '7',
  removeStoreCode: true,
};

test("a logout clears the customer's data and keeps the store", () => {
  const loggedIn = {
    ...initial,
    ...shop,
    accessToken: 'token',
    name: 'Ana',
    email: 'ana@example.com',
    oldStoreCode: 'w',
  };
  expect(reducer(loggedIn, clearPersonalData())).toEqual({ ...initial, ...shop });
});

test('new personal data replaces all of the old data, and nothing else', () => {
  let state = reducer(undefined, setUserAccessToken('token'));
  state = reducer(state, setUserDataProps({ prop: 'storeCode', value: 'east' }));
  state = reducer(state, setUserData({ name: 'Ana', city: 'Telde' }));
  const typedForm = { name: 'Eva', password: 'not for this slice' };
  expect(reducer(state, setUserData(typedForm))).toEqual({
    ...initial,
    accessToken: 'token',
    storeCode: 'east',
    name: 'Eva',
  });
});

test('saves only the postal code of a registration on the device', async () => {
  const { store, persistor } = createAppStore();
  await persistor.restored;
  const typed = {
    name: 'Ana',
    surname: 'Vega',
    email: 'ana@example.com',
    phone: '612345678',
    birthDate: '31/12/1990',
    address: 'Calle Mayor 1',
    city: 'Telde',
    province: 'Las Palmas',
    postalCode: '35200',
  };
  store.dispatch(setUserData(typed));
  await persistor.flush();
  const stored = await AsyncStorage.getItem('root/UserReducer');
  expect(Object.values(typed).filter((value) => stored?.includes(value))).toEqual(['35200']);
});
