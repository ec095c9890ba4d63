/*
 * Renders a round button that holds either an image or, while `isBusy` is set, a spinner. Busy
 * also disables the `Touchable` and sets `aria-busy` on it, so the spinner is marked as decoration
 * and screen readers get the state from the button alone.
 */
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { Loading } from './Loading';
import { createShadow } from './shadowGenerator';
import { Touchable } from './Touchable';

type FloatingButtonProps = {
  imageIcon: ImageSourcePropType;
  accessibilityLabel: string;
  onPress: () => void;
  backgroundColor?: string;
  /** Shows a spinner and ignores taps. Default: false. */
  isBusy?: boolean;
};

/** Round button with an image. */
export const FloatingButton = ({
  imageIcon,
  accessibilityLabel,
  onPress,
  backgroundColor = '#bebebe',
  isBusy = false,
}: FloatingButtonProps) => (
  <Touchable
    accessibilityRole="button"
    aria-busy={isBusy}
    aria-label={accessibilityLabel}
    disabled={isBusy}
    onPress={onPress}
    style={[styles.button, { backgroundColor }]}
  >
    {isBusy ? <Loading isDecoration /> : <Image resizeMode="contain" source={imageIcon} style={styles.icon} />}
  </Touchable>
);

/**
 * The radius is half of the 60-point side, which makes the circle, so change them together. The
 * 30-point icon leaves 15 points on each side.
 */
const styles = StyleSheet.create({
  button: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 5,
    borderRadius: 30,
    ...createShadow({ xOffset: 0, yOffset: 0, color: '#000000', shadowOpacity: 0.3, shadowRadius: 3, elevation: 1 }),
  },
  icon: { width: 30, height: 30 },
});
