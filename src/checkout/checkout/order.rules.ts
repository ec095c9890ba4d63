import { type Id, isSameId } from '@/api/parser';
import type { RootState } from '@/app/store';
import { OrderStatus, isCanceled } from '@/orders/orders/order.rules';
import type { Order } from '@/orders/orders/orders.state';

/**
 * An order that was sent, and whose result the customer hasn't seen. All of them are in one list, for all customers of
 * the phone. It survives a logout, a restart and a crash.
 */
export type SentOrder = {
  readonly customerId: Id;
  /**
   * `open`: the result is unknown, and the customer may be charged. `refused`: the backend or the bank has refused it.
   * It may still turn out to be made, if only a duplicate was refused. `made`: the customer hasn't seen it yet.
   */
  readonly is: 'open' | 'refused' | 'made';
  /** True if another order was made since. The customer is no longer waiting for this one. */
  readonly isExtra?: boolean;
  /** The backend's id, and the number that customers see. Both are empty until the backend has responded. */
  readonly id: Id;
  readonly number: Id;
  /** Numbers of the customer's other orders. Missing if they couldn't be fetched. */
  readonly before?: readonly Id[];
  readonly total: string;
  /** Amount that the card is charged, after the wallet cards. Missing in orders of earlier versions. */
  readonly charged?: string;
  /** Missing if the customer doesn't pay on the bank's page. Nothing can have been paid before it has opened. */
  readonly bankPage?: 'awaited' | 'opened';
  /** Timestamp in milliseconds. Never changes, and identifies the order. */
  readonly sentAt: number;
  /** Since when the app has been expecting the result: the order was sent, or the bank's page was left. */
  readonly waitingSince: number;
  /** How often the order was missing among the customer's orders since then. Default: 0. */
  readonly misses?: number;
};

/** Page that the checkout shows. It isn't saved. */
export type CheckoutPage =
  /** Set `sentAt` if the checkout still contains the choices with which that order was sent. */
  | { readonly is: 'steps' | 'question'; readonly sentAt?: number }
  /** The page's URL is `paymentRedirectUrl`. */
  | { readonly is: 'bank'; readonly sentAt: number }
  /** The bank has refused the payment. */
  | { readonly is: 'refusal' }
  | { readonly is: 'result'; readonly order: SentOrder };

/** Returns the sent orders of the current customer, the latest last. */
export const getOwnOrders = ({ AccessDataReducer, CheckoutReducer }: RootState): readonly SentOrder[] =>
  CheckoutReducer.sentOrders.filter(({ customerId }) => isSameId(customerId, AccessDataReducer.id));

/** Returns the latest order that the customer is waiting for. Another order may be a duplicate of it. */
export const getAwaitedOrder = (state: RootState): SentOrder | undefined =>
  getOwnOrders(state).findLast(({ is, isExtra }) => is === 'open' && !isExtra);

/** True if the customer is waiting for an order, or sees the result of one. */
export const isOrderStarted = (state: RootState): boolean =>
  state.CheckoutReducer.page.is !== 'steps' || getAwaitedOrder(state) !== undefined;

export const getChargedAmount = ({ charged, total }: SentOrder): string => charged || total;

/** Returns the amounts of all payments that may still go through, or an empty string if there are none. */
export const getOpenTotal = (state: RootState): string =>
  getOwnOrders(state)
    .filter(({ is }) => is === 'open')
    .map(getChargedAmount)
    .join(' + ');

/** True if an order can't have been paid, because its response got lost and the bank's page never opened. */
export const hasMissedBankPage = ({ is, bankPage }: SentOrder): boolean => is === 'open' && bankPage === 'awaited';

// Times in milliseconds

/** In this time, the backend may still be creating an order although its response got lost. */
const USUAL_CREATION_TIME = 30_000;
/** After this time, an order that is still missing counts as not made. */
const MAX_CREATION_TIME = 120_000;
/** Time in which the bank usually completes a payment. */
const USUAL_PAYMENT_TIME = 300_000;
/** After this time, an unpaid order counts as abandoned. */
const MAX_PAYMENT_TIME = 3_600_000;
/**
 * The app only gives up an order that was missing this often. The phone's clock alone proves nothing: it may have been
 * set forward. Polling takes about a minute for so many requests.
 */
const MIN_MISSES = 8;

/** True if the app has been waiting for less than `time`. False if the phone's clock was set back meanwhile. */
function hasWaitedLessThan(time: number, { waitingSince }: SentOrder): boolean {
  const waited = Date.now() - waitingSince;
  return waited >= 0 && waited < time;
}

/** True if the backend may still be creating the order. It has already created an order with a number. */
export const isBeingCreated = (order: SentOrder): boolean =>
  order.is === 'open' && !order.isExtra && !order.number && hasWaitedLessThan(USUAL_CREATION_TIME, order);

/**
 * True if an order may use up the reserved time slot at any moment. An order whose result is still unclear after some
 * minutes probably never will.
 */
export function mayTakeTimeSlot(state: RootState): boolean {
  const order = getAwaitedOrder(state);
  return state.CheckoutReducer.page.is === 'bank' || (order ? hasWaitedLessThan(USUAL_PAYMENT_TIME, order) : false);
}

/** True while the bank's page reports the only missing result itself, unless the payment takes unusually long. */
export function isOnlyAtBank(state: RootState): boolean {
  const { page } = state.CheckoutReducer;
  const [order, ...others] = getOwnOrders(state).filter(({ is }) => is !== 'made');
  const isAtBank = page.is === 'bank' && order?.sentAt === page.sentAt && others.length === 0;
  return isAtBank && hasWaitedLessThan(USUAL_PAYMENT_TIME, order);
}

/** True if the order can be found among the customer's orders. */
export const canBeFound = ({ number, before }: SentOrder): boolean => Boolean(number || before);

const unpaidStatuses: readonly string[] = [OrderStatus.REDSYSPRO_PENDING, OrderStatus.CANCELED];

const filterMadeOrders = (orders: readonly Order[]) =>
  orders.filter(({ status_code = '' }) => !unpaidStatuses.includes(status_code));

export const getMadeOrderNumbers = (orders: readonly Order[]): Id[] =>
  filterMadeOrders(orders).flatMap(({ increment_id }) => increment_id ?? []);

/**
 * Marks an order as made. The customer's other orders become extra, unless this one is. They also get its number, so
 * that an order without a number isn't mistaken for it.
 */
export const addMadeOrder = (sent: readonly SentOrder[], made: SentOrder): readonly SentOrder[] => [
  ...sent
    .filter(({ sentAt }) => sentAt !== made.sentAt)
    .map((other) => ({
      ...other,
      isExtra: other.isExtra || (other.is !== 'made' && !made.isExtra),
      before: other.before && [...other.before, made.number],
    })),
  { ...made, is: 'made' },
];

/** Finds a sent order among the orders that the backend lists. One without a number is the order that is new. */
function findListedOrder({ number, before, sentAt }: SentOrder, sent: readonly SentOrder[], orders: readonly Order[]) {
  const others = sent.flatMap((other) => (other.sentAt === sentAt ? [] : other.number));
  const isKnown = (id: Id) => [...(before ?? []), ...others].some((known) => isSameId(known, id));
  return filterMadeOrders(orders).find(({ increment_id: id }) =>
    number ? isSameId(id, number) : before && id && !isKnown(id),
  );
}

/**
 * Marks the customer's sent orders as made if the backend lists them. Begins with the latest one: if several orders have
 * no number, a new order is most likely that one.
 */
export function matchSentOrders(sent: readonly SentOrder[], orders: readonly Order[]): readonly SentOrder[] {
  // A time in the future means that the phone's clock was set back.
  const corrected = sent.map((order) => ({
    ...order,
    waitingSince: Math.min(order.waitingSince, Date.now()),
    misses: (order.misses ?? 0) + 1,
  }));
  return corrected.reduceRight<readonly SentOrder[]>((matched, { sentAt }) => {
    const order = matched.find((each) => each.sentAt === sentAt);
    const listed = order?.is !== 'made' && order && findListedOrder(order, matched, orders);
    if (!listed) return matched;
    const { order_id: id = '', increment_id: number = '', grand_total: total = order.total } = listed;
    return addMadeOrder(matched, { ...order, id, number, total });
  }, corrected);
}

/** True if the order was made, or if the customer may still be charged for it. */
export function isStillExpected(order: SentOrder, orders: readonly Order[]): boolean {
  const { is, number, bankPage, misses = 0 } = order;
  if (is === 'made') return true;
  if (number && orders.some((each) => isSameId(each.increment_id, number) && isCanceled(each))) return false;
  const isCreated = number || bankPage === 'opened';
  return misses < MIN_MISSES || hasWaitedLessThan(isCreated ? MAX_PAYMENT_TIME : MAX_CREATION_TIME, order);
}
