import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Image, Platform } from 'react-native';
import PhoneMap, { Marker } from 'react-native-maps';
import { useSceneShown } from '@/app/router/useSceneShown';
import { settings } from '@/platform/settings';
import { localAssets } from '@/ui/assets';
import { type MapProps, MapView } from '.';

jest.mock('@/app/router/useSceneShown', () => ({ useSceneShown: jest.fn(() => true) }));

const region = { latitude: 28, longitude: -15, latitudeDelta: 6, longitudeDelta: 6 };
const onPress = jest.fn();
const props: MapProps = {
  region,
  onMove: jest.fn(),
  markers: [{ id: '1', name: 'Triana', position: region, picture: localAssets.icMarker, onPress }],
  showsCustomer: false,
};

const PLACED = { inside: [localAssets.icMarker], image: localAssets.icMarker };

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

// Each draws a marker's picture only there.
test.each<[string, Phone, 'inside' | 'image']>([
  ['an iPhone', {}, 'inside'],
  ['an Android phone', { system: 'android', key: 'key' }, 'image'],
])('%s has the markers on its map', async (_, phone, place) => {
  await open(phone);
  act(() => screen.root.props.onMapReady());
  const marker = screen.UNSAFE_getByType(Marker);
  const inside = marker.findAllByType(Image).map(({ props: { source } }) => source);
  expect({ inside, image: marker.props.image }).toEqual({ inside: [], [place]: PLACED[place] });
  marker.props.onPress();
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('a map that was covered has its markers where they are by then', async () => {
  await open({ system: 'android', key: 'key' });
  act(() => screen.root.props.onMapReady());
  jest.spyOn(screen.UNSAFE_getByType(Marker).instance, 'animateMarkerToCoordinate').mockImplementation(() => {});
  const [marker] = props.markers;
  const moved = { ...region, latitude: 27 };
  screen.rerender(<MapView {...props} markers={marker ? [{ ...marker, position: moved }] : []} />);
  act(() => screen.root.props.onMapReady());
  expect(screen.UNSAFE_getByType(Marker).props.coordinate).toEqual(moved);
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

test('a map that was covered before it was ready is replaced', async () => {
  await open({ system: 'android', key: 'key' });
  const covered = screen.UNSAFE_getByType(PhoneMap).instance;
  jest.mocked(useSceneShown).mockReturnValue(false);
  screen.rerender(<MapView {...props} />);
  jest.mocked(useSceneShown).mockReturnValue(true);
  screen.rerender(<MapView {...props} />);
  expect(screen.UNSAFE_getByType(PhoneMap).instance).not.toBe(covered);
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

test('a marker glides to its next place and says its words anew, and the map flies after it', async () => {
  const truck = { id: '1', name: 'Truck', picture: localAssets.icMapTruck };
  const at = (latitude: number, text: string): MapProps => ({
    ...props,
    camera: { center: { ...region, latitude }, altitude: 0, zoom: 14 },
    markers: [{ ...truck, position: { latitude, longitude: -15 }, callout: { text, width: 100 } }],
  });
  await open();
  const map = screen.UNSAFE_getByType(PhoneMap);
  const fly = jest.spyOn(map.instance, 'animateCamera').mockImplementation(() => {});
  screen.rerender(<MapView {...at(28, '2 minutes')} />);
  expect(fly).not.toHaveBeenCalled();
  act(() => screen.root.props.onMapReady());
  // Those maps that know only the altitude would show the bare ground from 0.
  expect(fly.mock.calls.map(([camera]) => camera)).toEqual([{ center: { ...region, latitude: 28 }, zoom: 14 }]);

  const marker = screen.UNSAFE_getByType(Marker);
  const glide = jest.spyOn(marker.instance, 'animateMarkerToCoordinate').mockImplementation(() => {});
  const say = jest.spyOn(marker.instance, 'showCallout').mockImplementation(() => {});
  screen.rerender(<MapView {...at(28.1, '1 minute')} />);
  screen.rerender(<MapView {...at(28.1, '1 minute')} />);
  expect(glide.mock.calls).toEqual([[{ latitude: 28.1, longitude: -15 }, 1000]]);
  // Before the next frame, the phone would still show the old ones.
  expect(say).not.toHaveBeenCalled();
  await new Promise(requestAnimationFrame);
  expect(say).toHaveBeenCalledTimes(1);
  expect(marker.props.coordinate.latitude).toBe(28);
  screen.getByText('1 minute');
});
