import { type Id, isSameId } from '@/api/answer';
import { OrderStatus } from '@/orders/orders/order.rules';
import type { Order } from '@/orders/orders/orders.state';

/** What an order is known by once it has gone out: by its number, or else as the one that its customer didn't have before. */
type Sent = {
  /** As soon as the backend has said it. */
  readonly number?: Id;
  /** The numbers of the orders that they had, if they could be read. */
  readonly before?: readonly Id[];
  /** The cart is emptied once it is made. */
  readonly total: string;
  /** When it went out, while no answer has come: the backend may be making it still. */
  readonly sentAt?: number;
};

/** What the backend calls it, and the number that the customer knows. The backend may not say. */
type Named = { readonly id: Id; readonly number: Id };

export type MadeOrder = {
  readonly is: 'made';
  readonly total: string;
  /** The customer has seen it: the phone may show another app when the order is made, and end this one later. */
  readonly isSeen?: boolean;
} & Named;
/** What became of it isn't clear yet. */
export type OpenOrder =
  | ({ readonly is: 'sent' } & Sent)
  /** Its money is taken on the bank's page. */
  | ({ readonly is: 'atBank' } & Sent & Named)
  /** No answer came, or the bank's page was left. The customer knows it. */
  | ({ readonly is: 'unknown' } & Sent);

/** How far the order is. */
export type OrderCourse =
  | { readonly is: 'notBegun'; readonly before?: readonly Id[] }
  | OpenOrder
  | MadeOrder
  /** The bank has refused its money. */
  | { readonly is: 'refused' };

export const isUnderWay = (order: OrderCourse): order is OpenOrder => ['sent', 'atBank', 'unknown'].includes(order.is);

/** The customer has yet to learn what became of it. */
export const isOpen = (order: OrderCourse): boolean => isUnderWay(order) || (order.is === 'made' && !order.isSeen);

/** The same order, of which the customer knows that nobody knows. */
export const leftOpen = ({ number, before, total, sentAt }: OpenOrder): OrderCourse => ({
  is: 'unknown',
  number,
  before,
  total,
  sentAt,
});

/** So long an order that got no answer holds up the next one, in milliseconds: hardly any takes longer to be made. */
const PATIENCE = 30_000;

/** The backend may be making it at this moment. Nobody waits for a phone's clock that was set back. */
export function isBeingMade({ sentAt = 0 }: OpenOrder): boolean {
  const age = Date.now() - sentAt;
  return age >= 0 && age < PATIENCE;
}

/** The orders that the customer had before this one, if they could be read. */
export const ordersBefore = (order: OrderCourse): readonly Id[] | undefined =>
  order.is === 'notBegun' || isUnderWay(order) ? order.before : undefined;

/** It has come to its end, which takes the place of the checkout's steps. */
export const hasResult = ({ is }: OrderCourse): boolean => is === 'made' || is === 'refused';

/** The gateway waits for its money, or has got none. */
const unpaid: readonly string[] = [OrderStatus.REDSYSPRO_PENDING, OrderStatus.CANCELED];

const madeOrders = (orders: readonly Order[]) => orders.filter(({ status_code = '' }) => !unpaid.includes(status_code));

export const numbersOf = (orders: readonly Order[]): Id[] =>
  madeOrders(orders).flatMap(({ increment_id }) => increment_id ?? []);

/** Whether the customer's orders can tell what became of it. */
export const canBeFound = ({ number, before }: OpenOrder): boolean => Boolean(number || before);

/** The order that went out, among all that the customer has. */
export const findSent = ({ number, before = [] }: OpenOrder, orders: readonly Order[]): Order | undefined =>
  madeOrders(orders).find(({ increment_id: id }) =>
    number ? isSameId(id, number) : id && !before.some((known) => isSameId(known, id)),
  );
