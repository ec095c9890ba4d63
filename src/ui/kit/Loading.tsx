import { ActivityIndicator, Modal, StyleSheet, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

type LoadingProps = {
  visible?: boolean;
  size?: 'small' | 'large' | number;
  color?: string;
  /** Hides the spinner from screen readers. Default: false. */
  isDecoration?: boolean;
  /** Covers the screen instead of the parent. Default: false. */
  fullScreen?: boolean;
  /** Keeps the screen visible behind a full-screen spinner. Default: false. */
  transparent?: boolean;
};

const ignoreBack = () => {};

/** Spinner in the middle of its parent. Takes up no space there. */
export function Loading({
  visible = true,
  size = 'large',
  color = Colors.primary,
  isDecoration = false,
  fullScreen = false,
  transparent = false,
}: LoadingProps) {
  if (!visible) return null;
  const spinner = (
    <View aria-hidden={isDecoration} style={[StyleSheet.absoluteFill, styles.centered]}>
      <ActivityIndicator accessibilityLabel={strings('global.loading')} color={color} size={size} />
    </View>
  );
  if (!fullScreen) return spinner;
  return (
    <Modal animationType="none" onRequestClose={ignoreBack} transparent={transparent} visible>
      {spinner}
    </Modal>
  );
}

const styles = StyleSheet.create({ centered: { alignItems: 'center', justifyContent: 'center' } });
