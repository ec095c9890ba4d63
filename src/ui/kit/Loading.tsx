import { ActivityIndicator, Modal, StyleSheet, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

type LoadingProps = {
  visible?: boolean;
  size?: 'small' | 'large' | number;
  color?: string;
  /** Stands in something that tells its own name and that it is busy. */
  isDecoration?: boolean;
  /** Covers the whole screen in place of the parent. */
  fullScreen?: boolean;
  /** Lets the screen show through the full-screen form. */
  transparent?: boolean;
};

const ignoreBack = () => {};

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
