export type Links = {
  /** The link that opened the app. `null` without one, or after a restart from within the app. */
  launchUrl: () => Promise<string | null>;
  /** Listens to links that are opened while the app runs. Returns a function that stops it. */
  onUrl: (listener: (url: string) => void) => () => void;
  /**
   * Opens a URL in the browser, or in the app for its scheme. Rejects if no app can open it, as far as the platform
   * reports that.
   */
  open: (url: string) => Promise<void>;
  /** Opens the app's page in the phone's settings. Does nothing in the browser. */
  openSettings: () => void;
};
