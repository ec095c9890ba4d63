/*
 * Draws a bordered box of a given size with a centered title. `Touchable` handles the presses;
 * colors and corner radius have defaults that a caller can replace one by one.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from './Touchable';

type ButtonProps = {
  title: string;
  width: number;
  height: number;
  onPress: () => void;
  /**
   * Passed on to `Touchable`, and also fades the whole button to an opacity of 0.6.
   */
  disabled?: boolean;
  backgroundColor?: string;
  borderColor?: string;
  borderRadius?: number;
  color?: string;
};

/** Simple button with a fixed width and height, in points. */
export const Button = ({
  title,
  width,
  height,
  onPress,
  disabled = false,
  backgroundColor = '#bebebe',
  borderColor = '#ffffff',
  borderRadius = 0,
  color = '#007aff',
}: ButtonProps) => (
  <Touchable
    accessibilityRole="button"
    disabled={disabled}
    onPress={onPress}
    style={[styles.button, { width, height, backgroundColor, borderColor, borderRadius, opacity: disabled ? 0.6 : 1 }]}
  >
    <Text style={[styles.text, { color }]}>{title}</Text>
  </Touchable>
);

/**
 * The margin comes on top of `width`: a button of 100 points takes up 110 in a row.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', marginHorizontal: 5, borderWidth: 1 },
  text: { paddingVertical: 10, fontSize: 16, fontWeight: '600', textAlign: 'center' },
});
