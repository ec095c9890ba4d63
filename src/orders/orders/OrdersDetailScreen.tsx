import { strings } from '@/ui/texts';
import { PurchasePage } from '../purchase/PurchasePage';
import { OrderBar } from './OrderBar';
import { OrderData } from './OrderData';
import { OrderTotals } from './OrderTotals';
import { useOrder } from './useOrder';

/** Status, delivery, products and total of an online order. */
export function OrdersDetailScreen() {
  const { order, loading } = useOrder();
  return (
    <PurchasePage
      bar={order && <OrderBar order={order} />}
      empty={strings(order ? 'orders.emptyListProducts' : 'orders.emptyList')}
      header={order && <OrderData order={order} />}
      items={order?.items}
      loading={loading}
      totals={order && <OrderTotals order={order} />}
    />
  );
}
