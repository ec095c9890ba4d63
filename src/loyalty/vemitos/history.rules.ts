import {
  type AppliedFilter,
  type MyVemitosState,
  type PointsHistoryEntry,
  noFilters,
  vemitosNameByType,
} from './myVemitos.state';

const all = noFilters.currentFilter;

type TypeFilter = { arrayToFilter?: readonly PointsHistoryEntry[]; activeFilter: string };

export const filterArrayByType = ({ arrayToFilter = [], activeFilter }: TypeFilter): PointsHistoryEntry[] =>
  arrayToFilter.filter(
    ({ transaction_type }) => activeFilter === all || vemitosNameByType[transaction_type] === activeFilter,
  );

/** Returns the day as "2024-03-05", so that days can be compared as strings. */
const dayOf = (date = '') => /^\d{4}-\d\d-\d\d/.exec(date)?.[0];
const isoOf = (date: string) => dayOf(date.split('/').toReversed().join('-'));

type DateFilter = { arrayToFilter?: readonly PointsHistoryEntry[]; startDateFilter: string; endDateFilter: string };

/** The range includes both days. */
export function filterArrayByDateRange({ arrayToFilter = [], ...range }: DateFilter): PointsHistoryEntry[] {
  const [first, last] = [isoOf(range.startDateFilter), isoOf(range.endDateFilter)];
  if (!first || !last) return [];
  return arrayToFilter.filter(({ created_at }) => {
    const day = dayOf(created_at);
    return day !== undefined && first <= day && day <= last;
  });
}

export const isFiltered = ({ isFilteredByDate, isFilteredByType }: MyVemitosState) =>
  isFilteredByDate || isFilteredByType;

export const isDatesActive = ({ isFilteredByDate, startDateFilter, endDateFilter }: MyVemitosState) =>
  isFilteredByDate && startDateFilter !== '' && endDateFilter !== '';

export const isTypeActive = ({ isFilteredByType, currentFilter }: MyVemitosState) =>
  isFilteredByType && currentFilter !== all;

/** Returns the movements that match the filters, in the backend's order. */
export function getShownHistory(state: MyVemitosState): readonly PointsHistoryEntry[] {
  const { historyTableData, applied } = state;
  if (!isFiltered(state)) return historyTableData;
  const ofType = filterArrayByType({ arrayToFilter: historyTableData, activeFilter: applied.type });
  if (!applied.from) return ofType;
  return filterArrayByDateRange({ arrayToFilter: ofType, startDateFilter: applied.from, endDateFilter: applied.to });
}

// Changes of the filters. Each filter takes effect with its own "Continue" button, and stays until it is deleted.

const appliedType = ({ isFilteredByType, currentFilter }: MyVemitosState): Pick<AppliedFilter, 'type'> => ({
  type: isFilteredByType ? currentFilter : all,
});
const appliedDates = ({
  isFilteredByDate,
  startDateFilter,
  endDateFilter,
}: MyVemitosState): Omit<AppliedFilter, 'type'> =>
  isFilteredByDate ? { from: startDateFilter, to: endDateFilter } : { from: '', to: '' };

type FilterChange = (state: MyVemitosState) => Partial<MyVemitosState>;

export const applyDates: FilterChange = (state) => {
  if (state.historyTableData.length === 0) return {};
  const type = appliedType(state);
  return {
    isFilteredByDate: true,
    isFilteredByType: type.type !== all,
    applied: { ...type, ...appliedDates({ ...state, isFilteredByDate: true }) },
  };
};

export const applyType: FilterChange = (state) => {
  if (state.historyTableData.length === 0) return {};
  const type = state.currentFilter;
  return { isFilteredByType: type !== all, applied: { type, ...appliedDates(state) } };
};

export const wipeDates: FilterChange = (state) => ({
  startDateFilter: '',
  endDateFilter: '',
  isFilteredByDate: false,
  applied: { ...appliedType(state), from: '', to: '' },
});

export const wipeType: FilterChange = (state) => ({
  currentFilter: all,
  isFilteredByType: false,
  applied: { type: all, ...appliedDates(state) },
});

/** Clears the date fields. A list that is also filtered by type doesn't change. */
export const clearDateValues: FilterChange = () => ({
  startDateFilter: '',
  endDateFilter: '',
  isFilteredByDate: false,
});

export const wipeFilters: FilterChange = () => noFilters;
