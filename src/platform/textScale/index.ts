import { useWindowDimensions } from 'react-native';

/** How much larger than usual the customer has set all letters: 1, up to about 3. */
export const useTextScale = (): number => useWindowDimensions().fontScale;
