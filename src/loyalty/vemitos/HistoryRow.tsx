/*
 * Turns one history entry into a row whose amount is coloured, signed or struck through by its
 * type of movement. The look comes from a table instead of branches in the component, so a type
 * gets its look by an entry there. The row is memoised and reads nothing from the store: it
 * renders again only when it receives another `entry` object.
 */
import { memo } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { DateHelper } from '@/ui/format/DateHelper';
import { VemoText } from '@/ui/kit/VemoText';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { type PointsHistoryEntry, type VemitosType, vemitosType } from './myVemitos.state';

const { ACUMMULATION, REDEEMED, EXPIRED, REFUNDED, DEDUCTED } = vemitosType;

const gainedStyle = { color: TextColors.accent };
const lostStyle = { color: TextColors.error, sign: '-' };

/**
 * Object keys are strings, so a type of 1 and a type of '1' find the same style. A type without an
 * entry still shows its amount, but with no sign.
 */
const amountStyles: Readonly<Partial<Record<VemitosType, { color: string; sign?: string; style?: TextStyle }>>> = {
  [ACUMMULATION]: gainedStyle,
  [REFUNDED]: gainedStyle,
  [REDEEMED]: lostStyle,
  [DEDUCTED]: lostStyle,
  [EXPIRED]: { color: TextColors.quiet, style: { textDecorationLine: 'line-through' } },
};

/**
 * Uses `||` so that an empty string becomes null too, like a missing date.
 */
const formatEntryDate = (date?: string) => DateHelper.formatDateTime(date || null, 'DD/MM/YYYY');

/** One movement of points: its reason and date on the left, the amount and its expiry date on the right. */
export const HistoryRow = memo(function HistoryRow({ entry }: { entry: PointsHistoryEntry }) {
  const { concept, created_at, expiration_date, vemitos_quantity = '' } = entry;
  // An entry without a type is drawn as ACUMMULATION.
  const amountStyle = amountStyles[entry.transaction_type ?? ACUMMULATION];
  return (
    <View accessible style={styles.row}>
      <View style={styles.column}>
        <VemoText color={Colors.black}>{concept}</VemoText>
        <VemoText color={TextColors.quiet} size="small">
          {formatEntryDate(created_at)}
        </VemoText>
      </View>
      <View style={styles.column}>
        <VemoText alignRight color={amountStyle?.color} fontWeight="600" styles={amountStyle?.style}>
          {amountStyle?.sign ? `${amountStyle.sign} ${vemitos_quantity}` : vemitos_quantity}
        </VemoText>
        <VemoText alignRight color={TextColors.quiet} size="small">
          {formatEntryDate(expiration_date)}
        </VemoText>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingVertical: 12 },
  column: { flex: 1, gap: 2 },
});
