/*
 * Draws a row with an icon and a text that is pressed as one link. What it opens is up to the
 * `onPress` of the parent.
 */
import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import type { SvgProps } from 'react-native-svg';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type CampaignLinkProps = { Icon: ComponentType<SvgProps>; text: string; onPress: () => void };

export const CampaignLink = ({ Icon, text, onPress }: CampaignLinkProps) => (
  <Touchable accessibilityRole="link" onPress={onPress} style={styles.row}>
    <Icon fill={Colors.primary} height={Style.PADDING} width={Style.PADDING} />
    <VemoText color={TextColors.accent} styles={styles.text}>
      {text}
    </VemoText>
  </Touchable>
);

/**
 * The row is at least `TOUCH_SIZE` high, but grows with its text. `flexShrink` lets a long text
 * wrap beside the icon instead of running out of the row.
 */
const styles = StyleSheet.create({
  row: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flexShrink: 1 },
});
