/*
 * Draws empty boxes in the same grid as the product cards, with the columns and row height from
 * `useCardGrid`.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { CARD_GAP, useCardGrid } from './useCardGrid';

/** Placeholder for one row of product cards. */
export function CardsPlaceholder() {
  const { columns, rowHeight } = useCardGrid();
  return (
    <View style={[styles.row, { height: rowHeight }]}>
      <View style={styles.card} />
      {columns === 2 && <View style={styles.card} />}
    </View>
  );
}

/**
 * Half a gap of padding plus half a gap of margin leaves one whole gap at the edges.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: CARD_GAP / 2 },
  card: { flex: 1, margin: CARD_GAP / 2, borderRadius: 8, backgroundColor: Colors.grayCart },
});
