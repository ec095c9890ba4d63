import { roads } from './geography';

export type Place = { latitude: number; longitude: number };

/** Route of a truck, as points at equal distances. */
export type Way = readonly Place[];

const STEP = 0.05;
const LENGTH = 3;

/** In kilometres. The factors are the length of a degree at the latitude of these islands. */
const distance = (from: Place, to: Place) =>
  Math.hypot((to.latitude - from.latitude) * 111, (to.longitude - from.longitude) * 98);

const between = (from: Place, to: Place, share: number): Place => ({
  latitude: from.latitude + (to.latitude - from.latitude) * share,
  longitude: from.longitude + (to.longitude - from.longitude) * share,
});

const inSteps = (places: readonly Place[]): Way =>
  places.flatMap((place, index) => {
    const next = places[index + 1];
    if (!next) return [place];
    const steps = Math.ceil(distance(place, next) / STEP);
    return Array.from({ length: steps }, (_, step) => between(place, next, step / steps));
  });

const ways = roads.map((road) => inSteps(road.map(([latitude = 0, longitude = 0]) => ({ latitude, longitude }))));

/** Route along the nearest road, from some kilometres away to a door near the place. */
export function wayTo(place: Place): Way {
  const closest = ways
    .flatMap((way) => way.map((step, index) => ({ way, index, far: distance(step, place) })))
    .reduce((one, other) => (other.far < one.far ? other : one));
  const steps = LENGTH / STEP;
  const { way, index } = closest;
  const road = index >= steps ? way.slice(index - steps, index + 1) : way.slice(index, index + steps + 1).toReversed();
  const corner = road.at(-1) ?? place;
  return [...road, ...inSteps([corner, { latitude: corner.latitude, longitude: corner.longitude + 0.0015 }]).slice(1)];
}

/** Position of a truck. `share` is the completed part of the route, from 0 to 1. */
export function placeOn(way: Way, share: number): Place {
  const steps = share * (way.length - 1);
  const [from, to] = [way[Math.floor(steps)], way[Math.ceil(steps)]];
  if (!from || !to) throw new Error('The truck has left its way');
  return between(from, to, steps % 1);
}
