import type { AppThunk } from '@/app/store';
import { type Cart, type CartItem, setCartInfo } from './cart.state';

/** A quantity that the customer has set. It waits to be sent, and then for an answer that knows of it. */
export type QuantityChange = {
  itemId: string;
  productId: string;
  quantity: string;
  timer?: ReturnType<typeof setTimeout>;
  /** The request that carried it. */
  request?: number;
};

const changes = new Map<string, QuantityChange>();

// Each request for the cart is answered with the whole cart. Requests overlap, so they are numbered.
let lastRequest = 0;
let shownRequest = 0;

/** Puts off a line's change until the customer has paused. It takes the place of the line's change before. */
export function waitToSend(change: QuantityChange, delay: number, send: () => void): void {
  clearTimeout(changes.get(change.itemId)?.timer);
  changes.set(change.itemId, { ...change, timer: setTimeout(send, delay) });
}

/** The customer has set a quantity that no answer has confirmed yet. */
export const isChanged = (itemId: string): boolean => changes.has(itemId);

/** Numbers a request, and notes which line's change it carries. */
export function nextRequest(itemId = ''): number {
  const request = ++lastRequest;
  const change = changes.get(itemId);
  if (change) changes.set(itemId, { ...change, timer: undefined, request });
  return request;
}

/** Ends what waits to be sent, of the given lines or of all, and gives it back. */
export function endQuantityChanges(itemIds: readonly string[] = [...changes.keys()]): QuantityChange[] {
  const waiting = itemIds.flatMap((itemId) => changes.get(itemId) ?? []).filter(({ timer }) => timer);
  for (const { itemId, timer } of waiting) {
    clearTimeout(timer);
    changes.delete(itemId);
  }
  return waiting;
}

/** The backend has refused what a request carried: it isn't sent again. */
export function dropRefused(request: number): void {
  for (const change of changes.values()) if (change.request === request) changes.delete(change.itemId);
}

/** What no answer has confirmed yet: it waits, is on its way, or was lost. What waits is left to the caller to send. */
export function takeUnconfirmed(): QuantityChange[] {
  const unconfirmed = [...changes.values()];
  for (const { timer } of unconfirmed) clearTimeout(timer);
  return unconfirmed;
}

/** The line as the request found it, unless the customer has changed it since. */
function upToDate(line: CartItem, request: number): CartItem {
  const change = changes.get(line.item_id);
  if (!change) return line;
  if (!change.request || change.request > request) return { ...line, qty: change.quantity };
  changes.delete(line.item_id);
  return line;
}

/** Stores the cart that answers a request. False when a later request was answered before: neither can be trusted. */
export const storeAnswer =
  (request: number, cart: Cart): AppThunk<boolean> =>
  (dispatch) => {
    if (!cart.items) return true;
    if (request < shownRequest) return false;
    shownRequest = request;
    dispatch(setCartInfo({ ...cart, items: cart.items.map((line) => upToDate(line, request)) }));
    return true;
  };
