import { type Id, isSameId } from '@/api/parser';
import { getDistanceFromLatLonInKm } from '@/platform/location/distance';
import type { Position } from '@/platform/location/types';
import { strings } from '@/ui/texts';
import type { Shop } from './shop.state';

/** Returns the shop with the id. */
export const searchMyShop = (shops: readonly Shop[], id: Id | undefined): Shop | undefined =>
  shops.find((shop) => isSameId(shop.id, id));

/** Returns the shop with the code, or the last one if several shops have it. */
export const getShopByOfflineStoreCode = (code: string, shops: readonly Shop[]): Shop | null =>
  shops.findLast(({ offline_store_code }) => offline_store_code === code) ?? null;

/** Returns true if the shop has in-shop services. */
export const getW540Enable = (shop?: Shop | null): boolean => shop?.w540_enabled ?? false;

/** Returns the shops with in-shop services. */
export const getShopW540 = (shops: readonly Shop[]): Shop[] => shops.filter(getW540Enable);

/** Returns the shops that show how crowded they are. */
export const getShopFastPass = (shops: readonly Shop[]): Shop[] =>
  shops.filter(({ has_affluence_info }) => has_affluence_info);

/** Returns true if the shop's counters have queues with numbers. */
export const getShopVemoTurnEnabled = (shop?: Shop | null): boolean => shop?.vemoturno_enabled ?? false;

/**
 * Returns the shops where usual online orders can be collected. The seasonal sale has its own, see
 * `getShopsBlackFriday`.
 */
export const getShopsWithCanOrder = (shops: readonly Shop[]): Shop[] =>
  shops.filter(({ can_order, is_black_friday }) => can_order && !is_black_friday);
export const getShopsBlackFriday = (shops: readonly Shop[]): Shop[] =>
  shops.filter(({ can_order, is_black_friday }) => can_order && is_black_friday);

/** Returns the shops that the checkout offers for collecting an order. */
export const getPickupShops = (shops: readonly Shop[], isSale: boolean | null | undefined): Shop[] =>
  isSale ? getShopsBlackFriday(shops) : getShopsWithCanOrder(shops);

/** Returns the shop's position, or `undefined` if it is unknown. */
export function getShopPosition(shop: Shop): Position | undefined {
  const [latitude, longitude] = [Number(shop.latitude), Number(shop.longitude)];
  return latitude && longitude ? { latitude, longitude } : undefined;
}

/**
 * Maximum distance between neighbouring shops, in kilometres. A phone's position may be too inaccurate to tell them
 * apart.
 */
const MAX_NEIGHBOUR_DISTANCE_KM = 0.3;

export function areNextToEachOther(one: Shop, other: Shop): boolean {
  const [here, there] = [getShopPosition(one), getShopPosition(other)];
  if (!here || !there) return isSameId(one.id, other.id);
  return (
    getDistanceFromLatLonInKm(here.latitude, here.longitude, there.latitude, there.longitude) <
    MAX_NEIGHBOUR_DISTANCE_KM
  );
}

export const formatShopAddress = ({ address, postcode, city }: Shop): string =>
  [address, postcode, city].filter(Boolean).join(', ');

type HasIslandId = { island_id?: Id };
type PickerRow = { value: Id; label: string };

/** Returns the rows of the island picker: the placeholder, then the islands with shops. */
export const getArrayIslandByShop = <Island extends PickerRow>(
  shops: readonly HasIslandId[],
  [head, ...islands]: readonly Island[],
): Island[] => {
  const ids = new Set(shops.map(({ island_id }) => String(island_id)));
  const named = [...ids].flatMap((id) => islands.filter(({ value }) => isSameId(value, id)));
  return head ? [head, ...named] : [];
};

/** Returns the shops on an island. */
export const getArrayPickerShopsIsland = <S extends HasIslandId>(shops: readonly S[], island: Id): S[] =>
  shops.filter(({ island_id }) => isSameId(island_id, island));

/** Returns the rows of the shop picker for an island. */
export const getArrayPickerShops = (
  shops: readonly (HasIslandId & { id: Id; name: string })[],
  island: Id,
): PickerRow[] => [
  { value: 0, label: strings('checkout.error.selectShop') },
  ...getArrayPickerShopsIsland(shops, island).map(({ id, name }) => ({ value: id, label: name })),
];
