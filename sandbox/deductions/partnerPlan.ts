import { speak } from '../configuration/texts';
import { euros } from '../money';
import { type Deduction, purchaseOf } from '../purchase';
import { balanceOf, cardsOf } from '../loyalty/walletCards';

/** Card of the fuel partner's plan. Its balance pays a part of the purchase if the customer chooses so. */
export const partnerPlan: Deduction = ({ customer, language }, left) => {
  const { plan } = purchaseOf(customer);
  const card = cardsOf(customer).find(({ number }) => number === plan?.number);
  if (!plan || !card) return { cents: 0, shown: { use_bp_card: false } };
  const say = speak(language);
  const balance = balanceOf(card);
  const cents = plan.isBurnt ? Math.min(balance, left) : 0;
  return {
    cents,
    shown: {
      use_bp_card: true,
      bp_card: card.number,
      bp_balance_info: [say(`Tienes ${euros(balance)} en tu tarjeta`, `You have ${euros(balance)} on your card`)],
      can_burn_bp_card: balance > 0,
      burn_bp_card: plan.isBurnt,
      bp_discount_amount: cents > 0 ? euros(-cents) : '',
    },
  };
};
