import type { Reward } from '@/checkout/rewards/rewards.rules';
import { type Language, speak } from '../configuration/texts';
import { type Shopper, purchaseOf } from '../purchase';

/** What the shop gives for points. */
export const rewardsIn = (language: Language): Reward[] => {
  const say = speak(language);
  return [
    {
      id: '1',
      name: say('Bolsas de papel', 'Paper bags'),
      vemitos_qty: '10',
      cart_text: say('tus bolsas', 'your bags'),
      type: '0',
    },
    {
      id: '2',
      name: say('Pan de puño', 'Round loaf'),
      vemitos_qty: '40',
      cart_text: say('un pan de puño', 'a round loaf'),
      type: '0',
    },
    {
      id: '3',
      name: say('Envío gratis', 'Free delivery'),
      vemitos_qty: '150',
      cart_text: say('el envío a casa', 'home delivery'),
      type: '1',
    },
    {
      id: '4',
      name: say('Cupón de 5 €', 'Coupon of 5 €'),
      vemitos_qty: '300',
      cart_text: say('un cupón de 5 €', 'a coupon of 5 €'),
      type: '2',
    },
  ];
};

export const rewardsOf = ({ customer, language }: Shopper): Reward[] =>
  rewardsIn(language).filter(({ id }) => purchaseOf(customer).rewards?.includes(String(id)));
