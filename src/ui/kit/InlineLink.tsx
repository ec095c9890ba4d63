import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { pressByKey } from './pressByKey';

type InlineLinkProps = { children: ReactNode; onPress?: () => void; style?: StyleProp<TextStyle> };

/** A passage of a text that can be tapped, and that wraps with it. */
export const InlineLink = ({ children, onPress, style }: InlineLinkProps) => (
  <Text accessibilityRole="link" onPress={() => onPress?.()} style={style} {...pressByKey('Enter', onPress)}>
    {children}
  </Text>
);
