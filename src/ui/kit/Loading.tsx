import { ActivityIndicator, Modal, StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';

type LoadingProps = {
  visible?: boolean;
  size?: 'small' | 'large' | number;
  color?: string;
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
  fullScreen = false,
  transparent = false,
}: LoadingProps) {
  if (!visible) return null;
  const spinner = (
    <View style={[StyleSheet.absoluteFill, styles.centered]}>
      <ActivityIndicator color={color} size={size} />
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
