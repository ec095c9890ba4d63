/*
 * Renders the hook with a test store and counts the calls of a mocked `getPosition`: with consent
 * given, `chooseNearestShop` calls it once per search. Store actions and simulated app states make
 * the hook's effect run again. No search here ever gets a position, so the current shop changes
 * only when a test sets it.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { Provider } from 'react-redux';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { getPosition } from '@/platform/location';
import { getShopSuccess } from '../shops/shop.state';
import { setCurrentShop } from '../shops/shopHome.state';
import { useChooseNearestShop } from './useChooseNearestShop';

jest.mock('@/platform/location', () => ({ getPosition: jest.fn() }));
// Replaces only `useIsFocused`, so that the hook can run outside a navigator; the rest of the
// library stays real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

beforeEach(() => void jest.mocked(getPosition).mockReset());
afterEach(() => jest.restoreAllMocks());

/**
 * The actions are dispatched before rendering, so the hook's first effect already sees their
 * result.
 */
function openHub(...actions: UnknownAction[]) {
  const { store } = createTestApp({});
  for (const action of actions) store.dispatch(action);
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  AppState.currentState = 'active';
  renderHook(useChooseNearestShop, { wrapper });
  return store;
}
const consent = () => setUserExtraInfoState({ prop: 'acceptLocation', value: true });
const shops = () => getShopSuccess([{ id: '1', name: 'Harbour' }]);

test('waits for the shops and the consent, which are still loading after a login', async () => {
  jest.mocked(getPosition).mockRejectedValue(new Error('No'));
  const store = openHub(shops());
  expect(getPosition).not.toHaveBeenCalled();
  await act(async () => void store.dispatch(consent()));
  expect(getPosition).toHaveBeenCalledTimes(1);
});

test('looks for the nearest shop again after the account has changed the shop, but asks for the permission only once', async () => {
  jest.mocked(getPosition).mockRejectedValue(new Error('No'));
  const store = openHub(consent(), shops());
  // A new shop id changes `shopKey`, which starts a second search. The first one has cleared
  // `mayAsk`, hence `asks: false`.
  await act(async () => void store.dispatch(setCurrentShop({ id: '2', name: 'Airport' })));
  expect(jest.mocked(getPosition).mock.calls).toEqual([[{ asks: true }], [{ asks: false }]]);
});

test('locates the customer again when the app returns from the background, but not after a refused permission dialog', async () => {
  const listeners: ((state: AppStateStatus) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener);
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>;
  });
  const show = (state: AppStateStatus) =>
    act(async () => {
      AppState.currentState = state;
      for (const listener of listeners) listener(state);
      await flushPromises();
    });
  const questions: ((reason: Error) => void)[] = [];
  // The promise stays pending until the test rejects it, like a permission dialog that is still
  // open.
  jest.mocked(getPosition).mockImplementation(() => new Promise((_, reject) => void questions.push(reject)));
  openHub(consent(), shops());

  // The order matters: the app goes to the background while the search is pending, so `mayAsk`
  // stays false. The refusal comes afterwards, and the return starts no search.
  await show('background');
  questions[0]?.(new Error('No'));
  await show('active');
  expect(getPosition).toHaveBeenCalledTimes(1);
  // Nothing is pending this time, so going away sets `mayAsk` again and the return starts the
  // second search.
  await show('background');
  await show('active');
  expect(getPosition).toHaveBeenCalledTimes(2);
});
