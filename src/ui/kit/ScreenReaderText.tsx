import { StyleSheet, Text, type TextProps } from 'react-native';

type ScreenReaderTextProps = Pick<TextProps, 'accessibilityRole'> & { children: string };

/** Words for those who don't see what tells the same to everybody else: a line through a price, or where it stands. */
export const ScreenReaderText = (props: ScreenReaderTextProps) => <Text {...props} style={styles.unseen} />;

const styles = StyleSheet.create({ unseen: { fontSize: 1, color: 'transparent' } });
