import { act, fireEvent, screen } from '@testing-library/react-native';
import { Keyboard } from 'react-native';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { getPosition } from '@/platform/location';
import type { MapProps } from '@/platform/maps';
import { ShopMapScreen } from './ShopMapScreen';

// The rest of the library stays real; useIsFocused is fixed to true, so that code asking for it
// treats the screen as open.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

jest.mock('@/platform/location', () => ({ getPosition: jest.fn() }));
// A plain string renders as an element of that name, which lets map() find it and read its props.
jest.mock('@/platform/maps', () => ({ MapView: 'MapView' }));

const place = { latitude: '28', longitude: '-15' };
const shops = [
  { id: '1', name: 'Triana', w540_enabled: true, ...place },
  { id: '2', name: 'Without services', ...place },
];

async function open(responses: FakeResponses) {
  const app = createTestApp(responses, 'shopMap');
  app.store.dispatch(setUserExtraInfoState({ prop: 'acceptLocation', value: true }));
  renderWithStore(app.store, <ShopMapScreen />);
  await act(flushPromises);
  return app;
}

const map = () => screen.UNSAFE_getByType('MapView' as never).props as MapProps;
const markers = () => map().markers.map(({ name }) => name);
/**
 * Presses and then waits for pending promises. A test that has to act before they finish uses
 * fireEvent directly.
 */
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await act(flushPromises);
};

beforeEach(() => jest.mocked(getPosition).mockReset().mockRejectedValue(new Error('No position')));
afterEach(() => jest.restoreAllMocks());

test('fetches missing shops before searching', async () => {
  const responses: Record<string, [number, object]> = {};
  const { opened } = await open(responses);
  screen.getByRole('button', { name: 'Retry' });
  // The first tap on Search now loads the shops and opens no scene; the second one opens the list.
  // Without services gets no marker because it lacks w540_enabled.
  responses['GET shops'] = [200, { shops }];
  await press('Search');
  expect([markers(), opened]).toEqual([['Triana'], []]);
  await press('Search');
  expect(opened.map(([scene]) => scene)).toEqual(['shopMapDetail']);
});

test('shows a location error only after a tap on the location button, and only while the map is open', async () => {
  const { dialogs } = await open({ 'GET shops': [200, { shops }] });
  // The position can't be found at this point either, but without a tap that must stay silent.
  expect(dialogs()).toEqual([]);
  await press('Near you');
  expect(dialogs()).toHaveLength(1);
  // Not press, which would let the location fail before the screen is unmounted.
  fireEvent.press(screen.getByRole('button', { name: 'Near you' }));
  screen.unmount();
  await act(flushPromises);
  expect(dialogs()).toHaveLength(1);
});

test('closes the keyboard when a marker is tapped', async () => {
  await open({ 'GET shops': [200, { shops }] });
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  // There is no drawn marker to press, so its handler is called directly, within act because it
  // updates the screen.
  act(() => map().markers[0]?.onPress?.());
  screen.getByRole('button', { name: 'Select a shop' });
  expect(dismiss).toHaveBeenCalledTimes(1);
});
