/*
 * Renders the actions for one order: cancel it, request an invoice, or put its products in the
 * cart again. The status rules decide whether the first two appear, while the third is there for
 * any order. Each button passes the order, or ids taken from it, to an action that does the work,
 * so no button keeps state of its own.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Ink } from '@/ui/theme/ink';
import { PurchaseBar } from '../purchase/PurchaseBar';
import { openInvoiceForm } from '../purchase/requestInvoice.actions';
import { apiPostCustomerCancelOrder, apiPostCustomerReOrder } from './order.actions';
import { canBeCanceled, canBeInvoiced } from './order.rules';
import type { Order } from './orders.state';

type OrderProps = { order: Order };

function CancelButton({ order }: OrderProps) {
  const dispatch = useAppDispatch();
  // One flag serves the whole store, not one per order, so this button also shows as loading while
  // another order is being canceled.
  const isCanceling = useAppSelector(({ OrdersReducer }) => OrdersReducer.isLoadingCancel);
  return (
    <VemoButton
      buttonColor={Ink.error}
      buttonStyle={{ borderWidth: 2 }}
      buttonText={strings('button.cancelOrder')}
      buttonTextColor={Ink.error}
      loading={isCanceling}
      onPress={() => void dispatch(apiPostCustomerCancelOrder(order))}
      type={ButtonType.OUTLINED}
    />
  );
}

function InvoiceButton({ order }: OrderProps) {
  const dispatch = useAppDispatch();
  // An order without `increment_id` sends '' as `purchaseId`, but a missing `order_id` stays
  // undefined in `id`.
  const { order_id: id, increment_id: purchaseId = '' } = order;
  return (
    <VemoButton
      buttonText={strings('digitalTicketDetail.requestInvoice')}
      onPress={() => dispatch(openInvoiceForm({ purchase: order, id, online: 1, purchaseId }))}
    />
  );
}

/** What can be done with an order now. */
export function OrderBar({ order }: OrderProps) {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(({ OrdersReducer }) => OrdersReducer.isLoading);
  return (
    <PurchaseBar>
      {canBeCanceled(order) ? <CancelButton order={order} /> : null}
      {canBeInvoiced(order) ? <InvoiceButton order={order} /> : null}
      <VemoButton
        buttonText={strings('button.tryCart')}
        loading={isLoading}
        onPress={() => void dispatch(apiPostCustomerReOrder(order.increment_id ?? ''))}
      />
    </PurchaseBar>
  );
}
