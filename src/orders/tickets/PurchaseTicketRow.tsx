/*
 * Draws one purchase as a pressable row: an icon for shop or online, number and date, then amount
 * and status. A press dispatches `openPurchase` with the whole purchase, so the row itself doesn't
 * decide where it leads. The component is memoised, so a row whose purchase object stays the same
 * isn't rendered again just because the list is.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch } from '@/app/store';
import { Glyph, localAssets } from '@/ui/assets';
import { TintedImage } from '@/ui/assets/TintedImage';
import { Touchable } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { Purchase } from './digitalTicket.state';
import { openPurchase } from './openPurchase';

/** A purchase in the list, from a shop or online. */
export const PurchaseTicketRow = memo(function PurchaseTicketRow({ purchase }: { purchase: Purchase }) {
  const dispatch = useAppDispatch();
  // With large text the two columns are stacked and the limits of one line are lifted, so a long
  // number or status wraps instead of being cut off.
  const isLarge = useIsLargeText();
  // Date and amount are shown as they arrive; no formatting happens here.
  const { is_ticket, ticket_id, created_at, grand_total, status_label } = purchase;
  return (
    <Touchable accessibilityRole="button" onPress={() => dispatch(openPurchase(purchase))} style={styles.row}>
      <TintedImage
        color={Colors.primary}
        size={Style.ICON_SIZE}
        source={is_ticket ? localAssets.icShoppingCart : localAssets.icShoppingOnline}
      />
      <View style={[styles.texts, !isLarge && styles.beside]}>
        <View style={styles.about}>
          <VemoText color={TextColors.accent} fontWeight="600" numberOfLines={isLarge ? undefined : 1}>
            {ticket_id}
          </VemoText>
          <VemoText color={TextColors.quiet} size="small">
            {created_at}
          </VemoText>
        </View>
        <View style={styles.amount}>
          <VemoText alignRight={!isLarge} fontWeight="700">
            {grand_total}
          </VemoText>
          <VemoText alignRight={!isLarge} color={TextColors.quiet} numberOfLines={isLarge ? undefined : 1} size="small">
            {status_label}
          </VemoText>
        </View>
      </View>
      <Glyph color={TextColors.quiet} name="arrow-right" size={10} />
    </Touchable>
  );
});

/**
 * Side by side, `about` keeps its width and `amount` gives way, so a long status is cut before the
 * number or date is. Without `beside`, `texts` stacks both, as a column is the default direction.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: Style.PADDING_LESS0,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayHeader,
  },
  texts: { flex: 1, gap: 4 },
  beside: { flexDirection: 'row', gap: 12 },
  about: { flexGrow: 1, flexShrink: 0, gap: 4 },
  amount: { flexShrink: 1, gap: 4 },
});
