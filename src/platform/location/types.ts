/** Latitude and longitude in decimal degrees. */
export type Position = { latitude: number; longitude: number };

/**
 * Returns the phone's position, at most one minute old. Asks for permission if it is missing, unless `asks` is false.
 * Rejects without permission, and if the position can't be found.
 */
export type GetPosition = (options?: { asks?: boolean }) => Promise<Position>;
