/*
 * Bar with a back arrow and a large title, 1.2 times as high as the normal one. Without an
 * `onPress`, the arrow acts like the phone's back button. The arrow and the empty view at the
 * other end each take 15% of the width, which keeps the title centered.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Glyph } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { BarButton } from './BarButton';
import { BarFrame } from './BarFrame';
import { onBackAndroid } from './onBackAndroid';

type TitleNavBarProps = { title?: string; onPress?: () => void };

export const TitleNavBar = ({ title, onPress = onBackAndroid }: TitleNavBarProps) => (
  <BarFrame height={1.2 * Style.NAV_BAR_HEIGHT}>
    <BarButton label={strings('title.back')} onPress={onPress} style={styles.end}>
      <Glyph color={TextColors.accent} name="arrow-left" size={Style.ICON_SIZE} />
    </BarButton>
    <Text accessibilityRole="header" numberOfLines={2} style={[Texts.title, Texts.textColorSecond, styles.title]}>
      {title}
    </Text>
    <View style={styles.end} />
  </BarFrame>
);

/**
 * `title` comes last in the style array, so its zero margin wins over one from `Texts.title`.
 */
const styles = StyleSheet.create({
  end: { width: '15%' },
  title: { flex: 1, textAlign: 'center', marginBottom: 0 },
});
