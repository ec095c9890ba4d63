/*
 * Offers two ways to go on, the camera or typing, as two buttons of equal weight, with a cancel
 * link and optional extra content below them. The page keeps no state of its own. Both choices go
 * straight to the callbacks of the screen that renders it, and only cancelling is handled here,
 * through useClose.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useClose } from '@/app/router/useClose';
import { Glyph } from '@/ui/assets';
import { Link } from '@/ui/kit/Link';
import { Touchable } from '@/ui/kit/Touchable';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type OptionProps = { glyph: string; text: string; onPress: () => void };

const Option = ({ glyph, text, onPress }: OptionProps) => (
  <Touchable accessibilityRole="button" aria-label={text} onPress={onPress} style={styles.option}>
    <Glyph color={Colors.primary} name={glyph} size={40} />
    <VemoText center color={Colors.primary} fontWeight="600">
      {text}
    </VemoText>
  </Touchable>
);

type ScanOrTypeChoiceProps = {
  title: string;
  text: string;
  onScan: () => void;
  onType: () => void;
  /** More content below the choice. */
  children?: ReactNode;
};

/** Lets the customer choose whether to scan or to type a card's number or a coupon's code. */
export function ScanOrTypeChoice({ title, text, onScan, onType, children }: ScanOrTypeChoiceProps) {
  const close = useClose();
  // With large text the options go below each other, since half the width is too narrow for a big
  // label. styles.stacked comes last in the style array, so its column direction wins over the
  // row.
  const isLarge = useIsLargeText();
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.page}>
      <TitleMyAccount containerStyle={styles.title} title={title} />
      <VemoText color={Colors.primaryText}>{text}</VemoText>
      <View style={[styles.options, isLarge && styles.stacked]}>
        <Option glyph="camera" onPress={onScan} text={strings('coupon.takeAPicture')} />
        <Option glyph="credit-card" onPress={onType} text={strings('coupon.enterNumber')} />
      </View>
      <Link onPress={close}>{strings('coupon.cancel')}</Link>
      {children}
    </ScrollView>
  );
}

/**
 * In the row, flexGrow 1 with flexBasis 0 gives both options the same width, however long their
 * labels are. The minimum height applies to both layouts.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { gap: Style.PADDING, padding: Style.PADDING },
  title: { width: '100%' },
  options: { flexDirection: 'row', gap: Style.PADDING },
  stacked: { flexDirection: 'column' },
  option: {
    flexGrow: 1,
    flexBasis: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Style.PADDING_LESS8,
    minHeight: 130,
    padding: Style.PADDING_LESS8,
    borderWidth: 1,
    borderColor: Colors.primary,
    borderRadius: 10,
  },
});
