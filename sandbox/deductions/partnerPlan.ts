/*
 * Lets the fuel partner's card pay part of the purchase, and tells the app which card is chosen
 * and what it holds.
 */
import { translator } from '../configuration/texts';
import { formatEuros } from '../money';
import { type Deduct, getCheckoutChoices } from '../checkoutChoices';
import { getBalance, getWalletCards } from '../loyalty/walletCards';

/** Pays with the balance of the fuel partner's card, if the customer has chosen so. */
export const getPartnerPlanDeduction: Deduct = ({ customer, language }, left) => {
  const { plan } = getCheckoutChoices(customer);
  // A chosen number that isn't in this customer's wallet counts as no choice.
  const card = getWalletCards(customer).find(({ number }) => number === plan?.number);
  if (!plan || !card) return { cents: 0, cartFields: { use_bp_card: false } };
  const translate = translator(language);
  const balance = getBalance(card);
  // A balance of 500 cents pays 320 if only 320 are left. Without `usesBalance`, the card is still
  // shown but pays nothing.
  const cents = plan.usesBalance ? Math.min(balance, left) : 0;
  return {
    cents,
    cartFields: {
      use_bp_card: true,
      bp_card: card.number,
      bp_balance_info: [
        translate(`Tienes ${formatEuros(balance)} en tu tarjeta`, `You have ${formatEuros(balance)} on your card`),
      ],
      can_burn_bp_card: balance > 0,
      burn_bp_card: plan.usesBalance,
      bp_discount_amount: cents > 0 ? formatEuros(-cents) : '',
    },
  };
};
