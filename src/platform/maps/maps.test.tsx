import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Platform } from 'react-native';
import PhoneMap, { Marker } from 'react-native-maps';
import { settings } from '@/platform/settings';
import { localAssets } from '@/ui/assets';
import { type MapProps, MapView } from '.';

const region = { latitude: 28, longitude: -15, latitudeDelta: 6, longitudeDelta: 6 };
const onPress = jest.fn();
const props: MapProps = {
  region,
  onMove: jest.fn(),
  markers: [{ id: '1', name: 'Triana', position: region, picture: localAssets.icMarker, onPress }],
  showsCustomer: false,
};

type Phone = { system?: 'ios' | 'android'; key?: string; isHeard?: boolean };

async function open({ system = 'ios', key = '', isHeard = false }: Phone = {}) {
  jest.replaceProperty(Platform, 'OS', system);
  jest.replaceProperty(settings, 'GOOGLE_MAPS_KEY', key);
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(isHeard);
  render(<MapView {...props} />);
  await act(async () => {});
}

afterEach(() => {
  jest.restoreAllMocks();
  jest.clearAllMocks();
});

test.each<[string, Phone]>([
  ['an iPhone', {}],
  ['an Android phone', { system: 'android', key: 'key' }],
])('%s has the markers on its map', async (_, phone) => {
  await open(phone);
  act(() => screen.root.props.onMapReady());
  screen.UNSAFE_getByType(Marker).props.onPress();
  expect(onPress).toHaveBeenCalledTimes(1);
});

test.each<[string, Phone]>([
  ['an Android phone without the key, where a map would end the app,', { system: 'android' }],
  ['a phone that reads aloud', { isHeard: true }],
])('%s has a list of the markers', async (_, phone) => {
  await open(phone);
  expect(screen.UNSAFE_queryByType(PhoneMap)).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Triana' }));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('the map goes where it is sent, and not back to where the customer has moved it', async () => {
  await open();
  const map = screen.UNSAFE_getByType(PhoneMap);
  const go = jest.spyOn(map.instance, 'animateToRegion').mockImplementation(() => {});
  const moved = { ...region, latitude: 27 };
  map.props.onRegionChangeComplete(moved);
  expect(props.onMove).toHaveBeenCalledWith(moved);
  screen.rerender(<MapView {...props} region={moved} />);
  expect(go).not.toHaveBeenCalled();
  screen.rerender(<MapView {...props} region={region} />);
  expect(go.mock.calls).toEqual([[region]]);
});
