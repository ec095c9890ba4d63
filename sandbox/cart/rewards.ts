import type { Reward } from '@/checkout/rewards/rewards.rules';
import type { StoreAndLanguage } from '../catalog/products';
import { speak } from '../configuration/texts';
import { isDelivering } from '../places';
import { type Shopper, purchaseOf } from '../purchase';

/** Type of the reward that pays for the delivery. */
export const DELIVERY = '1';

/** Rewards that customers can buy with points. */
export const rewardsIn = ({ store, language }: StoreAndLanguage): Reward[] => {
  const say = speak(language);
  const rewards: Reward[] = [
    {
      id: 1,
      name: say('Bolsas de papel', 'Paper bags'),
      vemitos_qty: '10',
      cart_text: say('tus bolsas', 'your bags'),
      type: '0',
    },
    {
      id: 2,
      name: say('Pan de puño', 'Round loaf'),
      vemitos_qty: '40',
      cart_text: say('un pan de puño', 'a round loaf'),
      type: '0',
    },
    {
      id: 3,
      name: say('Envío gratis', 'Free delivery'),
      vemitos_qty: '150',
      cart_text: say('el envío a casa', 'home delivery'),
      type: DELIVERY,
    },
    {
      id: 4,
      name: say('Cupón de 5 €', 'Coupon of 5 €'),
      vemitos_qty: '300',
      cart_text: say('un cupón de 5 €', 'a coupon of 5 €'),
      type: '2',
    },
  ];
  return isDelivering(store) ? rewards : rewards.filter(({ type }) => type !== DELIVERY);
};

export const rewardsOf = (shopper: Shopper): Reward[] =>
  rewardsIn(shopper).filter(({ id }) => purchaseOf(shopper.customer).rewards?.includes(id));
