import { analytics } from '../analytics';

/**
 * Reports how the app is used: screens, the customer's identity and the cart's value. Recording the screen itself needs
 * a native plugin, see docs/releasing.md. Only that plugin would use the options of `start` other than the key.
 */
export type Recorder = {
  start: (options: { key: string; schematic: boolean; tagScreens: boolean; improvedCapture: boolean }) => void;
  tagScreen: (name: string) => void;
  setIdentity: (identity: string) => void;
  setUserProperty: (name: string, value: string) => void;
};

let isRunning = false;

export const usageRecorder: Recorder = {
  start: ({ key }) => {
    isRunning = key !== '';
  },
  tagScreen: (name) => {
    if (isRunning) analytics.tagScreen(name);
  },
  setIdentity: (identity) => {
    if (isRunning) analytics.setIdentity(identity);
  },
  setUserProperty: (name, value) => {
    if (isRunning) analytics.setUserProperty(name, value);
  },
};
