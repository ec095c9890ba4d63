import { useWindowDimensions } from 'react-native';
import type { useHeightAboveKeyboard as usePhoneFreeHeight } from './useHeightAboveKeyboard';

/** Browsers make the window smaller while the keyboard is open. */
export const useHeightAboveKeyboard: typeof usePhoneFreeHeight = () => useWindowDimensions().height;
