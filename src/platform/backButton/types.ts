/** Listens to Android's back button. The handler returns true if it has used the press. Returns a function to stop. */
export type OnHardwareBack = (handler: () => boolean) => () => void;
