/*
 * Shows one receipt, which `useSelectedTicket` supplies together with its load status. Header,
 * totals and footer are handed to PurchasePage as separate pieces and exist only once there is a
 * ticket. From the footer the customer can request an invoice or put the products in the cart
 * again.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { InvoiceButton } from '../purchase/InvoiceButton';
import { PurchaseFooter } from '../purchase/PurchaseFooter';
import { PurchasePage } from '../purchase/PurchasePage';
import { apiPostDigitalTicketReOrder } from './digitalTicket.actions';
import type { DigitalTicket } from './digitalTicket.state';
import { TicketHeader } from './TicketHeader';
import { TicketTotalsBox } from './TicketTotalsBox';
import { useSelectedTicket } from './useSelectedTicket';

function TicketFooter({ ticket }: { ticket: DigitalTicket }) {
  const dispatch = useAppDispatch();
  // apiPostDigitalTicketReOrder sets this flag through its `busy` option, so the button follows
  // the request by way of the store.
  const isBuying = useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.isLoadingReOrder);
  // Two different ids: `entity_id` is what the reorder request needs, `ticket_id` is the number
  // that customers see. A missing one becomes ''.
  const { entity_id: id = '', ticket_id: number = '' } = ticket;
  return (
    <PurchaseFooter>
      <InvoiceButton id={id} online={0} purchase={ticket} purchaseId={number} />
      <VemoButton
        buttonText={strings('digitalTicketDetail.repurchase')}
        loading={isBuying}
        onPress={() => void dispatch(apiPostDigitalTicketReOrder(id))}
      />
    </PurchaseFooter>
  );
}

const TicketTotals = ({ ticket }: { ticket: DigitalTicket }) => (
  <TicketTotalsBox
    discountAmount={ticket.discount_amount}
    grandTotal={ticket.grand_total}
    paymentMethods={ticket.payment_methods}
    subTotal={ticket.subtotal}
  />
);

/** A purchase in a shop: products, totals, invoice and "buy again". */
export function DigitalTicketDetailScreen() {
  const { ticket, loading } = useSelectedTicket();
  // A loaded receipt may have no products. Its totals are shown nevertheless.
  const isLoaded = ticket !== undefined && !loading.isLoading && !loading.failure;
  // `items` falls back to `[]` only for a loaded ticket. During loading or after a failure,
  // missing items stay `undefined`, so "no products" differs from "not known".
  return (
    <PurchasePage
      footer={ticket && <TicketFooter ticket={ticket} />}
      empty={strings('digitalTicketDetail.emptyList')}
      header={ticket && <TicketHeader ticket={ticket} />}
      items={ticket?.items ?? (isLoaded ? [] : undefined)}
      loading={loading}
      totals={ticket && <TicketTotals ticket={ticket} />}
    />
  );
}
