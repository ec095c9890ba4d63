export type Links = {
  /** The address that opened the app, if one did. */
  launchUrl: () => Promise<string | null>;
  /** Addresses opened while the app runs; returns how to stop listening. */
  onUrl: (listener: (url: string) => void) => () => void;
  /** Opens an address in the system's browser or the app that it belongs to. */
  open: (url: string) => Promise<void>;
};
