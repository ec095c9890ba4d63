import type { Id } from '@/api/parser';
import { getDistanceFromLatLonInKm } from '@/platform/location/distance';
import type { Position } from '@/platform/location/types';
import { DateHelper } from '@/ui/format/DateHelper';
import { strings } from '@/ui/texts';
import type { Shop, ShopState, TownOption } from './shop.state';
import { getArrayPickerShopsIsland, getShopW540, getShopPosition } from './shops.rules';

/** Returns the shops on an island. */
export const filterCity = getArrayPickerShopsIsland;

/** Returns the shops in a town. */
export function filterLocation(
  shops: readonly Shop[],
  towns: readonly TownOption[],
  town: TownOption['value'],
): Shop[] {
  const name = towns.find(({ value }) => value === town)?.label;
  return shops.filter(({ city }) => name !== undefined && city === name);
}

/** Normalises a text for searching: without spaces, capitals and accents. */
const normalizeForSearch = (text = '') =>
  text
    .normalize('NFD')
    .replaceAll(/[\s\u0300-\u036F]/g, '')
    .toLowerCase();

/**
 * Returns the shops whose address, name or postal code contains the text. If a postal code has no shop, returns those
 * of the neighbouring codes.
 */
export function filterAddressOrPostalCode(shops: readonly Shop[], query: string): Shop[] {
  const wanted = normalizeForSearch(query);
  const hits = shops.filter(({ address, postcode, name }) =>
    [address, postcode, name].some((text) => normalizeForSearch(text).includes(wanted)),
  );
  const code = DateHelper.parseIntBase10(query);
  if (hits.length > 0 || query.length !== 5 || !code) return hits;
  return shops.filter(({ postcode }) => Math.abs(DateHelper.parseIntBase10(postcode) - code) === 1);
}

/** Sorts shops by distance, or by id if the position is unknown. */
export function sortByDistance(shops: readonly Shop[], position?: Position): Shop[] {
  if (!position?.latitude || !position.longitude) return shops.toSorted((a, b) => Number(a.id) - Number(b.id));
  const distanceTo = (shop: Shop) => {
    const place = getShopPosition(shop);
    if (!place) return Number.POSITIVE_INFINITY;
    return getDistanceFromLatLonInKm(position.latitude, position.longitude, place.latitude, place.longitude);
  };
  return shops
    .map((shop) => ({ shop, distance: distanceTo(shop) }))
    .toSorted((a, b) => (a.distance === b.distance ? 0 : a.distance - b.distance))
    .map(({ shop }) => shop);
}

type Criteria = Pick<ShopState, 'addressOrPostalCode' | 'data' | 'idCitySelect' | 'idIslandSelect' | 'shopCities'>;

export type ShopFilter = {
  position?: Position;
  /** True to find only shops with in-shop services. */
  inStoreOnly?: boolean;
  /**
   * True to find only shops on the chosen island or in the chosen town. If one is chosen, `inStoreOnly` has no effect.
   */
  byForm?: boolean;
};

export function searchShops(criteria: Criteria, { position, inStoreOnly = false, byForm = false }: ShopFilter) {
  const { data, idIslandSelect, idCitySelect, shopCities, addressOrPostalCode } = criteria;
  let shops = inStoreOnly ? getShopW540(data) : data;
  if (byForm && idCitySelect) shops = filterLocation(data, shopCities, idCitySelect);
  else if (byForm && idIslandSelect) shops = filterCity(data, idIslandSelect);
  const query = addressOrPostalCode.replaceAll(/\s/g, '');
  if (query) shops = filterAddressOrPostalCode(shops, query);
  return {
    shops: sortByDistance(shops, position),
    isApplied: query !== '' || (byForm && Boolean(idCitySelect || idIslandSelect)),
  };
}

/** Returns the rows of the town picker. */
export const toTownOptions = (towns: readonly { value: number; label: string }[]): TownOption[] => [
  { value: '', label: strings('shop.selectALocation') },
  ...towns
    .map(({ value, label }) => ({ value: value + 1, label }))
    .toSorted((a, b) => (a.label < b.label ? -1 : Number(a.label > b.label))),
];

export type IslandOption = { value: Id; label: string; cities: { value: number; label: string }[] };
