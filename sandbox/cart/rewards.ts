/*
 * Lists the rewards that can be bought with points and picks those that a customer has chosen. The
 * choice is stored as ids in the checkout choices and is matched against the available rewards on
 * each call. The cart calculation then uses the type of a reward to decide its effect.
 */
import type { Reward } from '@/checkout/rewards/rewards.rules';
import type { StoreAndLanguage } from '../catalog/products';
import { translator } from '../configuration/texts';
import { hasDelivery } from '../places';
import { type Shopper, getCheckoutChoices } from '../checkoutChoices';

/** Type of the reward that pays for the delivery. */
export const DELIVERY_REWARD_TYPE = '1';

/** Rewards that customers can buy with points. */
export const getAvailableRewards = ({ store, language }: StoreAndLanguage): Reward[] => {
  const translate = translator(language);
  // Checkout choices refer to `id`, so changing an id changes what a stored choice means. In
  // createCart, type "2" takes a coupon off the amount to pay, the delivery type sets shipping to
  // zero, and type "0" changes no amount.
  const rewards: Reward[] = [
    {
      id: 1,
      name: translate('Bolsas de papel', 'Paper bags'),
      vemitos_qty: '10',
      cart_text: translate('tus bolsas', 'your bags'),
      type: '0',
    },
    {
      id: 2,
      name: translate('Pan de puño', 'Round loaf'),
      vemitos_qty: '40',
      cart_text: translate('un pan de puño', 'a round loaf'),
      type: '0',
    },
    {
      id: 3,
      name: translate('Envío gratis', 'Free delivery'),
      vemitos_qty: '150',
      cart_text: translate('el envío a casa', 'home delivery'),
      type: DELIVERY_REWARD_TYPE,
    },
    {
      id: 4,
      name: translate('Cupón de 5 €', 'Coupon of 5 €'),
      vemitos_qty: '300',
      cart_text: translate('un cupón de 5 €', 'a coupon of 5 €'),
      type: '2',
    },
  ];
  // Stores without delivery don't offer to pay for it.
  return hasDelivery(store) ? rewards : rewards.filter(({ type }) => type !== DELIVERY_REWARD_TYPE);
};

/**
 * A chosen id that the store doesn't offer is ignored, and no stored choice gives an empty list.
 * The order is that of the available rewards.
 */
export const getChosenRewards = (shopper: Shopper): Reward[] =>
  getAvailableRewards(shopper).filter(({ id }) => getCheckoutChoices(shopper.customer).rewards?.includes(id));
