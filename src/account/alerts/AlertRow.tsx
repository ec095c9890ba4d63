/*
 * Draws one alert as a pressable row with its texts, its age and an arrow. The read flag selects
 * the colours, and the size of the customer's text selects one of two layouts. The row keeps no
 * state and leaves the reaction to a press to its parent.
 */
import { StyleSheet, View } from 'react-native';
import { Glyph } from '@/ui/assets';
import { Touchable } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { getDateTime } from './alerts.rules';
import type { InboxAlert } from './alerts.state';

type AlertRowProps = { alert: InboxAlert; onPress: () => void };

/** Alert in the inbox. Unread ones are highlighted. */
export function AlertRow({ alert, onPress }: AlertRowProps) {
  // With large text, the age moves below the texts. `beside` and `day` are dropped then, because
  // in a column their `flex` would divide the height instead of the width.
  const isLarge = useIsLargeText();
  const { title, description, extra_message: extraMessage, is_readed: isRead } = alert;
  // The description is quiet in both cases, so a read alert has a single colour throughout.
  const textColor = isRead ? TextColors.quiet : Colors.black;
  const accentColor = isRead ? TextColors.quiet : TextColors.accent;
  // The texts use a ternary with `null` because `&&` would leave an empty string directly in a
  // `View`, where React Native doesn't accept text.
  return (
    <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
      <View style={[styles.content, isLarge && styles.stacked]}>
        <View style={[styles.texts, !isLarge && styles.beside]}>
          {title ? (
            <VemoText color={textColor} fontWeight="700">
              {title}
            </VemoText>
          ) : null}
          {description ? (
            <VemoText color={TextColors.quiet} size="small">
              {description}
            </VemoText>
          ) : null}
          {extraMessage ? (
            <VemoText color={textColor} size="small">
              {extraMessage}
            </VemoText>
          ) : null}
        </View>
        <VemoText alignRight={!isLarge} color={accentColor} size="smaller" styles={!isLarge && styles.day}>
          {getDateTime(alert)}
        </VemoText>
      </View>
      <Glyph color={accentColor} name="arrow-right" size={12} />
    </Touchable>
  );
}

/**
 * Side by side, `beside` and `day` share the width 3 to 1 after the gap: of 292 points, 12 are the
 * gap, 210 go to the texts and 70 to the age.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: Style.PADDING,
    paddingVertical: 14,
  },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  stacked: { flexDirection: 'column', alignItems: 'flex-start', gap: 4 },
  texts: { gap: 4 },
  beside: { flex: 3 },
  day: { flex: 1 },
});
