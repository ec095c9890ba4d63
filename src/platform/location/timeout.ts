/** Timeout for finding the position, in milliseconds. There may be no GPS signal in a shop. */
export const POSITION_TIMEOUT = 10_000;
