import type { Order } from './orders.state';

/** Sorts as text: "01/02/2021 10:00:00" becomes "20210201 10:00:00". */
function creationKey({ created_at = '' }: Order): string {
  const [day = '', time = ''] = created_at.split(' ');
  return `${day.split('/').toReversed().join('')} ${time}`;
}

export const newestFirst = (orders: readonly Order[]): Order[] =>
  orders.toSorted((a, b) => creationKey(b).localeCompare(creationKey(a)));
