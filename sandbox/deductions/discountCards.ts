import { type Deduction, type Shopper, purchaseOf } from '../purchase';
import { cardsOf } from '../loyalty/walletCards';

/** What each discount card that the customer uses takes off. */
export const discountsOn = ({ customer }: Shopper, left: number) =>
  cardsOf(customer).flatMap((card) => {
    const isUsed = purchaseOf(customer).cards?.[card.number] !== undefined;
    const { discount } = card.kind;
    return isUsed && discount !== undefined ? [{ card, cents: Math.round((left * discount) / 100) }] : [];
  });

/** They count on what the shop's own offers leave, so they come before all others. */
export const discountCards: Deduction = (shopper, left) => ({
  cents: discountsOn(shopper, left).reduce((sum, { cents }) => sum + cents, 0),
  shown: {},
});
