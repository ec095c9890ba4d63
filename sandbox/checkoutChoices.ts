import type { Id } from '@/api/parser';
import type { Shipping } from '@/checkout/checkout/checkout.rules';
import type { Cart } from '@/catalog/cart/cart.state';
import type { PurchaseAddress } from '@/orders/orders/orders.state';
import type { StoreAndLanguage } from './catalog/products';
import type { Customer } from './customers';
import { createResettableState } from './state';

export type Shopper = StoreAndLanguage & { customer: Pick<Customer, 'id'> };

/** Choices for a customer's next order. Amounts are in cents. */
export type CheckoutChoices = {
  /** Shipping method with its price, and the delivery or pickup address. */
  shipping?: { method: Shipping; cents: number; address: PurchaseAddress };
  /** Ids of the rewards that the customer buys with points. */
  rewards?: readonly Id[];
  /** Public discount code. */
  code?: string;
  /** Codes of the digital coupons that the customer has activated. */
  coupons?: readonly string[];
  /** Discount code of the partner's finance card. */
  credioraCode?: string;
  giftCard?: { number: string; cents: number };
  /** Card of the fuel partner's plan, and whether to pay with its balance. */
  plan?: { number: string; usesBalance: boolean };
  /** Cents to pay with each wallet card, by card number. 0 for discount cards. */
  cards?: Readonly<Record<string, number>>;
};

const choicesByCustomer = createResettableState(() => new Map<string, CheckoutChoices>([['1001', { rewards: [1] }]]));

export const getCheckoutChoices = ({ id }: Shopper['customer']): CheckoutChoices => choicesByCustomer.now.get(id) ?? {};

export function updateCheckoutChoices(customer: Shopper['customer'], changes: CheckoutChoices): void {
  choicesByCustomer.now.set(customer.id, { ...getCheckoutChoices(customer), ...changes });
}

export const clearCheckoutChoices = ({ id }: Shopper['customer']): void => void choicesByCustomer.now.delete(id);

/**
 * Calculates how much a discount or a card takes off the price. `left` is the price after the previous deductions, in
 * cents. `cartFields` shows the result in the cart.
 */
export type Deduct = (shopper: Shopper, left: number) => { cents: number; cartFields: Partial<Cart> };
