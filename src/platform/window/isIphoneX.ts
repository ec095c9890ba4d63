import { Platform } from 'react-native';

const NOTCHED_SCREEN = 812;

/** Returns true for iPhones with the screen height of the iPhone X, but false for later, larger ones. */
export const isIphoneX = (width: number, height: number): boolean =>
  Platform.OS === 'ios' && (width === NOTCHED_SCREEN || height === NOTCHED_SCREEN);
