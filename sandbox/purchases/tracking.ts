/*
 * Simulates the progress of a delivery truck from the clock alone. The time since the purchase
 * left determines the remaining time, and from that follow the minutes, the stops, the messages
 * and the truck's position on a route to the customer's town. Nothing is stored between requests,
 * so each poll recalculates everything. One operation lists the purchases on their way, and the
 * other reports on one of them.
 */
import type { DeliveringEntry, DeliveryTracking } from '@/orders/tracking/trackingDelivery.state';
import { type Language, translator } from '../configuration/texts';
import { ContractError, oneOf } from '../contract';
import { getPositionOnRoute, createRoute } from '../map/route';
import { towns } from '../map/geography';
import { operation, refused } from '../operation';
import { DRIVE_TIME, type Purchase, getDeliveryFields, getOrderNumber, getPurchases, getStage } from './purchases';

/**
 * `id` and `online_order` are the two values that the tracking request needs to find this purchase
 * again. Only online orders have an `increment_id`.
 */
const toDeliveringEntry = (purchase: Purchase, language: Language): DeliveringEntry => {
  const translate = translator(language);
  const { shipping_status, shipping_address } = getDeliveryFields(purchase);
  return {
    id: purchase.id,
    online_order: purchase.isOnline ? '1' : '0',
    increment_id: purchase.isOnline ? getOrderNumber(purchase) : undefined,
    shipping_status,
    shipping_address,
    topbar_title: translate('Tu compra está en camino', 'Your order is on its way'),
    topbar_message: translate('Ver dónde está', 'See where it is'),
  };
};

const MINUTE = 60_000;
/** Number of stops that the truck makes before it reaches the customer. */
const STOPS = 3;

/**
 * The destination is the first town whose name begins the city of the address. If none matches,
 * the route leads to the first town in the list, or to 0, 0 if the list is empty.
 */
function createDeliveryRoute(purchase: Purchase) {
  const { city = '' } = getDeliveryFields(purchase).shipping_address ?? {};
  const { at } = towns.find(({ name }) => city.startsWith(name)) ?? towns[0] ?? { at: [0, 0] };
  return createRoute({ latitude: at[0], longitude: at[1] });
}

/** Messages about the truck's progress. `left` is the remaining time in milliseconds. */
function createProgressMessages(left: number, language: Language): DeliveryTracking {
  const translate = translator(language);
  // Rounding up keeps this at 1 or more while any time is left: 61 seconds give 2 minutes, and the
  // last second still gives 1.
  const minutes = Math.ceil(left / MINUTE);
  // The drive is split into four equal legs, with a stop after each of the first three. With half
  // the time left, 0.5 × 4 gives 2 stops; in the last quarter the result is 0, and the message
  // says that the customer is next.
  const stops = Math.floor((left / DRIVE_TIME) * (STOPS + 1));
  const hour = new Date(Date.now() + left).toLocaleTimeString('es-ES', { hour: '2-digit', minute: '2-digit' });
  const away =
    minutes === 1
      ? translate('A 1 minuto', '1 minute away')
      : translate(`A ${minutes} minutos`, `${minutes} minutes away`);
  const before = translate(
    stops === 1 ? 'Queda 1 parada/nantes de la tuya' : `Quedan ${stops} paradas/nantes de la tuya`,
    stops === 1 ? '1 stop is left/nbefore yours' : `${stops} stops are left/nbefore yours`,
  );
  return {
    time_left: `00:${String(minutes).padStart(2, '0')}`,
    time_message: translate(`Llega en ${minutes} min`, `It comes in ${minutes} min`),
    stop_left: stops,
    stops_left_message: stops === 0 ? translate('Eres la próxima parada', 'You are the next stop') : before,
    calculated_time_message: translate(`Llegada prevista: ${hour}`, `Expected arrival: ${hour}`),
    tab_message: translate(`Sigue a tu camión:/nllega a las ${hour}`, `Follow your truck:/nit comes at ${hour}`),
    truck_time_message: away,
  };
}

/**
 * Leaves out the stops and the expected time, which have no meaning after arrival.
 */
function createArrivalMessages(language: Language): DeliveryTracking {
  const text = translator(language)('Tu compra ha llegado', 'Your order has arrived');
  return { time_left: '00:00', time_message: text, tab_message: text, truck_time_message: text };
}

function getTracking(purchase: Purchase, leftAt: number, language: Language) {
  // Zero stands for arrival, both for a purchase in another stage and for one whose drive time has
  // run out. Without the lower limit, a late request would give negative minutes and a position
  // beyond the end of the route.
  const left = getStage(purchase) === 'delivering' ? Math.max(leftAt + DRIVE_TIME - Date.now(), 0) : 0;
  const route = createDeliveryRoute(purchase);
  // Positions are fractions of the route: with a quarter of the time left the truck is at 0.75,
  // and on arrival it is at 1, the same point as the door.
  const [truck, door] = [getPositionOnRoute(route, 1 - left / DRIVE_TIME), getPositionOnRoute(route, 1)];
  return {
    ...(left ? createProgressMessages(left, language) : createArrivalMessages(language)),
    truck_time_length: 150,
    delivery_truck_lat: truck.latitude.toFixed(6),
    delivery_truck_lon: truck.longitude.toFixed(6),
    delivery_dest_lat: door.latitude.toFixed(6),
    delivery_dest_lon: door.longitude.toFixed(6),
  };
}

/** Requests for the progress of deliveries. */
export const trackingOperations = [
  operation('GET', 'customer/shippingtracking/delivering', { token: 'customer' }, ({ customer, language }) => ({
    delivering: getPurchases(customer)
      .filter((purchase) => getStage(purchase) === 'delivering')
      .map((purchase) => toDeliveringEntry(purchase, language)),
  })),

  operation(
    'GET',
    'customer/shippingtracking/:id',
    { token: 'customer', query: { online_order: oneOf('0', '1') } },
    ({ customer, params, query, language }) => {
      // Id and kind must both match: the id of a ticket sent with `online_order` 1 finds nothing.
      const purchase = getPurchases(customer).find(
        ({ id, isOnline }) => id === params.id && isOnline === (query.online_order === '1'),
      );
      if (!purchase) throw new ContractError(`the customer has bought nothing as ${params.id}`, 404);
      // A purchase that exists but has no departure time gets an ordinary refusal, whereas an
      // unknown id is reported as a breach of the contract.
      return purchase.leftAt ? getTracking(purchase, purchase.leftAt, language) : refused({ code: '-1' }, 404);
    },
  ),
];
