import { useWindowDimensions } from 'react-native';
import type { useHeightAboveKeyboard as usePhoneHeight } from './useHeightAboveKeyboard';

/** In browsers, the height of the window already excludes the keyboard. */
export const useHeightAboveKeyboard: typeof usePhoneHeight = () => useWindowDimensions().height;
