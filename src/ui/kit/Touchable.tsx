import type { Ref } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
  type ViewInstance,
} from 'react-native';
import { keyboardPressProps } from './keyboardProps';
import { usePress } from './usePress';

/** The smallest side of an area that a finger hits safely. */
export const TOUCH_SIZE = 44;

/** What else than a click presses them in a browser. */
const keys = { button: undefined, tab: undefined, link: 'Enter', checkbox: ' ', radio: ' ', switch: ' ' } as const;

type TouchableProps = Omit<PressableProps, 'accessibilityRole' | 'onPress' | 'style'> & {
  accessibilityRole: keyof typeof keys;
  onPress?: () => void;
  /** See `usePress`. */
  ignoresEarlyTaps?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<ViewInstance>;
};

/** An area that dims while it is pressed. */
export const Touchable = ({ onPress, ignoresEarlyTaps, style, ...props }: TouchableProps) => {
  const key = keys[props.accessibilityRole];
  const press = usePress(onPress, { disabled: props.disabled, ignoresEarlyTaps });
  return (
    <Pressable
      {...props}
      {...(key && !props.disabled ? keyboardPressProps(key, press) : undefined)}
      onPress={press}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  );
};

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
