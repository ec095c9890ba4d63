import type { RootState } from '@/app/store';
import type { ShippingMethodQuote } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { isSlot } from '@/ui/forms/rules/slot';

type Amounts = Pick<ShippingMethodQuote, 'cost' | 'price' | 'vemitos_free'>;
type Priced = Pick<TimeSlot, 'special_price'>;

const NOTHING = '0,00 €';

/** What an hour costs: its own price, or else what the way of delivery does. */
export function getSpecialPriceOrGeneralPrice({ cost, price }: Amounts, specialPrice?: string): string {
  if (specialPrice) return specialPrice;
  return cost || price ? (cost ?? '') : NOTHING;
}

/** The same, as an hour shows it. Points that make a way of delivery free make all of its hours free. */
export const priceOfHour = (amounts: Amounts, { special_price }: Priced): string =>
  amounts.vemitos_free ? (amounts.price ?? '') : getSpecialPriceOrGeneralPrice(amounts, special_price);

/** The price stands beside each way of delivery, and no hour has one of its own. */
export const showsMethodPrice = ({ AppReducer }: RootState): boolean =>
  Boolean(AppReducer.timeslotRateExceptionConfig?.show_shipping_method_price);

/** What the head of the page says: the price of the way, where that is shown, or else that of the chosen hour. */
export function priceOfChoice(
  quote: ShippingMethodQuote,
  chosen: TimeSlot | '' | undefined,
  isMethodPriceShown: boolean,
): string {
  const { price = '', vemitos_free, timeslots = [] } = quote;
  if (isMethodPriceShown) return price;
  const hours = chosen && timeslots.find(isSlot(chosen));
  return hours ? (!vemitos_free && hours.special_price) || price : '';
}
