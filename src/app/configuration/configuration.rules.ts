import { strings } from '@/ui/texts';
import type {
  AnniversaryConfig,
  ConfigPickerOption,
  List,
  LoginConfig,
  PhoneCountry,
  ShopIsland,
  TiendeoConfig,
} from './globalConfig';

/** Returns a list without its `null` entries, or an empty list if the given one is missing or malformed. */
export const getListEntries = <Item>(list: readonly Item[] | null | undefined): readonly Item[] =>
  Array.isArray(list) ? list.filter((item) => item !== null && item !== undefined) : [];

export const sortByPosition = <Item extends { position?: number | string }>(
  items: List<Item> | null | undefined,
): Item[] => getListEntries(items).toSorted((a, b) => Number(a.position ?? 0) - Number(b.position ?? 0));

type SalesIsland = { isla: string; ofertas: unknown };

function parseSales(text: unknown): [key: string, island: SalesIsland][] {
  if (typeof text !== 'string' || text === '') return [];
  try {
    const parsed: unknown = JSON.parse(text);
    const isTable = typeof parsed === 'object' && parsed !== null && !Array.isArray(parsed);
    return isTable ? Object.entries(parsed as Record<string, SalesIsland>).filter(([, island]) => island) : [];
  } catch {
    return [];
  }
}

export const toSalesIslands = (sales: string | null | undefined) => [
  { value: 0, label: strings('job.selectAnIsland') },
  ...parseSales(sales).map(([key, { isla, ofertas }], index) => ({
    value: index + 1,
    label: isla,
    offers: ofertas,
    key,
  })),
];

export const toTiendeoIslands = (tiendeo: TiendeoConfig | null | undefined) => [
  { value: 0, label: strings('job.selectAnIsland') },
  ...getListEntries(tiendeo?.island_cities).map(({ label, cities }, index) => ({
    value: index + 1,
    label,
    offers: getListEntries(cities)[0],
  })),
];

export const toReplaceOptions = (options: List<ConfigPickerOption> | null | undefined) => [
  { value: '0', label: strings('placeholder.chooseASubstitutionCriterion') },
  ...sortByPosition(options),
];

export const toShopIslands = (islands: List<ShopIsland> | null | undefined) => [
  { value: '', label: strings('job.selectAnIsland'), cities: [] },
  ...getListEntries(islands).map(({ id, label, cities }) => ({
    value: id,
    label,
    cities: getListEntries(cities).map((name, index) => ({ value: index, label: name })),
  })),
];

export const toSubscribeFrequencies = (frequencies: List<ConfigPickerOption> | null | undefined) =>
  sortByPosition([
    { value: '0', label: strings('lists.selectTheFrequency'), position: 0 },
    ...getListEntries(frequencies).map(({ value, label, position }) => ({
      value,
      label,
      position: Number.parseInt(String(position ?? 0), 10) + 1,
    })),
  ]);

export const toAnniversaryConfig = (anniversary: AnniversaryConfig | null | undefined) => ({
  ...anniversary,
  islands: [
    { value: '', label: strings('job.selectAnIsland') },
    ...getListEntries(anniversary?.islands).map(({ id, label }) => ({ value: id, label })),
  ],
});

const toCountryRow = ({ code, flag = '', dial_code = '' }: PhoneCountry) => ({
  id: code,
  name: `${flag} ${dial_code}`,
  address: '',
});

export const toLoginConfig = (login: LoginConfig | null | undefined) => ({
  ...login,
  dataPhoneAllowedCountries: getListEntries(login?.phone_allowed_countries).map(toCountryRow),
});
