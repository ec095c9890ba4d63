import type { Ref } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
  type ViewInstance,
} from 'react-native';
import { pressByKey } from './pressByKey';
import { usePress } from './usePress';

/** The smallest side of an area that a finger hits safely. */
export const TOUCH_SIZE = 44;

type TouchableProps = Omit<PressableProps, 'accessibilityRole' | 'onPress' | 'style'> & {
  accessibilityRole: 'button' | 'checkbox' | 'link' | 'radio' | 'switch';
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<ViewInstance>;
};

const keys = { button: undefined, link: 'Enter', checkbox: ' ', radio: ' ', switch: ' ' } as const;

/** An area that dims while it is pressed. */
export const Touchable = ({ onPress, style, ...props }: TouchableProps) => {
  const key = keys[props.accessibilityRole];
  const press = usePress(onPress);
  return (
    <Pressable
      {...props}
      {...(key && !props.disabled ? pressByKey(key, press) : undefined)}
      onPress={press}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  );
};

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
