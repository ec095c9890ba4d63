import { translator } from '../configuration/texts';
import { formatEuros } from '../money';
import { type Deduct, getCheckoutChoices } from '../checkoutChoices';

/** Pays the amount that the customer has chosen, but no more than the other deductions leave. */
export const getGiftCardDeduction: Deduct = ({ customer, language }, left) => {
  const used = getCheckoutChoices(customer).giftCard;
  const cents = Math.min(used?.cents ?? 0, left);
  if (!used || cents === 0) return { cents: 0, cartFields: {} };
  const end = used.number.slice(-4);
  return {
    cents,
    cartFields: {
      gift_card_discount_amount: formatEuros(-cents),
      gift_card_discount_description: translator(language)(`Tarjeta regalo *${end}`, `Gift card *${end}`),
    },
  };
};
