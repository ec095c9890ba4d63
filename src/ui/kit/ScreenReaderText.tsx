import { StyleSheet, Text, type TextProps } from 'react-native';

type ScreenReaderTextProps = Pick<TextProps, 'accessibilityRole'> & { children: string };

/** Invisible text for screen readers, for information that is otherwise only visible, such as a strikethrough. */
export const ScreenReaderText = (props: ScreenReaderTextProps) => <Text {...props} style={styles.invisible} />;

const styles = StyleSheet.create({ invisible: { fontSize: 1, color: 'transparent' } });
