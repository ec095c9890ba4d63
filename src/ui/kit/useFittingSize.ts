import { useWindowDimensions } from 'react-native';

/**
 * Returns the size of a square that must be completely visible, such as a QR code. In landscape orientation, it can be
 * smaller than `size`. `usedHeight` is the height of the bars and buttons around it, in points.
 */
export function useFittingSize(size: number, usedHeight: number): number {
  const { width, height } = useWindowDimensions();
  return Math.min(size, width, height - usedHeight);
}
