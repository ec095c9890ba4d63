import { useWindowDimensions } from 'react-native';
import type { useFreeHeight as usePhoneFreeHeight } from './useFreeHeight';

/** Browsers make the window smaller while the keyboard is open. */
export const useFreeHeight: typeof usePhoneFreeHeight = () => useWindowDimensions().height;
