import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Returns a style that keeps content clear of the notch, which is at the side in landscape orientation. */
export function useSidePadding(): { paddingLeft: number; paddingRight: number } {
  const { left, right } = useSafeAreaInsets();
  return { paddingLeft: left, paddingRight: right };
}
