/**
 * Blocks screenshots on Android. On iPhones, calls `onScreenshot` after each one instead. Returns a function that ends
 * this.
 */
export type ProtectFromScreenshots = (onScreenshot: () => void) => () => void;
