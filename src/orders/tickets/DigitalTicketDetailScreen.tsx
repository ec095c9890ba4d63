import { type ListRenderItem, StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadedList } from '@/ui/kit/LoadedList';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import type { PurchaseItem } from '../orders/orders.state';
import { PurchaseBar } from '../purchase/PurchaseBar';
import { openInvoiceForm } from '../purchase/requestInvoice.actions';
import { TicketProductRow } from '../purchase/TicketProductRow';
import { apiPostDigitalTicketReOrder } from './digitalTicket.actions';
import type { DigitalTicket } from './digitalTicket.state';
import { TicketHeader } from './TicketHeader';
import { TicketTotalsBox } from './TicketTotalsBox';
import { useTicket } from './useTicket';

const renderItem: ListRenderItem<PurchaseItem> = ({ item }) => <TicketProductRow item={item} />;
const none: PurchaseItem[] = [];

function Bar({ ticket }: { ticket: DigitalTicket }) {
  const dispatch = useAppDispatch();
  const isBuying = useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.isLoadingReOrder);
  const { entity_id: id = '', ticket_id: purchaseId = '' } = ticket;
  return (
    <PurchaseBar>
      <VemoButton
        buttonText={strings('digitalTicketDetail.requestInvoice')}
        onPress={() => dispatch(openInvoiceForm({ purchase: ticket, id, online: 0, purchaseId }))}
        type="outlined"
      />
      <VemoButton
        buttonText={strings('digitalTicketDetail.repurchase')}
        loading={isBuying}
        onPress={() => void dispatch(apiPostDigitalTicketReOrder(id))}
      />
    </PurchaseBar>
  );
}

const Totals = ({ ticket }: { ticket: DigitalTicket }) => (
  <TicketTotalsBox
    discountAmount={ticket.discount_amount}
    grandTotal={ticket.grand_total}
    paymentMethods={ticket.payment_methods}
    subTotal={ticket.subtotal}
  />
);

/** One purchase in a shop: what was bought, what it cost, and what can be done with it now. */
export function DigitalTicketDetailScreen() {
  const { ticket, loading } = useTicket();
  return (
    <View style={styles.page}>
      <LoadedList
        ListFooterComponent={ticket && <Totals ticket={ticket} />}
        data={ticket?.items ?? none}
        empty={strings('digitalTicketDetail.emptyList')}
        header={ticket && <TicketHeader ticket={ticket} />}
        keyExtractor={(_, index) => String(index)}
        loading={loading}
        renderItem={renderItem}
      />
      {ticket ? <Bar ticket={ticket} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white } });
