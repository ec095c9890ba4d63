import {
  type AppliedFilter,
  type MyVemitosState,
  type PointsHistoryEntry,
  noFilters,
  vemitosNameByType,
} from './myVemitos.state';

const noTypeFilter = noFilters.currentFilter;

type TypeFilterParams = { arrayToFilter?: readonly PointsHistoryEntry[]; activeFilter: string };

export const filterArrayByType = ({ arrayToFilter = [], activeFilter }: TypeFilterParams): PointsHistoryEntry[] =>
  arrayToFilter.filter(
    ({ transaction_type }) => activeFilter === noTypeFilter || vemitosNameByType[transaction_type] === activeFilter,
  );

/** Returns the day as "2024-03-05", so that days can be compared as strings. */
const getIsoDay = (date = '') => /^\d{4}-\d\d-\d\d/.exec(date)?.[0];
const typedDateToIso = (date: string) => getIsoDay(date.split('/').toReversed().join('-'));

type DateFilterParams = {
  arrayToFilter?: readonly PointsHistoryEntry[];
  startDateFilter: string;
  endDateFilter: string;
};

/** Returns the movements between two days, including those days. */
export function filterArrayByDateRange({ arrayToFilter = [], ...range }: DateFilterParams): PointsHistoryEntry[] {
  const [first, last] = [typedDateToIso(range.startDateFilter), typedDateToIso(range.endDateFilter)];
  if (!first || !last) return [];
  return arrayToFilter.filter(({ created_at }) => {
    const day = getIsoDay(created_at);
    return day !== undefined && first <= day && day <= last;
  });
}

export const isHistoryFiltered = ({ isFilteredByDate, isFilteredByType }: MyVemitosState) =>
  isFilteredByDate || isFilteredByType;

export const isDateFilterActive = ({ isFilteredByDate, startDateFilter, endDateFilter }: MyVemitosState) =>
  isFilteredByDate && startDateFilter !== '' && endDateFilter !== '';

export const isTypeFilterActive = ({ isFilteredByType, currentFilter }: MyVemitosState) =>
  isFilteredByType && currentFilter !== noTypeFilter;

/** Returns the movements that match the filters, in the backend's order. */
export function getShownHistory(state: MyVemitosState): readonly PointsHistoryEntry[] {
  const { historyTableData, applied } = state;
  if (!isHistoryFiltered(state)) return historyTableData;
  const ofType = filterArrayByType({ arrayToFilter: historyTableData, activeFilter: applied.type });
  if (!applied.from) return ofType;
  return filterArrayByDateRange({ arrayToFilter: ofType, startDateFilter: applied.from, endDateFilter: applied.to });
}

// Updaters for `changeFilters`. A filter takes effect when the customer confirms its modal. Confirming or removing one
// filter also applies unconfirmed changes to the other one, if that is active.

const getTypeToApply = ({ isFilteredByType, currentFilter }: MyVemitosState): Pick<AppliedFilter, 'type'> => ({
  type: isFilteredByType ? currentFilter : noTypeFilter,
});
const getDatesToApply = ({
  isFilteredByDate,
  startDateFilter,
  endDateFilter,
}: MyVemitosState): Omit<AppliedFilter, 'type'> =>
  isFilteredByDate ? { from: startDateFilter, to: endDateFilter } : { from: '', to: '' };

type FilterUpdater = (state: MyVemitosState) => Partial<MyVemitosState>;

export const applyDateFilter: FilterUpdater = (state) => {
  if (state.historyTableData.length === 0) return {};
  const type = getTypeToApply(state);
  return {
    isFilteredByDate: true,
    isFilteredByType: type.type !== noTypeFilter,
    applied: { ...type, ...getDatesToApply({ ...state, isFilteredByDate: true }) },
  };
};

export const applyTypeFilter: FilterUpdater = (state) => {
  if (state.historyTableData.length === 0) return {};
  const type = state.currentFilter;
  return { isFilteredByType: type !== noTypeFilter, applied: { type, ...getDatesToApply(state) } };
};

export const removeDateFilter: FilterUpdater = (state) => ({
  startDateFilter: '',
  endDateFilter: '',
  isFilteredByDate: false,
  applied: { ...getTypeToApply(state), from: '', to: '' },
});

export const removeTypeFilter: FilterUpdater = (state) => ({
  currentFilter: noTypeFilter,
  isFilteredByType: false,
  applied: { type: noTypeFilter, ...getDatesToApply(state) },
});

export const removeFilters: FilterUpdater = () => noFilters;
