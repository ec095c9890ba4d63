import type { RootState } from '@/app/store';
import type { ShippingMethodQuote } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { matchesSlot } from '@/ui/forms/rules/slot';

type MethodPrices = Pick<ShippingMethodQuote, 'cost' | 'price' | 'vemitos_free'>;
type PricedSlot = Pick<TimeSlot, 'special_price'>;

const ZERO_AMOUNT = '0,00 €';

/** Returns the time slot's own price, or else usually the delivery method's. */
export function getSpecialPriceOrGeneralPrice({ cost, price }: MethodPrices, specialPrice?: string): string {
  if (specialPrice) return specialPrice;
  return cost || price ? (cost ?? '') : ZERO_AMOUNT;
}

/** Returns the price to show for a time slot. If points make the delivery method free, all its time slots are free. */
export const getSlotPrice = (amounts: MethodPrices, { special_price }: PricedSlot): string =>
  amounts.vemitos_free ? (amounts.price ?? '') : getSpecialPriceOrGeneralPrice(amounts, special_price);

/** True if the list of delivery methods shows the prices. The time slots then show none. */
export const showsMethodPrice = ({ AppReducer }: RootState): boolean =>
  Boolean(AppReducer.timeslotRateExceptionConfig?.show_shipping_method_price);

/**
 * Returns the price for the checkout's banner: of the delivery method if its price is shown, or else of the selected
 * time slot.
 */
export function getBannerPrice(
  quote: ShippingMethodQuote,
  chosen: TimeSlot | '' | undefined,
  isMethodPriceShown: boolean,
): string {
  const { price = '', vemitos_free, timeslots = [] } = quote;
  if (isMethodPriceShown) return price;
  const slot = chosen && timeslots.find(matchesSlot(chosen));
  return slot ? (!vemitos_free && slot.special_price) || price : '';
}
