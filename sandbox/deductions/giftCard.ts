import { speak } from '../configuration/texts';
import { euros } from '../money';
import { type Deduction, purchaseOf } from '../purchase';

/** Pays as much of the purchase as the customer wants it to, and comes last: it pays what the discounts have left. */
export const giftCard: Deduction = ({ customer, language }, left) => {
  const used = purchaseOf(customer).giftCard;
  const cents = Math.min(used?.cents ?? 0, left);
  if (!used || cents === 0) return { cents: 0, shown: {} };
  const end = used.number.slice(-4);
  return {
    cents,
    shown: {
      gift_card_discount_amount: euros(-cents),
      gift_card_discount_description: speak(language)(`Tarjeta regalo *${end}`, `Gift card *${end}`),
    },
  };
};
