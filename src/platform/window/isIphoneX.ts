import { Platform } from 'react-native';

const IPHONE_X_HEIGHT = 812;

/** Returns true for iPhones with the screen height of the iPhone X, but false for later, larger ones. */
export const isIphoneX = (width: number, height: number): boolean =>
  Platform.OS === 'ios' && (width === IPHONE_X_HEIGHT || height === IPHONE_X_HEIGHT);
