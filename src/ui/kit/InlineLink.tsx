import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';

type InlineLinkProps = { children: ReactNode; onPress?: () => void; style?: StyleProp<TextStyle> };

/** Browsers press a link by keyboard only when it has an address. */
const pressByEnter = (onPress?: () => void) => ({
  onKeyDown: ({ key }: { key: string }) => {
    if (key === 'Enter') onPress?.();
  },
});

/** A passage of a text that can be tapped, and that wraps with it. */
export const InlineLink = ({ children, onPress, style }: InlineLinkProps) => (
  <Text accessibilityRole="link" onPress={() => onPress?.()} style={style} {...pressByEnter(onPress)}>
    {children}
  </Text>
);
