import { act, fireEvent, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { createTestApp } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { tapEvent } from '@/ui/kit/tapEvent.fake';
import type { ConsentModeParams } from '../scenes';
import { ConsentModeLightBox } from './ConsentModeLightBox';

const rgpdInfo = {
  modal_text: 'Read the #@policy@#.',
  advertising_title: 'Advertising',
  advertising_text: 'Offers. #@More@#',
  advertising_url: 'cookies',
};
const accepted = jest.fn();
const confirmed = jest.fn();

function open(params: ConsentModeParams = {}) {
  const app = createTestApp({});
  app.store.dispatch(setAppState({ prop: 'rgpdInfo', value: rgpdInfo }));
  renderWithStore(app.store, <ConsentModeLightBox callbackCancel={confirmed} callbackSuccess={accepted} {...params} />);
  return app;
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }), tapEvent);
const getAdvertising = () => screen.getByRole('switch', { name: 'Advertising' });
const waitForTaps = () => act(() => jest.advanceTimersByTime(1000));

beforeEach(() => {
  // Use the browser's animations: in tests, those of the phone end after 16 ms.
  jest.replaceProperty(Platform, 'OS', 'web');
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.restoreAllMocks());

test('ignores a tap right after the light box has opened', () => {
  const { store } = open();
  press('Accept');
  waitForTaps();
  expect(store.getState().ConsentModeReducer.userShownModal).toBe(false);
  press('Accept');
  expect(store.getState().ConsentModeReducer.userShownModal).toBe(true);
});

test.each([
  ['Save settings', true],
  ['Rejection', false],
])('stores a switched consent only once the customer has answered: "%s"', (button, isGiven) => {
  const { store } = open();
  waitForTaps();
  press('Set up');
  waitForTaps();
  fireEvent(getAdvertising(), 'valueChange', true);
  expect(getAdvertising().props.value).toBe(true);
  expect(store.getState().ConsentModeReducer).toMatchObject({ acceptAdvertising: false, userShownModal: false });
  if (!isGiven) press('Close');
  waitForTaps();
  press(button);
  act(() => jest.advanceTimersByTime(400));
  expect(store.getState().ConsentModeReducer).toMatchObject({ acceptAdvertising: isGiven, userShownModal: true });
  expect([accepted.mock.calls.length, confirmed.mock.calls.length]).toEqual([0, 1]);
});

test('opened with the settings, has no button back to the question, but opens the question after a linked page', () => {
  const { store, opened } = open({ openOptions: true, hiddenClose: true });
  waitForTaps();
  expect(screen.queryByRole('button', { name: 'Close' })).toBeNull();
  fireEvent(getAdvertising(), 'valueChange', true);
  press('Advertising');
  fireEvent.press(screen.getByText('More'));
  expect(store.getState().CmsReducer.cmsSelect).toBe('cookies');
  const [, page] = opened[0] ?? [];
  (page as { onGone: () => void }).onGone();
  expect(opened[1]).toEqual(['LightBoxConsentMode', expect.not.objectContaining({ openOptions: true })]);
  expect(opened[1]?.[1]).toMatchObject({ choices: { acceptAdvertising: true } });
});
