import { StyleSheet, Text, type TextProps } from 'react-native';

type HeardProps = Pick<TextProps, 'accessibilityRole'> & { children: string };

/** Words for those who don't see what tells the same to everybody else: a line through a price, or where it stands. */
export const ScreenReaderText = (props: HeardProps) => <Text {...props} style={styles.unseen} />;

const styles = StyleSheet.create({ unseen: { fontSize: 1, color: 'transparent' } });
