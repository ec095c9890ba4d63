/*
 * Renders the middle of a paper ticket: the list of products, then the totals, then the payments.
 * Amounts from the ticket are shown as the strings they are, apart from the amount handed over,
 * which is calculated here. The rules in `paperTicket.rules` decide which optional lines appear,
 * and also decode the extra details of a payment from Base64. Rows use their index as key, as the
 * same product or payment method may occur twice.
 */
import { StyleSheet, View } from 'react-native';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { PaperTicketRow, PaperTicketTextLine } from './PaperTicketTextLine';
import { decodeBase64Text, hasCashChange, hasDiscount, showsUnitPrice, formatSum } from './paperTicket.rules';
import type { PaperTicket, TicketItem } from './paperTicket.state';

/**
 * Shows the name and the row total, and below the name the quantity and unit price if
 * `showsUnitPrice` says so. For example, 1,250 of a product at 10,00 gets the extra line "1,250 X
 * 10,00", while a single piece doesn't.
 */
function TicketItemRow({ item }: { item: TicketItem }) {
  // With large text, the name may take several lines. The row total then lines up with the bottom
  // of the name block, because the row aligns its items at the end.
  const isLarge = useIsLargeText();
  return (
    <View style={styles.item}>
      <View style={styles.name}>
        <PaperTicketTextLine numberOfLines={isLarge ? undefined : 1}>{item.name}</PaperTicketTextLine>
        {showsUnitPrice(item) && (
          <PaperTicketTextLine style={styles.pieces}>
            {item.qty} {strings('paperTicket.x')} {item.price}
          </PaperTicketTextLine>
        )}
      </View>
      <PaperTicketTextLine>{item.row_total}</PaperTicketTextLine>
    </View>
  );
}

/**
 * The subtotal appears together with the discount, since without a discount there is nothing to
 * subtract from it. The grand total is shown in either case.
 */
function PaperTicketTotals({ ticket }: { ticket: PaperTicket }) {
  // The ticket has no field here for the cash that was handed over, so it is derived as grand
  // total plus change: 1.011,95 and 0,50 give 1012,45.
  const { discount_amount, exchange_amount, grand_total } = ticket;
  return (
    <View>
      {hasDiscount(ticket) && (
        <>
          <PaperTicketRow amount={ticket.subtotal} label={strings('paperTicket.subtotal').toUpperCase()} />
          <PaperTicketRow amount={`- ${discount_amount}`} label={strings('paperTicket.discount').toUpperCase()} />
        </>
      )}
      <PaperTicketRow amount={grand_total} isTitle label={strings('paperTicket.grandTotal').toUpperCase()} />
      {hasCashChange(ticket) && (
        <>
          <PaperTicketRow
            amount={formatSum([grand_total, exchange_amount])}
            hasLineBelow
            isTitle
            label={strings('paperTicket.totalDelivered').toUpperCase()}
          />
          <PaperTicketRow amount={exchange_amount} isTitle label={strings('paperTicket.toReturn').toUpperCase()} />
        </>
      )}
    </View>
  );
}

/** Products, totals and payments. */
export const PaperTicketItems = ({ ticket }: { ticket: PaperTicket }) => (
  <View style={styles.items}>
    <View style={styles.list}>
      <PaperTicketRow
        amount={strings('paperTicket.amount').toUpperCase()}
        hasLineBelow
        isWide
        label={strings('paperTicket.article').toUpperCase()}
      />
      {ticket.items?.map((item, index) => (
        <TicketItemRow item={item} key={index} />
      ))}
      <PaperTicketRow hasLineBelow isWide label={`${strings('paperTicket.totalQty')} ${ticket.item_count ?? ''}`} />
    </View>
    <PaperTicketTotals ticket={ticket} />
    <View>
      <PaperTicketRow hasLineBelow isWide label={strings('paperTicket.detailsPayment')} />
      {ticket.payment_methods?.map(({ description = '', amount, extra_details }, index) => (
        <View key={index}>
          <PaperTicketRow amount={amount} label={description} />
          <PaperTicketTextLine>{decodeBase64Text(extra_details)}</PaperTicketTextLine>
        </View>
      ))}
    </View>
  </View>
);

/**
 * `flex: 1` gives the name the width that the row total leaves free, so a long name can't push the
 * amount off the ticket.
 */
const styles = StyleSheet.create({
  items: { gap: Style.PADDING_LESS5 },
  list: { gap: 3 },
  item: { flexDirection: 'row', alignItems: 'flex-end', gap: Style.PADDING_LESS5 },
  name: { flex: 1 },
  pieces: { paddingLeft: Style.PADDING },
});
