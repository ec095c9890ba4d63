/*
 * Shows an order's buttons and connects them to the thunks that cancel it or buy it again. Cancel
 * and invoice depend on the status rules; buying again is offered whatever the status. Two
 * separate flags in the store drive the loading states, so canceling doesn't make the other button
 * look busy.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import { InvoiceButton } from '../purchase/InvoiceButton';
import { PurchaseFooter } from '../purchase/PurchaseFooter';
import { apiPostCustomerCancelOrder, apiPostCustomerReOrder } from './order.actions';
import { canBeCanceled, canBeInvoiced } from './order.rules';
import type { Order } from './orders.state';

type OrderProps = { order: Order };

function CancelButton({ order }: OrderProps) {
  const dispatch = useAppDispatch();
  const isCanceling = useAppSelector(({ OrdersReducer }) => OrdersReducer.isLoadingCancel);
  return (
    <VemoButton
      buttonColor={TextColors.error}
      buttonStyle={{ borderWidth: 2 }}
      buttonText={strings('button.cancelOrder')}
      buttonTextColor={TextColors.error}
      loading={isCanceling}
      onPress={() => void dispatch(apiPostCustomerCancelOrder(order))}
      type={ButtonType.OUTLINED}
    />
  );
}

/** Buttons for an order: cancel, invoice, buy again. */
export function OrderFooter({ order }: OrderProps) {
  const dispatch = useAppDispatch();
  // The default replaces only undefined, so an order without a number passes '' on to the invoice
  // and to buying again.
  const { order_id: id, increment_id: number = '' } = order;
  // Follows the `busy` callback of `apiPostCustomerReOrder` alone, so the button stays usable
  // while the order's info loads.
  const isBuying = useAppSelector(({ OrdersReducer }) => OrdersReducer.isLoadingReOrder);
  return (
    <PurchaseFooter>
      {canBeCanceled(order) ? <CancelButton order={order} /> : null}
      {canBeInvoiced(order) ? <InvoiceButton id={id} online={1} purchase={order} purchaseId={number} /> : null}
      <VemoButton
        buttonText={strings('button.tryCart')}
        loading={isBuying}
        onPress={() => void dispatch(apiPostCustomerReOrder(number))}
      />
    </PurchaseFooter>
  );
}
