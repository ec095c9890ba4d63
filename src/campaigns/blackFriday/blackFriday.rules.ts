import { type BlackFridayShop, type BlackFridayState, type CityRow, type IslandRow, noCity } from './blackFriday.state';

/** By their letters' codes: accents come last. */
const byLabel = (one: CityRow, other: CityRow) => Number(one.label > other.label) - Number(one.label < other.label);

/** The rows of the city picker. Each keeps its place in the island's own list, counted from 1. */
export const cityRows = ({ cities }: IslandRow): CityRow[] => [
  noCity,
  ...cities.map(({ label }, index) => ({ value: index + 1, label })).toSorted(byLabel),
];

type Choice = Pick<
  BlackFridayState,
  'dataBlackFridayIslands' | 'dataBlackFridayShop' | 'idCitySelect' | 'idIslandSelect'
>;

/** The sale's shops in the chosen city. */
export function shopsInCity(choice: Choice): BlackFridayShop[] {
  const island = choice.dataBlackFridayIslands.find(({ value }) => value === choice.idIslandSelect);
  const chosen = island?.cities.find(({ value }) => value === Number(choice.idCitySelect) - 1);
  return chosen ? choice.dataBlackFridayShop.filter(({ city }) => city === chosen.label) : [];
}
