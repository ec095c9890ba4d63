import { useWindowDimensions } from 'react-native';

/** Returns the factor of the customer's text size: 1 is normal, the maximum is about 3. */
export const useTextScale = (): number => useWindowDimensions().fontScale;
