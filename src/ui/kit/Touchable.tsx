import { type Ref, useEffect, useRef } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
  type ViewInstance,
} from 'react-native';
import { announceToScreenReader } from '@/platform/announce';
import { useBusyFocus } from '@/platform/focus/useBusyFocus';
import { strings } from '@/ui/texts';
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

/** Screen readers say "Loading" if a pressed control is still busy after this time, in milliseconds. */
const BUSY_MESSAGE_DELAY = 1000;

/** Makes screen readers say that a pressed control is busy. Returns a function to call at each press. */
function useBusyMessage(isBusy: boolean) {
  const wasPressed = useRef(false);
  useEffect(() => {
    if (!isBusy || !wasPressed.current) return undefined;
    wasPressed.current = false;
    const timer = setTimeout(() => announceToScreenReader(strings('global.loading')), BUSY_MESSAGE_DELAY);
    return () => clearTimeout(timer);
  }, [isBusy]);
  return () => {
    wasPressed.current = true;
  };
}

/**
 * Pressable area that dims while pressed, and ignores accidental taps. With `aria-busy`, it ignores all taps, and keeps
 * the focus although it is disabled.
 */
export const Touchable = ({ onPress, ignoresEarlyTaps, style, ref, ...props }: TouchableProps) => {
  const key = pressKeys[props.accessibilityRole];
  const isBusy = props['aria-busy'] === true;
  const isActive = !props.disabled && !isBusy;
  const control = useBusyFocus(ref, { disabled: props.disabled ?? false, isBusy });
  const notePress = useBusyMessage(isBusy);
  const handlePress = usePress(onPress, { disabled: !isActive, ignoresEarlyTaps });
  const press = (event?: GestureResponderEvent) => {
    notePress();
    handlePress(event);
  };
  return (
    <Pressable
      {...props}
      {...control}
      {...(key && isActive ? getKeyboardPressProps(key, press) : undefined)}
      onPress={isActive ? press : undefined}
      style={({ pressed }) => [style, pressed && isActive && styles.pressed]}
    />
  );
};

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
