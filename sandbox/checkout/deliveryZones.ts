/*
 * Finds out which store serves a postcode and moves customers to the store for the place they buy
 * for. The anonymous lookup returns delivery zones, or pickup shops if nothing is delivered there.
 * The customer request then stores the selected postcode, shop or locker, and the store follows
 * from that selection, not from the `store_code` that the client sends.
 */
import type { DeliveryZone, DeliveryZoneResponse, PickupShop } from '@/checkout/postalCode/postalCode.state';
import { moveToStore, getStoreForExtraInfo } from '../account/account';
import { translator } from '../configuration/texts';
import { number, oneOf, optional, orEmpty, record, text } from '../contract';
import { operation } from '../operation';
import { express, islandOfPostcode, pickupShops, sale, saleShops, storeOfPostcode, storeOfShop } from '../places';
import { lockers } from '../instore/shops';

/** Names of delivery zones, by postcode. Default: one zone with the name of a shop's town. */
const zoneNames: Readonly<Record<string, readonly string[]>> = {
  '35100': ['Playa del Inglés', 'San Fernando', 'El Tablero'],
  '38670': ['Costa Adeje', 'Adeje casco'],
  [express.postcode]: ['Vemo Delivery'],
  [sale.postcode]: ['Black Friday'],
};

/**
 * Tries the closest match first: the sale shop for the sale postcode, a shop with the same
 * postcode, one on the same island, and finally the first shop of the list.
 */
const pickupShopFor = (postcode: string) =>
  (postcode === sale.postcode ? saleShops[0] : undefined) ??
  pickupShops.find((shop) => shop.postcode === postcode) ??
  pickupShops.find((shop) => shop.island_id === islandOfPostcode(postcode)?.id) ??
  pickupShops[0];

function getDeliveryZones(postcode: string): DeliveryZone[] {
  const store = storeOfPostcode(postcode);
  if (!store) return [];
  const shop = pickupShopFor(postcode);
  const names = zoneNames[postcode] ?? [shop?.city ?? ''];
  // The zone id is the postcode followed by the position, counted from 1: the three zones of 35100
  // get 351001, 351002 and 351003. All zones of a postcode share one store and one pickup shop.
  return names.map((description, index) => ({
    id: Number(`${postcode}${index + 1}`),
    description,
    store_code: store,
    pickup_shop_id: shop?.id ?? '',
    postcode,
  }));
}

/** Pickup shops for customers without delivery: on their island, or all if the island is unknown. */
function getPickupShops(postcode: string): PickupShop[] {
  const island = islandOfPostcode(postcode);
  return pickupShops
    .filter(({ island_id }) => !island || island_id === island.id)
    .map(({ id, name, island_id }) => ({ id, name, island_id, store_code: storeOfShop(id) ?? '' }));
}

export const deliveryZoneOperations = [
  operation(
    'GET',
    'config/deliveryzone',
    { token: 'anonymous', query: { postcode: text, lang: oneOf('es', 'en') } },
    ({ query: { postcode, lang } }): DeliveryZoneResponse | Response => {
      // Exactly five digits pass; "3510" and "3510a" get status 400. The language comes from the
      // query, as the request is anonymous.
      if (!/^\d{5}$/.test(postcode)) {
        const message = translator(lang)('Un código postal tiene cinco cifras.', 'A postal code has five digits.');
        return Response.json({ code: '-1', message }, { status: 400 });
      }
      const zones = getDeliveryZones(postcode);
      const matched = zones.length > 0;
      // Pickup shops are an alternative to delivery, so the list stays empty as soon as one zone
      // matches.
      return { matched, delivery_zones: zones, shops: matched ? [] : getPickupShops(postcode) };
    },
  ),

  operation(
    'POST',
    'customer/deliveryzone',
    {
      token: 'customer',
      body: {
        deliveryZone: record({
          id: orEmpty(number),
          description: text,
          store_code: text,
          pickup_shop_id: text,
          taquilla_shop_id: optional(orEmpty(number)),
          postcode: text,
        }),
      },
    },
    ({ customer, body }) => {
      const { extraInfo } = customer;
      const { postcode, pickup_shop_id: shop, taquilla_shop_id } = body.deliveryZone;
      // A locker counts only if postcode and shop are both empty; otherwise its id is ignored.
      const locker = postcode || shop ? undefined : lockers.find((locker) => locker.id === taquilla_shop_id);
      // Has to happen before `getStoreForExtraInfo`, which works out the store from these values.
      // Empty values overwrite the old ones too, so an earlier choice doesn't linger.
      Object.assign(extraInfo, { buying_for_postcode: postcode, default_pickup_shop: shop });
      moveToStore(customer, locker?.store_code ?? getStoreForExtraInfo(extraInfo));
      // The message field carries the store code here, not a text for the customer.
      return { code: '0', message: extraInfo.store_code };
    },
  ),
];
