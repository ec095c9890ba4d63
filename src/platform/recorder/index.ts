/** The session recorder, which shows the team how the app is used. */
export type Recorder = {
  start: (options: { key: string; schematic: boolean; tagScreens: boolean; improvedCapture: boolean }) => void;
  tagScreen: (name: string) => void;
  /** Whose session it is. */
  setIdentity: (identity: string) => void;
  setUserProperty: (name: string, value: string) => void;
};

export const recorderLog: (readonly [operation: keyof Recorder, ...details: unknown[]])[] = [];
let running = false;
const note = (...entry: (typeof recorderLog)[number]) => {
  if (!running) return;
  recorderLog.push(entry);
  if (recorderLog.length > 500) recorderLog.shift();
};

/** A build without a key records nothing. */
export const recorder: Recorder = {
  start: ({ key, ...options }) => {
    running = key !== '';
    note('start', options);
  },
  tagScreen: (name) => note('tagScreen', name),
  setIdentity: (identity) => note('setIdentity', identity),
  setUserProperty: (name, value) => note('setUserProperty', name, value),
};
