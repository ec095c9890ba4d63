import type { ShippingMethodQuote } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';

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

/** What the head of the page says: the price of the way, where that is shown, or else that of the chosen hour. */
export function priceOfChoice(
  { price = '', vemitos_free }: Amounts,
  hours: Priced | '' | undefined,
  showsMethodPrice: boolean,
): string {
  if (showsMethodPrice) return price;
  if (!hours) return '';
  return (!vemitos_free && hours.special_price) || price;
}
