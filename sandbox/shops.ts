/*
 * Answers requests about shops, lockers, pickup points and the postcodes that express delivery
 * serves. The handlers keep no state: they reshape the data of `places` and choose texts by the
 * language of the request.
 */
import type { Locker } from '@/checkout/checkout/checkout.state';
import type { Shop } from '@/instore/shops/shop.state';
import { speak } from './configuration/texts';
import { operation } from './operation';
import { express, pickupPoints, shops as places, storeOfShop } from './places';

/**
 * The place is spread first, so the values below win over fields of the same name. They are equal
 * for all shops, except for the store code, which depends on the shop's id.
 */
const shopOf = (place: (typeof places)[number], language: 'es' | 'en'): Shop => ({
  ...place,
  store_code: storeOfShop(place.id),
  telephone: '900 100 200',
  hours: speak(language)('De lunes a sábado, de 9:00 a 21:30', 'Monday to Saturday, 9:00 to 21:30'),
  can_order: true,
  w540_enabled: true,
  vemoturno_enabled: true,
  digital_ticket_enabled: true,
});

/**
 * `storeOfShop` takes the id of a shop, here `102` or `201`, not that of the locker.
 */
export const lockers: readonly Locker[] = [
  { id: '901', name: 'Consigna Santa Catalina', address: 'Parque de Santa Catalina', store_code: storeOfShop('102') },
  { id: '902', name: 'Consigna Trinidad', address: 'Avenida de la Trinidad, 60', store_code: storeOfShop('201') },
];

export const shops = [
  operation('GET', 'shops', { token: 'anonymous' }, ({ language }) => ({
    shops: places.map((place) => shopOf(place, language)),
  })),

  operation('GET', 'taquillas', { token: 'either' }, () => ({ taquillas: lockers })),

  operation('GET', 'points', { token: 'anonymous' }, () => ({
    pickup_points: pickupPoints.map(({ id, name, address }) => ({ id, name, address })),
  })),

  operation('GET', 'corrivela/check/:postcode', { token: 'anonymous', versioned: false }, ({ params }) => ({
    valid_postcode: express.serves.test(params.postcode),
  })),

  // Somebody who hasn't given a postcode yet.
  operation('GET', 'corrivela/check/', { token: 'anonymous', versioned: false }, () => ({ valid_postcode: false })),
];
