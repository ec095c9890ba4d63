/**
 * Keeps the place of a customer who uses the keyboard or a screen reader, for as long as the app runs: phones do it by
 * themselves. Returns how to stop.
 */
export type KeepFocus = () => () => void;

/** Marks what is shown as a whole, such as a scene: it keeps its own place. */
export const sceneMark = { dataSet: { scene: '' } };
