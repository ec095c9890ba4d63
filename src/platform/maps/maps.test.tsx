import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Image, Platform } from 'react-native';
import PhoneMap, { Marker } from 'react-native-maps';
import { settings } from '@/platform/settings';
import { localAssets } from '@/ui/assets';
import { type MapProps, MapView } from '.';
import { useIsSceneOnTop } from '@/ui/kit/useIsSceneOnTop';

jest.mock('@/ui/kit/useIsSceneOnTop', () => ({ useIsSceneOnTop: jest.fn(() => true) }));

const region = { latitude: 28, longitude: -15, latitudeDelta: 6, longitudeDelta: 6 };
const onPress = jest.fn();
const props: MapProps = {
  region,
  onMove: jest.fn(),
  markers: [{ id: '1', name: 'Triana', position: region, image: localAssets.icMarker, onPress }],
  showsCustomer: false,
};

const IMAGES = { inside: [localAssets.icMarker], image: localAssets.icMarker };

type PhoneOptions = { os?: 'ios' | 'android'; key?: string; hasScreenReader?: boolean };

async function open({ os = 'ios', key = '', hasScreenReader = false }: PhoneOptions = {}) {
  jest.replaceProperty(Platform, 'OS', os);
  jest.replaceProperty(settings, 'GOOGLE_MAPS_KEY', key);
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(hasScreenReader);
  render(<MapView {...props} />);
  await act(async () => {});
}

afterEach(() => {
  jest.restoreAllMocks();
  jest.clearAllMocks();
});

// A marker's image must be its child on iPhones, and its `image` property on Android.
test.each<[string, PhoneOptions, 'inside' | 'image']>([
  ['an iPhone', {}, 'inside'],
  ['an Android phone', { os: 'android', key: 'key' }, 'image'],
])('%s shows the markers on its map', async (_, phone, property) => {
  await open(phone);
  act(() => void screen.root.props.onMapReady());
  const marker = screen.UNSAFE_getByType(Marker);
  const inside = marker.findAllByType(Image).map(({ props: { source } }) => source);
  expect({ inside, image: marker.props.image }).toEqual({ inside: [], [property]: IMAGES[property] });
  marker.props.onPress();
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('shows markers at their current positions after the map was covered', async () => {
  await open({ os: 'android', key: 'key' });
  act(() => void screen.root.props.onMapReady());
  jest.spyOn(screen.UNSAFE_getByType(Marker).instance, 'animateMarkerToCoordinate').mockImplementation(() => {});
  const [marker] = props.markers;
  const moved = { ...region, latitude: 27 };
  screen.rerender(<MapView {...props} markers={marker ? [{ ...marker, position: moved }] : []} />);
  act(() => void screen.root.props.onMapReady());
  expect(screen.UNSAFE_getByType(Marker).props.coordinate).toEqual(moved);
});

test.each<[string, PhoneOptions]>([
  ['an Android phone without a key for maps', { os: 'android' }],
  ['a phone with a screen reader', { hasScreenReader: true }],
])('%s shows a list of the markers', async (_, phone) => {
  await open(phone);
  expect(screen.UNSAFE_queryByType(PhoneMap)).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Triana' }));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('replaces a map that was covered before it was ready', async () => {
  await open({ os: 'android', key: 'key' });
  const covered = screen.UNSAFE_getByType(PhoneMap).instance;
  jest.mocked(useIsSceneOnTop).mockReturnValue(false);
  screen.rerender(<MapView {...props} />);
  jest.mocked(useIsSceneOnTop).mockReturnValue(true);
  screen.rerender(<MapView {...props} />);
  expect(screen.UNSAFE_getByType(PhoneMap).instance).not.toBe(covered);
});

test('moves to a new region, but not to one that the customer has just moved to', async () => {
  await open();
  const map = screen.UNSAFE_getByType(PhoneMap);
  const animateToRegion = jest.spyOn(map.instance, 'animateToRegion').mockImplementation(() => {});
  const moved = { ...region, latitude: 27 };
  map.props.onRegionChangeComplete(moved);
  expect(props.onMove).toHaveBeenCalledWith(moved);
  screen.rerender(<MapView {...props} region={moved} />);
  expect(animateToRegion).not.toHaveBeenCalled();
  screen.rerender(<MapView {...props} region={region} />);
  expect(animateToRegion.mock.calls).toEqual([[region]]);
});

test('animates a marker to its next position, updates its callout and moves the camera', async () => {
  const truck = { id: '1', name: 'Truck', image: localAssets.icMapTruck };
  const at = (latitude: number, text: string): MapProps => ({
    ...props,
    camera: { center: { ...region, latitude }, altitude: 0, zoom: 14 },
    markers: [{ ...truck, position: { latitude, longitude: -15 }, callout: { text, width: 100 } }],
  });
  await open();
  const map = screen.UNSAFE_getByType(PhoneMap);
  const animateCamera = jest.spyOn(map.instance, 'animateCamera').mockImplementation(() => {});
  screen.rerender(<MapView {...at(28, '2 minutes')} />);
  expect(animateCamera).not.toHaveBeenCalled();
  act(() => void screen.root.props.onMapReady());
  // An altitude of 0 would show only the ground on maps that don't support a zoom.
  expect(animateCamera.mock.calls.map(([camera]) => camera)).toEqual([
    { center: { ...region, latitude: 28 }, zoom: 14 },
  ]);

  const marker = screen.UNSAFE_getByType(Marker);
  const animate = jest.spyOn(marker.instance, 'animateMarkerToCoordinate').mockImplementation(() => {});
  const showCallout = jest.spyOn(marker.instance, 'showCallout').mockImplementation(() => {});
  screen.rerender(<MapView {...at(28.1, '1 minute')} />);
  screen.rerender(<MapView {...at(28.1, '1 minute')} />);
  expect(animate.mock.calls).toEqual([[{ latitude: 28.1, longitude: -15 }, 1000]]);
  // The phone would still show the old text before the next frame.
  expect(showCallout).not.toHaveBeenCalled();
  await new Promise(requestAnimationFrame);
  expect(showCallout).toHaveBeenCalledTimes(1);
  expect(marker.props.coordinate.latitude).toBe(28);
  screen.getByText('1 minute');
});
