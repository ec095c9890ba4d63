/*
 * Checks what survives from one start of the app to the next. A test typically changes the state,
 * saves it, perhaps damages the storage or makes one call fail, and then starts again: the new
 * store knows only what the storage has kept, so its state shows what was really written. The
 * tests call `flush` to save, which avoids waiting for the throttled saving, except where the
 * timing itself is checked with fake timers. The ordinary storage and the counted warnings are
 * reset before each test.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import { getCustomerInfoSuccess } from '@/account/accessData/accessData.state';
import { postAddressFailed } from '@/account/addresses/address.state';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { setAppState } from '@/app/configuration/app.state';
import { categoriesSuccess } from '@/catalog/categories/categories.state';
import { setProductListState } from '@/catalog/productsList/productsList.state';
import { createAppStore } from '.';
import { clearPersonalData } from './slice';
import { restoreState } from './persistor';
import { slices } from './slices';

/**
 * Acts as one start of the app, with a store of its own. `restored` also resolves after a failed
 * restore, so tests can inspect the state that results from a failure.
 */
async function start() {
  const { store, persistor } = createAppStore();
  await persistor.restored;
  return { store, state: store.getState, save: persistor.flush, clearFetchedData: persistor.clearFetchedData };
}

/**
 * Builds the stored text of one slice. The version isn't part of it: it is in the separate entry
 * `root`.
 */
const saved = (fields: object) => JSON.stringify({ fields });
const setOnboarding = (value: boolean) => setAppState({ prop: 'showInitialOnboarding', value });
const setPostalCode = (value: string) => setUserDataProps({ prop: 'postalCode', value });

const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
jest.spyOn(console, 'log').mockImplementation(() => {});

beforeEach(async () => {
  await AsyncStorage.clear();
  warn.mockClear();
});

test('migrates a snapshot of version 1 to the current version, only once', async () => {
  await AsyncStorage.multiSet([
    ['root', '{"version":1}'],
    [
      'root/AppReducer',
      saved({ showInitialOnboarding: false, registerLegalText: 'Old', imagesBaseHost: 'https://img' }),
    ],
    ['root/RegisterReducer', saved({ name: 'Ana', checkBoxAnalysis: true, isLoading: true })],
    ['root/VemoTurnReducer', saved({ dataVemoTurnPush: { id: 1 } })],
    ['root/ProductsListReducer', saved({ dataSearchHistory: ['milk'] })],
  ]);
  // From version 1, the migrations at the indexes 2 to 5 run. The one at index 0 would empty the
  // search history, so 'milk' shows that it was skipped. `RegisterReducer` is replaced as a whole,
  // which is why the name is gone, while `imagesBaseHost` stays because its slice only has some
  // fields overwritten.
  const expected = {
    AppReducer: { showInitialOnboarding: true, registerLegalText: '', rgpdInfo: null, imagesBaseHost: 'https://img' },
    RegisterReducer: { name: '', checkBoxAnalysis: false, isLoading: false },
    VemoTurnReducer: { dataVemoTurnPush: {} },
    ProductsListReducer: { dataSearchHistory: ['milk'] },
  };
  const first = await start();
  expect(first.state()).toMatchObject(expected);

  // The migration sets this field to true, so a false that survives the second start proves that
  // it didn't run again.
  first.store.dispatch(setOnboarding(false));
  await first.save();
  const second = await start();
  expect(second.state()).toMatchObject({
    ...expected,
    AppReducer: { ...expected.AppReducer, showInitialOnboarding: false },
  });
});

test('puts the pending orders of version 4 into one list', async () => {
  const atBank = { is: 'atBank', id: '9', number: '1009', before: [], total: '312,80 €', sentAt: 7 };
  const made = { is: 'made', id: '8', number: '1008', total: '9,50 €' };
  await AsyncStorage.multiSet([
    ['root', '{"version":4}'],
    ['root/AccessDataReducer', saved({ id: '1001' })],
    [
      'root/CheckoutReducer',
      saved({
        order: { ...made, isSeen: true },
        earlierOrders: [atBank],
        keptOrders: [{ customerId: '1000', order: made, earlierOrders: [] }],
      }),
    ],
  ]);
  const { CheckoutReducer } = (await start()).state();
  // The kept orders come first, then those of the current customer, whose id comes from
  // `AccessDataReducer`. The order already seen is dropped, 'atBank' becomes 'open', and the old
  // `sentAt` of 7 also becomes `waitingSince`. `toMatchObject` compares the length of arrays too,
  // so an extra order would fail.
  expect(CheckoutReducer.sentOrders).toMatchObject([
    { customerId: '1000', is: 'made', number: '1008' },
    { customerId: '1001', is: 'open', number: '1009', sentAt: 7, waitingSince: 7 },
  ]);
});

/**
 * Finds secrets by their names and not by the `secret` list of a slice. A field with such a name
 * that was left out of that list therefore makes the test below fail.
 */
const isSecret = (name: string) =>
  /^(password(New|NewRepeat|RememberLogin)?|pincode|cardCVV|\w*accessToken)$/i.test(name);

test('writes secrets only to the secure storage, and restores the remembered ones', async () => {
  const { store, save } = await start();
  const typed = slices.map(({ key, initial }) => {
    const names = Object.keys(initial).filter(isSecret);
    return [key, Object.fromEntries(names.map((name) => [name, 'S3cret!']))];
  });
  store.dispatch(restoreState(Object.fromEntries(typed)));
  await save();
  const entries = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  // Without this, the next check would also pass if nothing had been saved at all.
  expect(entries.length).toBeGreaterThan(50);
  expect(entries.filter(([, text]) => text?.includes('S3cret!'))).toEqual([]);

  const { state } = await start();
  // The session token and the remembered password come back from the secure storage, but the
  // password typed into the login form must not.
  expect(state()).toMatchObject({
    UserReducer: { accessToken: 'S3cret!' },
    LoginRememberReducer: { passwordRememberLogin: 'S3cret!' },
    LoginReducer: { password: '' },
  });
});

// A damaged entry costs only its own slice, so the postal code in another slice survives. Version
// 6 is above the current version 5, so that snapshot is dropped as a whole, and the postal code
// with it.
test.each<[string, name: string, text: string, restored: object]>([
  ['a truncated entry', 'root/AppReducer', '{"fields":{"showIni', { UserReducer: { postalCode: '35002' } }],
  ['the snapshot of a newer app', 'root', '{"version":6}', { UserReducer: { postalCode: '' } }],
])('starts without %s', async (_, name, text, restored) => {
  const before = await start();
  before.store.dispatch(setPostalCode('35002'));
  await before.save();
  await AsyncStorage.setItem(name, text);

  const { store, state, save } = await start();
  expect(state()).toMatchObject({ ...restored, AppReducer: { showInitialOnboarding: true } });
  expect(warn).toHaveBeenCalledTimes(1);

  store.dispatch(setOnboarding(false));
  await save();
  const next = await start();
  expect(next.state()).toMatchObject({ ...restored, AppReducer: { showInitialOnboarding: false } });
  // The count is still 1 after another start: the save has replaced what couldn't be read.
  expect(warn).toHaveBeenCalledTimes(1);
});

test('saves nothing if the storage could not be read', async () => {
  const { store, save } = await start();
  store.dispatch(setPostalCode('35002'));
  await save();
  // Only the read of the next start fails. The start at the end reads normally and shows what is
  // still on the device.
  jest.mocked(AsyncStorage.multiGet).mockRejectedValueOnce(new Error('Busy'));
  const failedStart = await start();
  expect(failedStart.state().UserReducer.postalCode).toBe('');
  jest.useFakeTimers();
  failedStart.store.dispatch(setOnboarding(false));
  // Ten times the save delay of 500 ms, so a scheduled save would have run by now.
  await jest.advanceTimersByTimeAsync(5000);
  jest.useRealTimers();
  expect((await start()).state()).toMatchObject({
    UserReducer: { postalCode: '35002' },
    AppReducer: { showInitialOnboarding: true },
  });
});

test('neither saves nor serializes a slice that is too large, but saves the others', async () => {
  const { store, save } = await start();
  const serialize = jest.fn();
  // The 2000 texts of 1000 characters each make two million characters. `JSON.stringify` would
  // call `toJSON` of the last element, so the mock reveals any attempt to serialize the list.
  const dataSearchHistory = [...Array.from({ length: 2000 }, () => 'milk'.repeat(250)), { toJSON: serialize }];
  store.dispatch(setProductListState({ prop: 'dataSearchHistory', value: dataSearchHistory as string[] }));
  store.dispatch(setPostalCode('35002'));
  await save();
  expect(serialize).not.toHaveBeenCalled();
  expect((await start()).state()).toMatchObject({
    UserReducer: { postalCode: '35002' },
    ProductsListReducer: { dataSearchHistory: [] },
  });
});

test('saves a change again with the next one if it could not be written', async () => {
  const { store, save } = await start();
  store.dispatch(setPostalCode('35002'));
  // After this failure, the persistor goes back to the last state it had saved. The postal code
  // then still counts as changed and is written together with the next change.
  jest.mocked(AsyncStorage.multiSet).mockRejectedValueOnce(new Error('Full'));
  await save();
  store.dispatch(setOnboarding(false));
  await save();
  expect((await start()).state()).toMatchObject({
    UserReducer: { postalCode: '35002' },
    AppReducer: { showInitialOnboarding: false },
  });
});

test('clears the data of a logged-out customer that could not be deleted', async () => {
  const { store, save } = await start();
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(getCustomerInfoSuccess({ id: 7, firstname: 'Ana' }));
  await save();
  // The token is deleted from the secure storage, but the emptied slices can't be written, so the
  // customer's data stay on the device. The next start finds a customer id without a token and
  // clears the personal data itself.
  jest.mocked(AsyncStorage.multiSet).mockRejectedValueOnce(new Error('Full'));
  store.dispatch(clearPersonalData());
  await save();
  expect((await start()).state()).toMatchObject({
    UserReducer: { accessToken: '' },
    AccessDataReducer: { id: '', name: '' },
  });
});

test('does not save the errors of a form', async () => {
  const { store, save } = await start();
  store.dispatch(postAddressFailed([{ key: 'name', value: 'Invalid name' }]));
  await save();
  expect((await start()).state().AddressReducer.error).toBeNull();
});

test('a logout also clears what another browser tab has saved', async () => {
  const before = await start();
  before.store.dispatch(setUserAccessToken('token'));
  await before.save();
  const [first, second] = [await start(), await start()];
  first.store.dispatch(setProductListState({ prop: 'dataSearchHistory', value: ['milk'] }));
  await first.save();
  // This store has never seen the search history that the first one saved, so it has no change
  // there to write. It overwrites 'milk' only because a changed token makes the persistor save all
  // slices.
  second.store.dispatch(setUserAccessToken(''));
  await second.save();
  expect((await start()).state().ProductsListReducer.dataSearchHistory).toEqual([]);
});

test('ignores secrets that the phone has kept from a deleted app', async () => {
  const before = await start();
  before.store.dispatch(setUserAccessToken('token'));
  await before.save();
  // Empties only the ordinary storage, so the token is still in the secure one.
  await AsyncStorage.clear();

  const { store, state, save } = await start();
  expect(state().UserReducer.accessToken).toBe('');
  store.dispatch(setOnboarding(false));
  await save();
  // Checked again after a save, because the storage then has a snapshot once more and the old
  // token must not return with it.
  expect((await start()).state().UserReducer.accessToken).toBe('');
});

test('deletes the access token first, so that an app that ends during the logout stays logged out', async () => {
  const { store, save } = await start();
  store.dispatch(setUserAccessToken('token'));
  await save();
  jest.useFakeTimers();
  const remove = jest.spyOn(SecureStore, 'deleteItemAsync');
  // Forgets the writes of the earlier save, which would otherwise count as the first write below.
  const write = jest.mocked(AsyncStorage.multiSet).mockClear();
  store.dispatch(setUserAccessToken(''));
  store.dispatch(setPostalCode('35002'));
  // A cleared secret shortens the delay from 500 ms to 0, so advancing by 0 ms is enough. The
  // postal code changes before that timer runs and is saved along with the logout.
  await jest.advanceTimersByTimeAsync(0);
  jest.useRealTimers();
  // Jest numbers the calls of all mocks in one sequence, so the lower number belongs to the
  // earlier call.
  const [[removed = 0], [written = 0]] = [remove.mock.invocationCallOrder, write.mock.invocationCallOrder];
  expect(removed).toBeLessThan(written);
  expect((await start()).state().UserReducer).toMatchObject({ accessToken: '', postalCode: '35002' });
});

test('after a crash, keeps the customer and the search history, but not the categories', async () => {
  const { store, clearFetchedData } = await start();
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setPostalCode('35002'));
  store.dispatch(setOnboarding(false));
  store.dispatch(setAppState({ prop: 'imagesBaseHost', value: 'https://img' }));
  store.dispatch(setProductListState({ prop: 'dataSearchHistory', value: ['milk'] }));
  store.dispatch(categoriesSuccess([{ category_id: '1', name: 'Milk' }]));
  await clearFetchedData();
  // What is kept is decided for each field, not for each slice: `AppReducer` keeps the onboarding
  // flag but loses `imagesBaseHost`.
  expect((await start()).state()).toMatchObject({
    UserReducer: { accessToken: 'token', postalCode: '35002' },
    AppReducer: { showInitialOnboarding: false, imagesBaseHost: '' },
    ProductsListReducer: { dataSearchHistory: ['milk'] },
    CategoriesReducer: { data: [] },
  });
});
