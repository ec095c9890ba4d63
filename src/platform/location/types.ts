/** In decimal degrees. */
export type Position = { latitude: number; longitude: number };

/** Tells where the phone is, or was a minute ago at most. It fails when the customer doesn't allow it, and when it can't tell. */
export type ReadPosition = () => Promise<Position>;
