/*
 * Decides which movements are shown and how the filters change the state. What the customer is
 * choosing (`startDateFilter`, `endDateFilter`, `currentFilter`) is kept apart from `applied`,
 * which is what `getShownHistory` filters by. The apply updaters copy a choice into `applied`, and
 * the remove updaters reset both. Updaters return only the fields to change and never modify the
 * state they receive.
 */
import {
  type AppliedFilter,
  type MyVemitosState,
  type PointsHistoryEntry,
  noFilters,
  vemitosNameByType,
} from './myVemitos.state';

/**
 * As a filter this value lets every type through, including entries whose type has no name.
 */
const noTypeFilter = noFilters.currentFilter;

type TypeFilterParams = { arrayToFilter?: readonly PointsHistoryEntry[]; activeFilter: string };

export const filterArrayByType = ({ arrayToFilter = [], activeFilter }: TypeFilterParams): PointsHistoryEntry[] =>
  arrayToFilter.filter(
    ({ transaction_type }) => activeFilter === noTypeFilter || vemitosNameByType[transaction_type] === activeFilter,
  );

/** Returns the day as "2024-03-05", so that days can be compared as strings. */
const getIsoDay = (date = '') => /^\d{4}-\d\d-\d\d/.exec(date)?.[0];
/**
 * Turns "09/05/2026" into "2026-05-09". The pattern wants two digits for day and month, so
 * "9/5/2026" becomes "2026-5-9" and gives undefined.
 */
const typedDateToIso = (date: string) => getIsoDay(date.split('/').toReversed().join('-'));

type DateFilterParams = {
  arrayToFilter?: readonly PointsHistoryEntry[];
  startDateFilter: string;
  endDateFilter: string;
};

/** Returns the movements between two days, including those days. */
export function filterArrayByDateRange({ arrayToFilter = [], ...range }: DateFilterParams): PointsHistoryEntry[] {
  const [first, last] = [typedDateToIso(range.startDateFilter), typedDateToIso(range.endDateFilter)];
  // An empty or half-typed end matches nothing, instead of leaving the range open.
  if (!first || !last) return [];
  return arrayToFilter.filter(({ created_at }) => {
    const day = getIsoDay(created_at);
    // Both sides have the same fixed width, so comparing strings is comparing days. The time was
    // cut off, so "2026-05-09 23:59:59" still belongs to a range that ends on that day.
    return day !== undefined && first <= day && day <= last;
  });
}

export const isHistoryFiltered = ({ isFilteredByDate, isFilteredByType }: MyVemitosState) =>
  isFilteredByDate || isFilteredByType;

/** Returns the movements that match the filters, in the backend's order. */
export function getShownHistory(state: MyVemitosState): readonly PointsHistoryEntry[] {
  const { historyTableData, applied } = state;
  if (!isHistoryFiltered(state)) return historyTableData;
  const ofType = filterArrayByType({ arrayToFilter: historyTableData, activeFilter: applied.type });
  // Needed when only a type is applied: empty dates would make `filterArrayByDateRange` return
  // nothing.
  if (!applied.from) return ofType;
  return filterArrayByDateRange({ arrayToFilter: ofType, startDateFilter: applied.from, endDateFilter: applied.to });
}

// Updaters for `changeFilters`. A filter takes effect only when the customer confirms its own modal.

type FilterUpdater = (state: MyVemitosState) => Partial<MyVemitosState>;

/**
 * The flags are derived here from `applied`, so that they can't contradict it.
 */
const applyFilters = (applied: AppliedFilter): Partial<MyVemitosState> => ({
  applied,
  isFilteredByType: applied.type !== noTypeFilter,
  isFilteredByDate: applied.from !== '',
});

const noDates = { from: '', to: '' };

/**
 * With an empty history nothing is applied, though the chosen dates stay in the state.
 */
export const applyDateFilter: FilterUpdater = ({
  historyTableData,
  applied,
  startDateFilter: from,
  endDateFilter: to,
}) => (historyTableData.length === 0 ? {} : applyFilters({ ...applied, from, to }));

export const applyTypeFilter: FilterUpdater = ({ historyTableData, applied, currentFilter: type }) =>
  historyTableData.length === 0 ? {} : applyFilters({ ...applied, type });

/**
 * Takes the type from `applied`, not from `currentFilter`, so clearing the dates doesn't confirm a
 * type that was only ticked.
 */
export const removeDateFilter: FilterUpdater = ({ applied }) => ({
  startDateFilter: '',
  endDateFilter: '',
  ...applyFilters({ ...applied, ...noDates }),
});

export const removeTypeFilter: FilterUpdater = ({ applied }) => ({
  currentFilter: noTypeFilter,
  ...applyFilters({ ...applied, type: noTypeFilter }),
});

/**
 * Ignores the state, so `noFilters` has to contain every field that a filter sets.
 */
export const removeFilters: FilterUpdater = () => noFilters;
