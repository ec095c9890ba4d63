import { type Id, isSameId } from '@/api/parser';
import { OrderStatus, isCanceled } from '@/orders/orders/order.rules';
import type { Order } from '@/orders/orders/orders.state';
import type { CheckoutState } from './checkout.state';

/** What an order is known by once it has gone out: by its number, or else as the one that its customer didn't have before. */
type Sent = {
  /** As soon as the backend has said it. */
  readonly number?: Id;
  /** The numbers of the orders that they had, if they could be read. */
  readonly before?: readonly Id[];
  /** The cart is emptied once it is made. */
  readonly total: string;
  /** When it was sent. */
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
export type OrderProgress =
  | { readonly is: 'notBegun'; readonly before?: readonly Id[] }
  | OpenOrder
  | MadeOrder
  /** The bank has refused its money. */
  | { readonly is: 'refused' };

export const isOrderPending = (order: OrderProgress): order is OpenOrder =>
  ['sent', 'atBank', 'unknown'].includes(order.is);

/** Whether the customer hasn't seen yet that the order was made. */
export const isUnseen = (order: OrderProgress): order is MadeOrder => order.is === 'made' && !order.isSeen;

type Orders = Pick<CheckoutState, 'order' | 'earlierOrders'>;

/** Whether the customer hasn't seen the result of an order yet. */
export const isResultPending = ({ order, earlierOrders }: Orders): boolean =>
  isOrderPending(order) || isUnseen(order) || earlierOrders.length > 0;

/** The same order, of which the customer knows that nobody knows. */
export const toUnknownOrder = ({ number, before, total, sentAt }: OpenOrder): OrderProgress => ({
  is: 'unknown',
  number,
  before,
  total,
  sentAt,
});

/** So long an order that got no answer holds up the next one, in milliseconds: hardly any takes longer to be made. */
const PATIENCE = 30_000;

/** The backend may be making it at this moment. Nobody waits for a phone's clock that was set back. */
export function isBeingMade(order: OrderProgress): boolean {
  // An order with a number has been made, and is paid at the bank.
  if (!isOrderPending(order) || order.number) return false;
  const age = Date.now() - (order.sentAt ?? 0);
  return age >= 0 && age < PATIENCE;
}

/** Longer than the backend or the bank usually needs for an order, in milliseconds. */
const USUAL_LIMIT = 300_000;

/** Whether the order may take the reserved time slot at any moment. One that was left at the bank may never be paid. */
export const mayTakeTimeSlot = (order: OrderProgress): boolean =>
  isOrderPending(order) && (order.is !== 'unknown' || Date.now() - (order.sentAt ?? 0) < USUAL_LIMIT);

/** The numbers of the orders that the customer had before the next one, if they could be fetched. */
export function ordersBefore({ order, earlierOrders }: Orders): readonly Id[] | undefined {
  const { before } = order.is === 'notBegun' || isOrderPending(order) ? order : {};
  const atBank = [order, ...earlierOrders].flatMap((each) => (isOrderPending(each) && each.number) || []);
  return before && [...before, ...atBank];
}

/** It has come to its end, which takes the place of the checkout's steps. */
export const hasResult = ({ is }: OrderProgress): boolean => is === 'made' || is === 'refused';

/** The gateway waits for its money, or has got none. */
const unpaid: readonly string[] = [OrderStatus.REDSYSPRO_PENDING, OrderStatus.CANCELED];

const madeOrders = (orders: readonly Order[]) => orders.filter(({ status_code = '' }) => !unpaid.includes(status_code));

export const numbersOf = (orders: readonly Order[]): Id[] =>
  madeOrders(orders).flatMap(({ increment_id }) => increment_id ?? []);

/** Longer than any bank's page accepts a payment, in milliseconds. */
const PAYMENT_LIMIT = 3_600_000;

/**
 * Whether the bank may still take the money for an order: it needs up to some minutes for a payment, and nobody can tell
 * that from a page that was left without paying. The backend may not list an unpaid order.
 */
export function mayBePaid({ number, sentAt = 0 }: OpenOrder, orders: readonly Order[]): boolean {
  if (!number || Date.now() - sentAt >= PAYMENT_LIMIT) return false;
  return !orders.some((order) => isSameId(order.increment_id, number) && isCanceled(order));
}

/** Whether another order may take its place on the screen: it hasn't been made, and is found again by its number. */
export const canBeReplaced = (order: OrderProgress, orders: readonly Order[]): boolean =>
  isOrderPending(order) ? Boolean(order.number) && !findSent(order, orders) : order.is !== 'made';

/** Whether the customer's orders can tell what became of it. */
export const canBeFound = ({ number, before }: OpenOrder): boolean => Boolean(number || before);

/** The order that went out, among all that the customer has. */
export const findSent = ({ number, before = [] }: OpenOrder, orders: readonly Order[]): Order | undefined =>
  madeOrders(orders).find(({ increment_id: id }) =>
    number ? isSameId(id, number) : id && !before.some((known) => isSameId(known, id)),
  );
