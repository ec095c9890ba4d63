import { type Id, isSameId } from '@/api/parser';
import type { RootState } from '@/app/store';
import { OrderStatus, isCanceled } from '@/orders/orders/order.rules';
import type { Order } from '@/orders/orders/orders.state';
import type { CheckoutState } from './checkout.state';

/** Identifies a sent order among the customer's orders: by its number, or as the one that isn't in `before`. */
type SentOrder = {
  /** Unknown until the backend has responded. */
  readonly number?: Id;
  /** Numbers of earlier orders. Missing if they couldn't be fetched. */
  readonly before?: readonly Id[];
  /** The cart's total when the order was sent. */
  readonly total: string;
  /** Timestamp in milliseconds. */
  readonly sentAt?: number;
};

/** The backend's id, and the number that customers see. Empty if the response doesn't contain them. */
type OrderIds = { readonly id: Id; readonly number: Id };

export type MadeOrder = {
  readonly is: 'made';
  readonly total: string;
  /** True once the customer has seen the result. Until then, each start of the app shows it again. */
  readonly isSeen?: boolean;
} & OrderIds;

/** An order whose result isn't known yet. */
export type PendingOrder =
  | ({ readonly is: 'sent' } & SentOrder)
  /** The customer is paying on the bank's page. */
  | ({ readonly is: 'atBank' } & SentOrder & OrderIds)
  /** For example, the response got lost, or the customer has left the bank's page. */
  | ({ readonly is: 'unknown' } & SentOrder);

export type OrderProgress =
  | { readonly is: 'notBegun'; readonly before?: readonly Id[] }
  | PendingOrder
  | MadeOrder
  /** The bank has refused the payment. */
  | { readonly is: 'refused' };

/** True if the customer has ordered, or sees the result of an order. */
export const isOrderStarted = ({ CheckoutReducer }: RootState): boolean => CheckoutReducer.order.is !== 'notBegun';

export const isOrderPending = (order: OrderProgress): order is PendingOrder =>
  ['sent', 'atBank', 'unknown'].includes(order.is);

export const isMadeButUnseen = (order: OrderProgress): order is MadeOrder => order.is === 'made' && !order.isSeen;

/** The current order, and earlier ones that may still be paid at the bank. */
type CheckoutOrders = Pick<CheckoutState, 'order' | 'earlierOrders'>;

/** True while there is an order whose result the customer hasn't seen. */
export const isResultPending = ({ order, earlierOrders }: CheckoutOrders): boolean =>
  isOrderPending(order) || isMadeButUnseen(order) || earlierOrders.length > 0;

export const toUnknownOrder = ({ number, before, total, sentAt }: PendingOrder): OrderProgress => ({
  is: 'unknown',
  number,
  before,
  total,
  sentAt,
});

/** How long an order without a response blocks the next one, in milliseconds. */
const ORDER_BLOCK_TIME = 30_000;

/** True if the backend may still be creating the order. */
export function isBeingCreated(order: OrderProgress): boolean {
  // The backend has already created an order with a number. Only its payment at the bank is pending.
  if (!isOrderPending(order) || order.number) return false;
  const age = Date.now() - (order.sentAt ?? 0);
  // The age is negative if the phone's clock was set back.
  return age >= 0 && age < ORDER_BLOCK_TIME;
}

/** Time in which the backend or the bank usually completes an order, in milliseconds. */
const USUAL_PAYMENT_TIME = 300_000;

/**
 * True if the order may use up the reserved time slot at any moment. An order whose result is still unclear after some
 * minutes probably never will.
 */
export const mayTakeTimeSlot = (order: OrderProgress): boolean =>
  isOrderPending(order) && (order.is !== 'unknown' || Date.now() - (order.sentAt ?? 0) < USUAL_PAYMENT_TIME);

/**
 * Returns the numbers of the customer's orders, or `undefined` if they are unknown. Includes the orders at the bank,
 * which may be paid later. Any other number belongs to a new order.
 */
export function getExistingOrderNumbers({ order, earlierOrders }: CheckoutOrders): readonly Id[] | undefined {
  const { before } = order.is === 'notBegun' || isOrderPending(order) ? order : {};
  const atBank = [order, ...earlierOrders].flatMap((each) => (isOrderPending(each) && each.number) || []);
  return before && [...before, ...atBank];
}

/** True if the checkout shows the order's result instead of its steps. */
export const hasResult = ({ is }: OrderProgress): boolean => is === 'made' || is === 'refused';

const unpaidStatuses: readonly string[] = [OrderStatus.REDSYSPRO_PENDING, OrderStatus.CANCELED];

const filterMadeOrders = (orders: readonly Order[]) =>
  orders.filter(({ status_code = '' }) => !unpaidStatuses.includes(status_code));

export const getMadeOrderNumbers = (orders: readonly Order[]): Id[] =>
  filterMadeOrders(orders).flatMap(({ increment_id }) => increment_id ?? []);

/** Finds a sent order among the customer's orders. Ignores unpaid orders. */
export const findSentOrder = ({ number, before = [] }: PendingOrder, orders: readonly Order[]): Order | undefined =>
  filterMadeOrders(orders).find(({ increment_id: id }) =>
    number ? isSameId(id, number) : id && !before.some((known) => isSameId(known, id)),
  );

/** True if `findSentOrder` can recognise the order. */
export const canBeFound = ({ number, before }: PendingOrder): boolean => Boolean(number || before);

/** After this time, the app no longer expects a payment on the bank's page. In milliseconds. */
const MAX_PAYMENT_TIME = 3_600_000;

/**
 * True if the bank may still charge the customer for an unpaid order. The bank may need some minutes for a payment.
 * Meanwhile the order looks as if the customer had left the page without paying, and may be missing in `orders`.
 */
export function mayBePaid({ number, sentAt = 0 }: PendingOrder, orders: readonly Order[]): boolean {
  if (!number || Date.now() - sentAt >= MAX_PAYMENT_TIME) return false;
  return !orders.some((order) => isSameId(order.increment_id, number) && isCanceled(order));
}

/**
 * True if the checkout may show another order instead. False for a made order, even if only `orders` shows that it was
 * made. Also false for a pending order without a number: `replaceCurrentOrder` would drop it.
 */
export const canBeReplaced = (order: OrderProgress, orders: readonly Order[]): boolean =>
  isOrderPending(order) ? Boolean(order.number) && !findSentOrder(order, orders) : order.is !== 'made';
