/*
 * Makes a piece of text pressable by touch and with the Enter key, both through the handler from
 * `usePress`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { getKeyboardPressProps } from './keyboardProps';
import { usePress } from './usePress';

type InlineLinkProps = { children: ReactNode; onPress?: () => void; style?: StyleProp<TextStyle> };

/** Link inside a paragraph. It wraps with the text around it. */
export function InlineLink({ children, onPress, style }: InlineLinkProps) {
  // Without `onPress`, the text still gets this handler, but the keyboard props get `undefined`
  // instead.
  const press = usePress(onPress);
  return (
    <Text accessibilityRole="link" onPress={press} style={style} {...getKeyboardPressProps('Enter', onPress && press)}>
      {children}
    </Text>
  );
}
