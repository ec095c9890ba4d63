/*
 * Answers where today's order is. The app first asks for the list of deliveries on their way, then
 * for the details of one by its id. Both answers are fixed samples with texts in the shopper's
 * language, and `TODAYS_ORDER` links them.
 */
import type { DeliveringEntry, DeliveryTracking } from '@/orders/tracking/trackingDelivery.state';
import { speak } from './configuration/texts';
import { Breach, oneOf } from './contract';
import { operation } from './operation';
import { TODAYS_ORDER } from './purchases/purchases';
import { underWay } from './underWay';

/**
 * The details are served only for this `id` together with this `online_order`, so change them
 * along with the check in the second request.
 */
const delivery = (language: 'es' | 'en'): DeliveringEntry => ({
  id: TODAYS_ORDER,
  online_order: '1',
  increment_id: '100007001',
  shipping_status: 'delivering',
  shipping_address: {
    street: 'Calle Perojo, 14',
    city: 'Las Palmas de Gran Canaria',
    postcode: '35002',
    region_label: 'Las Palmas',
  },
  topbar_title: speak(language)(
    'Tu compra llega hoy entre las 18:00 y las 19:00',
    'Your order comes today between 18:00 and 19:00',
  ),
  topbar_message: speak(language)('Ver dónde está', 'See where it is'),
});

/**
 * Nothing counts down here. The 25 minutes appear in `time_left` and in two messages, and the
 * arrival at 18:25 lies within the hour that `delivery` announces. Change them together.
 */
const place = (language: 'es' | 'en'): DeliveryTracking => {
  const say = speak(language);
  return {
    time_left: '00:25',
    time_message: say('Llega en 25 minutos', 'It comes in 25 minutes'),
    stop_left: 2,
    stops_left_message: say('Quedan 2 paradas/nantes de la tuya', '2 stops are left/nbefore yours'),
    calculated_time_message: say('Llegada prevista:/n18:25', 'Expected arrival:/n18:25'),
    tab_message: say('Ver el camión', 'See the truck'),
    truck_time_message: say('A 25 minutos', '25 minutes away'),
    truck_time_length: 120,
    delivery_truck_lat: '28.1235',
    delivery_truck_lon: '-15.4363',
    delivery_dest_lat: '28.1093',
    delivery_dest_lon: '-15.4189',
  };
};

/** Where the deliveries are that are on their way. */
export const tracking = [
  operation('GET', 'customer/shippingtracking/delivering', { token: 'customer' }, ({ language }) => ({
    delivering: underWay.now.delivery ? [delivery(language)] : [],
  })),

  operation(
    'GET',
    'customer/shippingtracking/:id',
    { token: 'customer', query: { online_order: oneOf('0', '1') } },
    ({ params, query, language }) => {
      // The contract admits `0` and `1` for `online_order`, but only `1` finds the order. With
      // `0`, even the right id gets a 404.
      if (params.id !== TODAYS_ORDER || query.online_order !== '1')
        throw new Breach(`nothing is delivered as ${params.id}`, 404);
      return place(language);
    },
  ),
];
