import { isSameId } from '@/api/parser';
import type { RootState } from '@/app/store';
import type { SentOrder } from '@/checkout/checkout/order.rules';

/**
 * Returns the total of a made order, or `undefined` while it is loading. The cart's total is only a fallback: somebody
 * else with the same account may have changed the cart while the order was being sent.
 */
export function getOrderTotal({ OrdersReducer }: RootState, order: SentOrder): string | undefined {
  const listed = OrdersReducer.orders.find(({ increment_id: id }) => id && isSameId(id, order.number));
  return listed?.grand_total ?? (OrdersReducer.isLoading ? undefined : order.total);
}
