/**
 * Loads one of the app's sounds. Returns a function that plays it, also on muted phones, without stopping the
 * customer's music.
 */
export type LoadSound = (file: number) => () => void;
