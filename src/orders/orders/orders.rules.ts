import { type Id, isSameId } from '@/api/parser';
import type { Order, OrdersState } from './orders.state';

/** Returns the date of a purchase as "YYYY-MM-DD". */
export const getPurchaseDate = ({ created_at = '' }: Pick<Order, 'created_at'>): string =>
  created_at.replace(/ .*/, '').split('/').toReversed().join('-');

const getCreationSortKey = (order: Order): string =>
  `${getPurchaseDate(order)} ${order.created_at?.split(' ')[1] ?? ''}`;

export const sortNewestFirst = (orders: readonly Order[]): Order[] =>
  orders.toSorted((a, b) => getCreationSortKey(b).localeCompare(getCreationSortKey(a)));

/** Returns the number of the selected order, loaded or not. */
export const getOrderNumber = ({ order, incrementId }: Partial<Pick<OrdersState, 'order' | 'incrementId'>>): Id =>
  order?.increment_id || incrementId || '';

/** Returns the order with this number: the selected one, or else the one from the list, which may have fewer fields. */
export const findOrder = ({ order, orders }: Pick<OrdersState, 'order' | 'orders'>, number: Id) =>
  [order, ...orders].find((known) => known?.order_id && isSameId(known.increment_id, number)) ?? undefined;
