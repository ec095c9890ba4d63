import { type Deduct, type Shopper, getCheckoutChoices } from '../checkoutChoices';
import { getWalletCards } from '../loyalty/walletCards';

/** Discounts of the discount cards in use. */
export const getCardDiscounts = ({ customer }: Shopper, left: number) =>
  getWalletCards(customer).flatMap((card) => {
    const isUsed = getCheckoutChoices(customer).cards?.[card.number] !== undefined;
    const { discount } = card.kind;
    return isUsed && discount !== undefined ? [{ card, cents: Math.round((left * discount) / 100) }] : [];
  });

/** The percentage applies to the price after promotions and public discount codes, so this is the first deduction. */
export const getDiscountCardDeduction: Deduct = (shopper, left) => ({
  cents: getCardDiscounts(shopper, left).reduce((sum, { cents }) => sum + cents, 0),
  cartFields: {},
});
