/*
 * Places an eye button over the right end of a password field, with a stroke through the eye while
 * the characters are visible. It keeps no state: the caller passes `isRevealed` and changes it in
 * `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { Glyph } from '@/ui/assets';
import { Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

/**
 * `name` is the field's name, read out after the action. Without it, `trim` removes the space left
 * behind.
 */
type PasswordEyeProps = { isRevealed: boolean; onPress: () => void; name: string | undefined };

/** Button in a password field that shows or hides the characters. */
export const PasswordEye = ({ isRevealed, onPress, name = '' }: PasswordEyeProps) => (
  <Touchable
    accessibilityRole="button"
    aria-label={`${strings(isRevealed ? 'button.hidden' : 'button.show')} ${name}`.trim()}
    onPress={onPress}
    style={styles.end}
  >
    <Glyph color={Colors.primary} name="eye" size={24} />
    {isRevealed && <View style={styles.stroke} />}
  </Touchable>
);

/**
 * `TextInputLayoutItem` uses this as right padding, so that long text doesn't run under the
 * button.
 */
export const EYE_WIDTH = 50;

const styles = StyleSheet.create({
  end: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: EYE_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
  },
  stroke: {
    position: 'absolute',
    width: 28,
    height: 2,
    borderRadius: 1,
    backgroundColor: Colors.primary,
    transform: [{ rotate: '-45deg' }],
  },
});
