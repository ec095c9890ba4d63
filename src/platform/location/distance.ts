const RADIUS = 6371;

const inRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** Returns the distance between two positions in a straight line, in kilometers. */
export function getDistanceFromLatLonInKm(lat1: number, lon1: number, lat2: number, lon2: number): number {
  const [north, east] = [inRadians(lat2 - lat1), inRadians(lon2 - lon1)];
  const chord =
    Math.sin(north / 2) ** 2 + Math.cos(inRadians(lat1)) * Math.cos(inRadians(lat2)) * Math.sin(east / 2) ** 2;
  return 2 * RADIUS * Math.asin(Math.sqrt(chord));
}
