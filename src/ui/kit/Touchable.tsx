import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** The smallest side of an area that a finger hits safely. */
export const TOUCH_SIZE = 44;

type TouchableProps = Omit<PressableProps, 'accessibilityRole' | 'style'> & {
  accessibilityRole: 'button' | 'checkbox' | 'link' | 'radio';
  style?: StyleProp<ViewStyle>;
};

/** An area that dims while it is pressed. */
export const Touchable = ({ style, ...props }: TouchableProps) => (
  <Pressable {...props} style={({ pressed }) => [style, pressed && styles.pressed]} />
);

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
