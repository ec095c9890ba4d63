import { Platform } from 'react-native';

const NOTCHED_SCREEN = 812;

export const isIphoneX = (width: number, height: number): boolean =>
  Platform.OS === 'ios' && (width === NOTCHED_SCREEN || height === NOTCHED_SCREEN);
