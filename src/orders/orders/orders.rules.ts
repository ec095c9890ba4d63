import type { Order, OrdersState } from './orders.state';

/** Sorts as text: "01/02/2021 10:00:00" becomes "20210201 10:00:00". */
function creationKey({ created_at = '' }: Order): string {
  const [day = '', time = ''] = created_at.split(' ');
  return `${day.split('/').toReversed().join('')} ${time}`;
}

export const newestFirst = (orders: readonly Order[]): Order[] =>
  orders.toSorted((a, b) => creationKey(b).localeCompare(creationKey(a)));

/** The number of the order that is on show, or that is to be loaded. */
export const numberOf = ({ order, incrementId }: Partial<Pick<OrdersState, 'order' | 'incrementId'>>): string =>
  order?.increment_id || incrementId || '';

/** What is known of an order: its own record, or else what the list says of it. */
export const findOrder = ({ order, orders }: Pick<OrdersState, 'order' | 'orders'>, number: string) =>
  [order, ...orders].find((known) => known?.order_id && known.increment_id === number) ?? undefined;
