import { type Id, isSameId } from '@/api/parser';
import type { Order, OrdersState } from './orders.state';

/** The day of a purchase: "01/02/2021 10:00:00" was on "2021-02-01". */
export const dayOf = ({ created_at = '' }: Pick<Order, 'created_at'>): string =>
  created_at.replace(/ .*/, '').split('/').toReversed().join('-');

/** Sorts as text. */
const creationKey = (order: Order): string => `${dayOf(order)} ${order.created_at?.split(' ')[1] ?? ''}`;

export const newestFirst = (orders: readonly Order[]): Order[] =>
  orders.toSorted((a, b) => creationKey(b).localeCompare(creationKey(a)));

/** The number of the order that is on show, or that is to be loaded. */
export const numberOf = ({ order, incrementId }: Partial<Pick<OrdersState, 'order' | 'incrementId'>>): Id =>
  order?.increment_id || incrementId || '';

/** What is known of an order: its own record, or else what the list says of it. */
export const findOrder = ({ order, orders }: Pick<OrdersState, 'order' | 'orders'>, number: Id) =>
  [order, ...orders].find((known) => known?.order_id && isSameId(known.increment_id, number)) ?? undefined;
