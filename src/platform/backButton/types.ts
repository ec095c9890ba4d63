/** Listens to the phone's back button; the handler tells whether it used the press. Returns how to stop. */
export type OnHardwareBack = (handler: () => boolean) => () => void;
