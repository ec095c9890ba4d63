/**
 * Gets one of the app's own sounds ready and returns how to play it. It is heard on a muted phone, too, and the
 * customer's music goes on.
 */
export type PrepareSound = (file: number) => () => void;
