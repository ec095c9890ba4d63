import type { Ref } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
  type ViewInstance,
} from 'react-native';
import { getKeyboardPressProps } from './keyboardProps';
import { usePress } from './usePress';

/** Minimum width and height of a touch target, in points. */
export const TOUCH_SIZE = 44;

/** Keys that `Pressable` ignores in browsers, by role. `Touchable` handles them itself. */
const pressKeys = { button: undefined, tab: ' ', link: 'Enter', checkbox: ' ', radio: ' ', switch: ' ' } as const;

type TouchableProps = Omit<PressableProps, 'accessibilityRole' | 'onPress' | 'style'> & {
  accessibilityRole: keyof typeof pressKeys;
  onPress?: () => void;
  /**
   * `false` makes the button react at once, although it has just appeared. For a button that replaces another one and
   * continues its action, such as "+" after "Add". Default: true.
   */
  ignoresEarlyTaps?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<ViewInstance>;
};

/** Pressable area that dims while pressed, and ignores accidental taps. */
export const Touchable = ({ onPress, ignoresEarlyTaps, style, ...props }: TouchableProps) => {
  const key = pressKeys[props.accessibilityRole];
  const press = usePress(onPress, { disabled: props.disabled, ignoresEarlyTaps });
  return (
    <Pressable
      {...props}
      {...(key && !props.disabled ? getKeyboardPressProps(key, press) : undefined)}
      onPress={press}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  );
};

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
