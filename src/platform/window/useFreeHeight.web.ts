import { useWindowDimensions } from 'react-native';
import type { useFreeHeight as usePhoneFreeHeight } from './useFreeHeight';

/** A browser makes the window smaller while its keyboard is open. */
export const useFreeHeight: typeof usePhoneFreeHeight = () => useWindowDimensions().height;
