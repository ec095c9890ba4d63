/*
 * Centers a text in the space that its parent leaves free. Both caller styles come last, so they
 * override the defaults.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type NoDataProps = { children: ReactNode; containerStyle?: StyleProp<ViewStyle>; textStyle?: StyleProp<TextStyle> };

/** Text in place of an empty list. */
export const NoData = ({ children, containerStyle, textStyle }: NoDataProps) => (
  <View style={[styles.container, containerStyle]}>
    <Text style={[styles.text, textStyle]}>{children}</Text>
  </View>
);

/**
 * `flex: 1` fills the parent, so the text is only centered vertically if the parent has height to
 * spare.
 */
const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center', margin: Style.PADDING },
  text: { fontSize: 16, fontWeight: '400', color: Colors.black, textAlign: 'center' },
});
