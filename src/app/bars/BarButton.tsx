import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { usePress } from '@/ui/kit/usePress';

type BarButtonProps = {
  /** Name for screen readers. */
  label: string;
  onPress: () => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** Button of a navigation bar, as high as the bar. */
export function BarButton({ label, onPress, children, style }: BarButtonProps) {
  return (
    <Pressable
      aria-label={label}
      accessibilityRole="button"
      onPress={usePress(onPress)}
      style={({ pressed }) => [styles.button, style, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
});
