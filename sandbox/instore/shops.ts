/*
 * Answers requests for shops, lockers and pickup points, and tells whether `express` serves a
 * postcode. `toShop` lays the features of a shop's kind and its translated details over the fields
 * of the place. Shops are built anew for each request, because their texts depend on its language;
 * the lockers are the same for everyone.
 */
import type { Locker } from '@/checkout/checkout/checkout.state';
import type { Shop } from '@/instore/shops/shop.state';
import { type Language, type Translate, translator } from '../configuration/texts';
import { operation } from '../operation';
import { type ShopKind, express, pickupPoints, shops as places, storeOfShop } from '../places';
import { shopNetwork } from './wifi';

/**
 * Only the hours are required, since a small shop has nothing else to show.
 */
type ShopDetails = Pick<Shop, 'other_services' | 'special_services' | 'telephone'> & { hours: string };

const inStoreFeatures: Partial<Shop> = {
  w540_enabled: true,
  digital_ticket_enabled: true,
  vemoturno_enabled: true,
  vemoturno_threshold: 3,
  wifi_enabled: true,
  wifi: shopNetwork,
};

/**
 * The `Record` type makes the compiler ask for an entry when a kind is added. Small shops leave
 * the features out rather than setting them to false.
 */
const featuresByKind: Readonly<Record<ShopKind, Partial<Shop>>> = {
  big: { ...inStoreFeatures, can_order: true, has_affluence_info: true },
  town: { ...inStoreFeatures, can_order: true },
  sale: { ...inStoreFeatures, can_order: true, has_affluence_info: true, is_black_friday: true },
  small: {},
};

/** Services and opening hours of a shop. */
function getShopDetails(kind: ShopKind, translate: Translate): ShopDetails {
  if (kind === 'small')
    return { hours: translate('De lunes a sábado, de 8:30 a 14:00', 'Monday to Saturday, 8:30 to 14:00') };
  const telephone = '900 100 200';
  const other_services = translate('Aparcamiento gratuito, cajero automático', 'Free car park, cash machine');
  if (kind === 'town') {
    return {
      telephone,
      other_services,
      hours: translate('De lunes a sábado, de 9:00 a 21:30', 'Monday to Saturday, 9:00 to 21:30'),
    };
  }
  // Big shops and those of kind `sale` end up here, as would a new kind without a branch of its
  // own.
  return {
    telephone,
    other_services,
    special_services: translate(
      'Sushi recién hecho, cafetería, carga para coches eléctricos',
      'Freshly made sushi, café, charging for electric cars',
    ),
    hours: translate(
      'De lunes a sábado, de 9:00 a 22:00. Domingos y festivos, de 9:00 a 15:00',
      'Monday to Saturday, 9:00 to 22:00. Sundays and holidays, 9:00 to 15:00',
    ),
  };
}

/**
 * `kind` is taken out so that it doesn't reach the response. Later spreads win over earlier ones,
 * so features and details override fields of the place with the same name. A place with id 102
 * that isn't small gets the image `102.png`.
 */
export const toShop = ({ kind, ...place }: (typeof places)[number], language: Language): Shop => ({
  ...place,
  ...featuresByKind[kind],
  ...getShopDetails(kind, translator(language)),
  store_code: storeOfShop(place.id),
  image: kind === 'small' ? '' : `${place.id}.png`,
});

/**
 * `storeOfShop` also sets the store code in `toShop`, so a locker and the shop with the same id
 * belong to the same store.
 */
export const lockers: readonly Locker[] = [
  { id: 901, name: 'Consigna Santa Catalina', address: 'Parque de Santa Catalina', store_code: storeOfShop('102') },
  { id: 902, name: 'Consigna Trinidad', address: 'Avenida de la Trinidad, 60', store_code: storeOfShop('201') },
];

/**
 * Pickup points are copied field by field, so a field added to them isn't sent until it is listed
 * here.
 */
export const shopOperations = [
  operation('GET', 'shops', { token: 'anonymous' }, ({ language }) => ({
    shops: places.map((place) => toShop(place, language)),
  })),

  operation('GET', 'taquillas', { token: 'either' }, () => ({ taquillas: lockers })),

  operation('GET', 'points', { token: 'anonymous' }, () => ({
    pickup_points: pickupPoints.map(({ id, name, address }) => ({ id, name, address })),
  })),

  operation('GET', 'corrivela/check/:postcode', { token: 'anonymous', versioned: false }, ({ params }) => ({
    valid_postcode: express.serves.test(params.postcode),
  })),

  // An empty postcode doesn't match the path above.
  operation('GET', 'corrivela/check/', { token: 'anonymous', versioned: false }, () => ({ valid_postcode: false })),
];
