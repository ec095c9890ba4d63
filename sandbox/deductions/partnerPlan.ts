import { translator } from '../configuration/texts';
import { euros } from '../money';
import { type Deduction, checkoutChoicesOf } from '../checkoutChoices';
import { balanceOf, cardsOf } from '../loyalty/walletCards';

/** Card of the fuel partner's plan. Its balance pays a part of the purchase if the customer chooses so. */
export const partnerPlan: Deduction = ({ customer, language }, left) => {
  const { plan } = checkoutChoicesOf(customer);
  const card = cardsOf(customer).find(({ number }) => number === plan?.number);
  if (!plan || !card) return { cents: 0, cartFields: { use_bp_card: false } };
  const translate = translator(language);
  const balance = balanceOf(card);
  const cents = plan.usesBalance ? Math.min(balance, left) : 0;
  return {
    cents,
    cartFields: {
      use_bp_card: true,
      bp_card: card.number,
      bp_balance_info: [translate(`Tienes ${euros(balance)} en tu tarjeta`, `You have ${euros(balance)} on your card`)],
      can_burn_bp_card: balance > 0,
      burn_bp_card: plan.usesBalance,
      bp_discount_amount: cents > 0 ? euros(-cents) : '',
    },
  };
};
