/**
 * Guards what the screen shows, until what it returns is called: Android takes no screenshots of it, and an iPhone tells
 * of each one that was taken.
 */
export type GuardScreen = (onScreenshot: () => void) => () => void;
