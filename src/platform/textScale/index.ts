import { useWindowDimensions } from 'react-native';

/** Returns the factor of the customer's text size. 1 is normal. On iPhones, the maximum is about 3.6. */
export const useTextScale = (): number => useWindowDimensions().fontScale;
