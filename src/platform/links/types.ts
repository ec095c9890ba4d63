export type Links = {
  /** The link that opened the app. `null` without one, or after a restart from within the app. */
  launchUrl: () => Promise<string | null>;
  /** Addresses opened while the app runs; returns how to stop listening. */
  onUrl: (listener: (url: string) => void) => () => void;
  /** Opens an address in the system's browser or the app that it belongs to. */
  open: (url: string) => Promise<void>;
};
