/*
 * Shows the reference, the date and three amounts of one movement. The whole movement arrives as a
 * route parameter, so the screen sends no request and reads nothing from the store. The amounts
 * are texts and appear as they arrive, without calculation or formatting.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/app/router/scene';
import { localAssets } from '@/ui/assets';
import { TintedImage } from '@/ui/assets/TintedImage';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { VemoBPCardMovement } from './vemoBP.state';

/**
 * The texts of these keys take a `value` parameter, which `AmountLine` fills in. A key added here
 * must work in the same way.
 */
type AmountLabelKey = 'label.accumulated' | 'label.amount' | 'label.consumed';

/**
 * Leaves the label's `value` empty to get just the caption. This way the caption can be put in
 * capitals while the amount keeps its own spelling in the nested text. If the amount is missing,
 * the caption stands alone.
 */
const AmountLine = ({ label, value }: { label: AmountLabelKey; value?: string }) => (
  <VemoText fontWeight="700">
    {strings(label, { value: '' }).toUpperCase()}
    <VemoText>{value}</VemoText>
  </VemoText>
);

/** Details of one purchase with the partner's card. */
export const MyAccountVemoBPMovementsDetailScreen = ({ item }: ScreenProps<{ item: VemoBPCardMovement }>) => (
  <ScrollView contentContainerStyle={styles.content} style={styles.page}>
    <View style={styles.top}>
      <TintedImage color={Colors.second} size={60} source={localAssets.icShoppingOnline} />
      <View style={styles.about}>
        <VemoText fontWeight="700">{strings('vemoBP.numberVemoBP', { value: item.reference ?? '' })}</VemoText>
        <VemoText color={TextColors.quiet}>{item.date}</VemoText>
      </View>
    </View>
    <View style={styles.box}>
      <AmountLine label="label.amount" value={item.amount} />
      <AmountLine label="label.consumed" value={item.burned} />
      <AmountLine label="label.accumulated" value={item.accumulated} />
    </View>
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { gap: Style.PADDING, padding: Style.PADDING },
  top: { flexDirection: 'row', alignItems: 'center', gap: Style.PADDING },
  about: { flex: 1, gap: 4 },
  box: {
    gap: 12,
    padding: Style.PADDING,
    borderWidth: 1,
    borderColor: Colors.grayInputBorder,
    borderRadius: 10,
  },
});
