import { useWindowDimensions } from 'react-native';
import type { useHeightAboveKeyboard as usePhoneFreeHeight } from './useHeightAboveKeyboard';

/** In browsers, the height of the window already excludes the keyboard. */
export const useHeightAboveKeyboard: typeof usePhoneFreeHeight = () => useWindowDimensions().height;
