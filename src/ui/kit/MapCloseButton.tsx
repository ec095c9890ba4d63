/*
 * Adapts `FloatingCloseButton` for maps: a white icon on a round, colored background, placed below
 * the top safe-area inset.
 */
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { FloatingCloseButton } from './FloatingCloseButton';

/** Close button for maps. Its colored background makes it stand out. */
export function MapCloseButton({ onPress }: { onPress: () => void }) {
  // Replaces the button's default `top: 0`. The margin is added to it, so the button also keeps a
  // distance from the inset.
  const { top } = useSafeAreaInsets();
  return <FloatingCloseButton containerStyle={[styles.close, { top }]} imageStyle={styles.icon} onPress={onPress} />;
}

const styles = StyleSheet.create({
  close: { margin: Style.PADDING_LESS5, padding: 12, borderRadius: 100, backgroundColor: Colors.primary },
  icon: { tintColor: Colors.white },
});
