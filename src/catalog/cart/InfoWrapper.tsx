/*
 * Two frames for short advice: one draws lines above and below its children, the other puts an
 * information icon in front of them in a row. They can be nested.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Information } from '@/ui/kit/icons/Information';
import { VemoSpacer } from '@/ui/kit/VemoSpacer';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type InfoWrapperProps = { children: ReactNode; wrapperStyle?: StyleProp<ViewStyle> };

/** Frame for advice about loyalty points. */
export const InfoWrapper = ({ children, wrapperStyle }: InfoWrapperProps) => (
  <View style={[styles.frame, wrapperStyle]}>{children}</View>
);

type IconInfoWrapperProps = { children: ReactNode; wrapperStyles?: StyleProp<ViewStyle> };

/**
 * `wrapperStyles` comes last in the style array, so a caller's values win over those of the row.
 */
export const IconInfoWrapper = ({ children, wrapperStyles }: IconInfoWrapperProps) => (
  <View style={[styles.row, wrapperStyles]}>
    <Information fill={Colors.primary} height={Style.FONT_SIZE_TITLE} width={Style.FONT_SIZE_TITLE} />
    <VemoSpacer horizontal size={0.2} />
    {children}
  </View>
);

/**
 * Only the row centers its children vertically.
 */
const styles = StyleSheet.create({
  frame: { borderTopWidth: 1, borderBottomWidth: 1, borderColor: Colors.primary },
  row: { flexDirection: 'row', alignItems: 'center' },
});
