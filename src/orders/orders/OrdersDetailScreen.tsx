/*
 * Joins header, products, totals and buttons of the selected order into one page.
 */
import { strings } from '@/ui/texts';
import { PurchasePage } from '../purchase/PurchasePage';
import { OrderFooter } from './OrderFooter';
import { OrderHeader } from './OrderHeader';
import { OrderTotals } from './OrderTotals';
import { useSelectedOrder } from './useSelectedOrder';

/** Status, delivery, products and total of an online order. */
export function OrdersDetailScreen() {
  // Without an order, header, totals and footer are left out, and the empty text says there are no
  // orders instead of no products.
  const { order, loading } = useSelectedOrder();
  return (
    <PurchasePage
      footer={order && <OrderFooter order={order} />}
      empty={strings(order ? 'orders.emptyListProducts' : 'orders.emptyList')}
      header={order && <OrderHeader order={order} />}
      items={order?.items}
      loading={loading}
      totals={order && <OrderTotals order={order} />}
    />
  );
}
