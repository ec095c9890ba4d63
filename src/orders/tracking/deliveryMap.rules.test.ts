import { getMapCamera, getInitialRegion } from './deliveryMap.rules';

const config = {
  auto_zoom: true,
  altitudes: [1, 2, 3, 4, 5, 6, 7, 8],
  zooms: [0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8],
};

/** Returns a truck, and a destination that is this many degrees further north and east. */
const tracking = (north: number, east: number) => ({
  delivery_truck_lat: 28,
  delivery_truck_lon: -15,
  delivery_dest_lat: 28 + north,
  delivery_dest_lon: -15 + east,
});

/** Converts metres to degrees of latitude, doubled: the map's centre is halfway between truck and destination. */
const toDoubledDegrees = (distance: number) => (2 * distance) / 111_195;

test.each([
  [49.5, 19.2],
  [50.5, 18.5],
  [3999, 12.8],
  [15_999, 10.8],
  [16_001, 8],
])('if the truck is %d m from the centre, the zoom is %d', (distance, zoom) => {
  const camera = getMapCamera(tracking(toDoubledDegrees(distance), 0), config);
  expect(camera?.zoom).toBe(zoom);
  // If the destination is exactly north, the configured altitudes and zooms aren't used.
  expect(camera?.altitude).toBeCloseTo(distance, 0);
});

test.each([
  ['north-east', 2 ** -6, 2 ** -6, 1],
  ['east', 0, 2 ** -6, 2],
  ['south', -(2 ** -6), 0, 4],
  ['west', 0, -(2 ** -6), 6],
  ['north-west', 2 ** -6, -(2 ** -7), 8],
])('adds the configured zoom of the direction %s', (_, north, east, eighth) => {
  const plain = getMapCamera(tracking(north, east), { auto_zoom: true });
  const camera = getMapCamera(tracking(north, east), config);
  expect(camera?.zoom).toBeCloseTo((plain?.zoom ?? 0) + eighth / 10);
  expect(camera?.center).toEqual({ latitude: 28 + north / 2, longitude: -15 + east / 2 });
});

test('zooms automatically only if configured, and if both positions are known', () => {
  expect(getMapCamera(tracking(0.01, 0), { ...config, auto_zoom: false })).toBeUndefined();
  expect(getMapCamera({ ...tracking(0.01, 0), delivery_truck_lat: 0 }, config)).toBeUndefined();
  expect(getInitialRegion({})).toMatchObject({ latitude: 27.8345204, latitudeDelta: 5 });
  expect(getInitialRegion(tracking(1, 1))).toMatchObject({ latitude: 28, longitude: -15, latitudeDelta: 0.1 });
});
