import type { Id } from '@/api/parser';
import type { Shipping } from '@/checkout/checkout/checkout.rules';
import type { Cart } from '@/catalog/cart/cart.state';
import type { PurchaseAddress } from '@/orders/orders/orders.state';
import type { StoreAndLanguage } from './catalog/products';
import type { Customer } from './customers';
import { resettable } from './state';

export type Shopper = StoreAndLanguage & { customer: Pick<Customer, 'id'> };

/** What a customer has chosen for the purchase that is under way, and what ends with it. Amounts are in cents. */
export type Purchase = {
  /** How it reaches the customer, and where it is brought or waits for them. */
  shipping?: { method: Shipping; cents: number; address: PurchaseAddress };
  /** Ids of the rewards that points pay for. */
  rewards?: readonly Id[];
  /** A discount code, typed in the checkout. */
  code?: string;
  /** Codes of the digital coupons that are taken off. */
  coupons?: readonly string[];
  /** The code of the partner's finance card. */
  credioraCode?: string;
  giftCard?: { number: string; cents: number };
  /** The partner plan's card, and whether its balance is spent. */
  plan?: { number: string; isBurnt: boolean };
  /** Wallet cards by their number, with what they pay. */
  cards?: Readonly<Record<string, number>>;
};

const purchases = resettable(() => new Map<string, Purchase>([['1001', { rewards: [1] }]]));

export const purchaseOf = ({ id }: Shopper['customer']): Purchase => purchases.now.get(id) ?? {};

export function choose(customer: Shopper['customer'], changes: Purchase): void {
  purchases.now.set(customer.id, { ...purchaseOf(customer), ...changes });
}

export const endPurchase = ({ id }: Shopper['customer']): void => void purchases.now.delete(id);

/**
 * Something that lowers the price: what it takes off what the ones before it have left, in cents, and how the cart
 * shows it.
 */
export type Deduction = (shopper: Shopper, left: number) => { cents: number; shown: Partial<Cart> };
