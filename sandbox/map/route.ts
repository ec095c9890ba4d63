import { roads } from './geography';

export type Place = { latitude: number; longitude: number };

/** Route of a truck, as points at most 50 m apart. */
export type Route = readonly Place[];

const STEP_KILOMETRES = 0.05;
const ROUTE_KILOMETRES = 3;

/** Returns the distance in kilometres. The factors are the kilometres per degree near these islands. */
const getDistance = (from: Place, to: Place) =>
  Math.hypot((to.latitude - from.latitude) * 111, (to.longitude - from.longitude) * 98);

const interpolate = (from: Place, to: Place, share: number): Place => ({
  latitude: from.latitude + (to.latitude - from.latitude) * share,
  longitude: from.longitude + (to.longitude - from.longitude) * share,
});

const splitIntoSteps = (places: readonly Place[]): Route =>
  places.flatMap((place, index) => {
    const next = places[index + 1];
    if (!next) return [place];
    const steps = Math.ceil(getDistance(place, next) / STEP_KILOMETRES);
    return Array.from({ length: steps }, (_, step) => interpolate(place, next, step / steps));
  });

const pointsByRoad = roads.map((road) =>
  splitIntoSteps(road.map(([latitude = 0, longitude = 0]) => ({ latitude, longitude }))),
);

/** Route of some kilometres along the road nearest to the place. It ends at a door beside that road. */
export function createRoute(place: Place): Route {
  const closest = pointsByRoad
    .flatMap((route) => route.map((step, index) => ({ route, index, kilometres: getDistance(step, place) })))
    .reduce((one, other) => (other.kilometres < one.kilometres ? other : one));
  const steps = ROUTE_KILOMETRES / STEP_KILOMETRES;
  const { route, index } = closest;
  const road =
    index >= steps ? route.slice(index - steps, index + 1) : route.slice(index, index + steps + 1).toReversed();
  const corner = road.at(-1) ?? place;
  return [
    ...road,
    ...splitIntoSteps([corner, { latitude: corner.latitude, longitude: corner.longitude + 0.0015 }]).slice(1),
  ];
}

/** Position of a truck. `share` is the completed part of the route, from 0 to 1. */
export function getPositionOnRoute(route: Route, share: number): Place {
  const steps = share * (route.length - 1);
  const [from, to] = [route[Math.floor(steps)], route[Math.ceil(steps)]];
  if (!from || !to) throw new Error('The position is outside of the route');
  return interpolate(from, to, steps % 1);
}
