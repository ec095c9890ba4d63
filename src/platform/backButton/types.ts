/**
 * Listens to the back button of Android or the browser. The handler returns true if it has used the press. Returns a
 * function that stops listening.
 */
export type OnHardwareBack = (handler: () => boolean) => () => void;
