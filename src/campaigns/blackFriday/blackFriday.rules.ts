import { type BlackFridayShop, type BlackFridayState, type CityRow, type IslandRow, noCity } from './blackFriday.state';

/** Compares character codes: labels that start with an accented letter come last. */
const compareLabels = (one: CityRow, other: CityRow) =>
  Number(one.label > other.label) - Number(one.label < other.label);

/**
 * Returns the rows of the city picker: a placeholder, then the cities sorted by name. `value` is a city's position in
 * the island's own list, from 1.
 */
export const toCityRows = ({ cities }: IslandRow): CityRow[] => [
  noCity,
  ...cities.map(({ label }, index) => ({ value: index + 1, label })).toSorted(compareLabels),
];

type SaleChoice = Pick<
  BlackFridayState,
  'dataBlackFridayIslands' | 'dataBlackFridayShop' | 'idCitySelect' | 'idIslandSelect'
>;

/** Returns the sale's shops in the chosen city. */
export function getShopsInCity(choice: SaleChoice): BlackFridayShop[] {
  const island = choice.dataBlackFridayIslands.find(({ value }) => value === choice.idIslandSelect);
  const chosen = island?.cities.find(({ value }) => value === Number(choice.idCitySelect) - 1);
  return chosen ? choice.dataBlackFridayShop.filter(({ city }) => city === chosen.label) : [];
}
