/*
 * Wraps an icon in a `Touchable` that is at least `TOUCH_SIZE` wide and high, with one of three
 * looks. The label is required because an icon alone gives screen readers no name.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { TOUCH_SIZE, Touchable } from './Touchable';

type IconButtonProps = {
  children: ReactNode;
  accessibilityLabel: string;
  onPress: () => void;
  /** Default: `text`, without background and border. */
  type?: 'fullfilled' | 'outlined' | 'text';
};

/** Button that shows an icon. */
export const IconButton = ({ children, accessibilityLabel, onPress, type = 'text' }: IconButtonProps) => (
  <Touchable
    accessibilityRole="button"
    aria-label={accessibilityLabel}
    onPress={onPress}
    style={[styles.button, typeStyles[type]]}
  >
    {children}
  </Touchable>
);

const styles = StyleSheet.create({
  button: {
    minWidth: TOUCH_SIZE,
    minHeight: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 10,
    borderRadius: 5,
  },
});

/**
 * Keys must match the values of `type`. These styles come after `button`, so `text` replaces its
 * padding of 10 with 0.
 */
const typeStyles = StyleSheet.create({
  fullfilled: { backgroundColor: Colors.primary },
  outlined: { borderWidth: 3, borderColor: Colors.primary },
  text: { padding: 0 },
});
