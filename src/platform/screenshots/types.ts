/**
 * Protects the screen's content. Android then blocks screenshots, and iPhones call `onScreenshot` after each one.
 * Returns a function that ends the protection.
 */
export type ProtectFromScreenshots = (onScreenshot: () => void) => () => void;
