/*
 * Renders the top of a paper ticket: the logo, centered lines about the shop, and a row of labeled
 * values that identify the purchase. The ticket comes in as a prop, while the host for the logo
 * comes from the store. The text size setting decides whether the row of values stays on one line
 * or wraps, and `Column` and `PaperTicketHeader` each read it, so both have to switch together.
 */
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { PaperTicketTextLine } from './PaperTicketTextLine';
import type { PaperTicket } from './paperTicket.state';

/**
 * `share` is the column's weight when free width is handed out. The five shares below add up to
 * 100, so if 50 points are left over after the contents and gaps, the document number (42) gets 21
 * of them.
 */
type ColumnProps = { label: string; value?: string; share: number };

/** One value of the purchase with its label. Wraps if the font size is large. */
function Column({ label, value, share }: ColumnProps) {
  // Undefined removes the limit, so large text continues on further lines instead of being cut off
  // after the first.
  const numberOfLines = useIsLargeText() ? undefined : 1;
  return (
    <View style={[styles.column, { flexGrow: share }]}>
      <PaperTicketTextLine isSmall numberOfLines={numberOfLines} style={styles.label}>
        {label}
      </PaperTicketTextLine>
      <PaperTicketTextLine isSmall numberOfLines={numberOfLines}>
        {value}
      </PaperTicketTextLine>
    </View>
  );
}

/** Shop data, date and number of the purchase. */
export function PaperTicketHeader({ ticket }: { ticket: PaperTicket }) {
  // `ticket.logo` is appended directly to this host, without a separator in between.
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost ?? '');
  const isLarge = useIsLargeText();
  return (
    <View style={styles.header}>
      {ticket.logo ? <AsyncImage source={{ uri: `${host}${ticket.logo}` }} style={styles.logo} /> : null}
      <View>
        <PaperTicketTextLine isCentered>{ticket.corporate_name}</PaperTicketTextLine>
        <PaperTicketTextLine isCentered>
          {strings('paperTicket.cif')} {ticket.cif}
        </PaperTicketTextLine>
        <PaperTicketTextLine isCentered>
          {ticket.shop_code}-{ticket.shop_name}
        </PaperTicketTextLine>
        <PaperTicketTextLine isCentered>
          {strings('paperTicket.phone')} {ticket.shop_phone}
        </PaperTicketTextLine>
      </View>
      <View style={[styles.columns, isLarge && styles.wrapped]}>
        <Column label={strings('paperTicket.center')} share={13} value={ticket.shop_code} />
        <Column label={strings('paperTicket.seller')} share={15} value={ticket.operator_id} />
        <Column label={strings('paperTicket.document')} share={42} value={ticket.ticket_id} />
        <Column label={strings('paperTicket.date')} share={20} value={ticket.purchase_date} />
        <Column label={strings('paperTicket.hours')} share={10} value={ticket.purchase_hour} />
      </View>
    </View>
  );
}

/**
 * `flexShrink` lets a column become narrower than its text, which keeps the row within the width
 * of the ticket. `wrapped` is added for large text and moves columns that don't fit to another
 * row.
 */
const styles = StyleSheet.create({
  header: { gap: Style.PADDING_LESS0 },
  logo: { alignSelf: 'center', width: Style.DEVICE_WIDTH / 1.3, maxWidth: '100%', height: Style.DEVICE_HEIGHT / 6 },
  columns: { flexDirection: 'row', columnGap: Style.PADDING_LESS5 },
  wrapped: { flexWrap: 'wrap' },
  column: { flexShrink: 1 },
  // The font has no bold version: from 700 on, Android would use another font.
  label: { fontWeight: '600' },
});
