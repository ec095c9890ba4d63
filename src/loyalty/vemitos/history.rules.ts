import {
  type AppliedFilter,
  type MyVemitosState,
  type PointsHistoryEntry,
  noFilters,
  vemitosNameByType,
} from './myVemitos.state';

const allTypes = noFilters.currentFilter;

type TypeFilter = { arrayToFilter?: readonly PointsHistoryEntry[]; activeFilter: string };

export const filterArrayByType = ({ arrayToFilter = [], activeFilter }: TypeFilter): PointsHistoryEntry[] =>
  arrayToFilter.filter(
    ({ transaction_type }) => activeFilter === allTypes || vemitosNameByType[transaction_type] === activeFilter,
  );

/** Returns the day as "2024-03-05", so that days can be compared as strings. */
const getIsoDay = (date = '') => /^\d{4}-\d\d-\d\d/.exec(date)?.[0];
const typedDateToIso = (date: string) => getIsoDay(date.split('/').toReversed().join('-'));

type DateFilter = { arrayToFilter?: readonly PointsHistoryEntry[]; startDateFilter: string; endDateFilter: string };

/** Returns the movements between two days, including those days. */
export function filterArrayByDateRange({ arrayToFilter = [], ...range }: DateFilter): PointsHistoryEntry[] {
  const [first, last] = [typedDateToIso(range.startDateFilter), typedDateToIso(range.endDateFilter)];
  if (!first || !last) return [];
  return arrayToFilter.filter(({ created_at }) => {
    const day = getIsoDay(created_at);
    return day !== undefined && first <= day && day <= last;
  });
}

export const isHistoryFiltered = ({ isFilteredByDate, isFilteredByType }: MyVemitosState) =>
  isFilteredByDate || isFilteredByType;

export const isDatesActive = ({ isFilteredByDate, startDateFilter, endDateFilter }: MyVemitosState) =>
  isFilteredByDate && startDateFilter !== '' && endDateFilter !== '';

export const isTypeActive = ({ isFilteredByType, currentFilter }: MyVemitosState) =>
  isFilteredByType && currentFilter !== allTypes;

/** Returns the movements that match the filters, in the backend's order. */
export function getShownHistory(state: MyVemitosState): readonly PointsHistoryEntry[] {
  const { historyTableData, applied } = state;
  if (!isHistoryFiltered(state)) return historyTableData;
  const ofType = filterArrayByType({ arrayToFilter: historyTableData, activeFilter: applied.type });
  if (!applied.from) return ofType;
  return filterArrayByDateRange({ arrayToFilter: ofType, startDateFilter: applied.from, endDateFilter: applied.to });
}

// Changes of the filters, for `changeFilters`. A filter takes effect when the customer confirms its modal. This also
// applies unconfirmed changes to the other filter, if that one is active.

const getAppliedType = ({ isFilteredByType, currentFilter }: MyVemitosState): Pick<AppliedFilter, 'type'> => ({
  type: isFilteredByType ? currentFilter : allTypes,
});
const getAppliedDates = ({
  isFilteredByDate,
  startDateFilter,
  endDateFilter,
}: MyVemitosState): Omit<AppliedFilter, 'type'> =>
  isFilteredByDate ? { from: startDateFilter, to: endDateFilter } : { from: '', to: '' };

type FilterChange = (state: MyVemitosState) => Partial<MyVemitosState>;

export const applyDateFilter: FilterChange = (state) => {
  if (state.historyTableData.length === 0) return {};
  const type = getAppliedType(state);
  return {
    isFilteredByDate: true,
    isFilteredByType: type.type !== allTypes,
    applied: { ...type, ...getAppliedDates({ ...state, isFilteredByDate: true }) },
  };
};

export const applyTypeFilter: FilterChange = (state) => {
  if (state.historyTableData.length === 0) return {};
  const type = state.currentFilter;
  return { isFilteredByType: type !== allTypes, applied: { type, ...getAppliedDates(state) } };
};

export const removeDateFilter: FilterChange = (state) => ({
  startDateFilter: '',
  endDateFilter: '',
  isFilteredByDate: false,
  applied: { ...getAppliedType(state), from: '', to: '' },
});

export const removeTypeFilter: FilterChange = (state) => ({
  currentFilter: allTypes,
  isFilteredByType: false,
  applied: { type: allTypes, ...getAppliedDates(state) },
});

/** Empties the date fields. Also removes the date filter, unless the history is filtered by type, too. */
export const clearDateFields: FilterChange = () => ({
  startDateFilter: '',
  endDateFilter: '',
  isFilteredByDate: false,
});

export const removeFilters: FilterChange = () => noFilters;
