import { cartFor } from './cart/cartFor';
import { rewardsIn } from './cart/rewards';
import { oneOf, optional } from './contract';
import { operation } from './operation';

/** The points of earlier purchases. */
const savedPoints: Readonly<Record<string, number>> = { '1000': 60, '1001': 240, '1002': 15 };

/** What the cart asks about points before the checkout opens. */
export const shipping = [
  operation('GET', 'vemitos/customer/totalvemitosplusquote', { token: 'customer', versioned: false }, (shopper) => ({
    vemitos: String((savedPoints[shopper.customer.id] ?? 0) + Number(cartFor(shopper).total_vemitos_qty)),
  })),

  operation(
    'GET',
    'vemitos/rewards',
    { token: 'customer', versioned: false, query: { step: optional(oneOf('0')) } },
    ({ language }) => ({ items: rewardsIn(language) }),
  ),
];
