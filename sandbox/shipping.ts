import type { ShippingMethodQuote, ShippingQuote } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { cartFor } from './cart/cartFor';
import { rewardsIn } from './cart/rewards';
import { freeFrom } from './configuration/loyalty';
import { speak } from './configuration/texts';
import { oneOf, optional } from './contract';
import { euros } from './money';
import { operation, refused } from './operation';

const DAY = 24 * 60 * 60 * 1000;
const hours = ['09:00', '12:00', '15:00', '18:00', '21:00'];

/** Of the next days, from tomorrow. Of each day, one time is taken already. */
const timeSlots = (): TimeSlot[] =>
  [1, 2, 3, 4].flatMap((day) => {
    const date = new Date(Date.now() + day * DAY).toLocaleDateString('es-ES', {
      day: '2-digit',
      month: '2-digit',
      year: 'numeric',
    });
    return hours.slice(1).map((end, index) => ({
      id: String(index + 1),
      date,
      start_time: hours[index] ?? '',
      end_time: end,
      available: index !== day % 4,
    }));
  });

/** Enough points make a way of delivery free. */
function quote(title: string, cents: number, points: number, enough: number): ShippingMethodQuote {
  const isFree = points >= enough;
  const price = euros(isFree ? 0 : cents);
  return { active: true, price, cost: price, carrier_title: title, vemitos_free: isFree, timeslots: timeSlots() };
}

/** The points of earlier purchases. */
const savedPoints: Readonly<Record<string, number>> = { '1000': 60, '1001': 240, '1002': 15 };

/** What the cart asks about delivery and points before the checkout opens. */
export const shipping = [
  operation('GET', 'cart/shipping', { token: 'customer' }, (shopper): ShippingQuote | Response => {
    const say = speak(shopper.language);
    const cart = cartFor(shopper);
    if (cart.items?.length === 0) {
      return refused({ code: '-1', message: say('Tu carrito está vacío.', 'Your cart is empty.') });
    }
    const points = Number(cart.total_vemitos_qty);
    return {
      code: '0',
      message: '',
      cart_info: cart,
      delivery: quote(say('Envío a casa', 'Home delivery'), 595, points, freeFrom.delivery),
      pickup: quote(say('Recogida en tienda', 'Store pickup'), 295, points, freeFrom.pickup),
      pickup_point: { active: false, timeslots: [] },
      taquillas: { active: false, timeslots: [] },
    };
  }),

  // Nobody can book a time yet.
  operation('GET', 'timeslots/book', { token: 'customer' }, () => refused({ code: '-1', message: '' })),

  operation('GET', 'vemitos/customer/totalvemitosplusquote', { token: 'customer', versioned: false }, (shopper) => ({
    vemitos: String((savedPoints[shopper.customer.id] ?? 0) + Number(cartFor(shopper).total_vemitos_qty)),
  })),

  operation(
    'GET',
    'vemitos/rewards',
    { token: 'customer', versioned: false, query: { step: optional(oneOf('0')) } },
    ({ language }) => ({ items: rewardsIn(language) }),
  ),
];
