/** In a shop the satellites may be out of sight: nobody waits longer, in milliseconds. */
export const LIMIT = 10_000;
