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

/** "2024-03-05": days in this form come one after the other as texts, too. */
const dayOf = (date = '') => /^\d{4}-\d\d-\d\d/.exec(date)?.[0];
const isoOf = (date: string) => dayOf(date.split('/').toReversed().join('-'));

type DateFilter = { arrayToFilter?: readonly PointsHistoryEntry[]; startDateFilter: string; endDateFilter: string };

/** Both days belong to the range. */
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

/** The movements that the filters let through, in the backend's order. */
export function getShownHistory(state: MyVemitosState): readonly PointsHistoryEntry[] {
  const { historyTableData, applied } = state;
  if (!isFiltered(state)) return historyTableData;
  const ofType = filterArrayByType({ arrayToFilter: historyTableData, activeFilter: applied.type });
  if (!applied.from) return ofType;
  return filterArrayByDateRange({ arrayToFilter: ofType, startDateFilter: applied.from, endDateFilter: applied.to });
}

// What becomes of the filters. Each of them counts from its own "Continue" on, and until it is deleted.

const typeOn = ({ isFilteredByType, currentFilter }: MyVemitosState): Pick<AppliedFilter, 'type'> => ({
  type: isFilteredByType ? currentFilter : all,
});
const datesOn = ({ isFilteredByDate, startDateFilter, endDateFilter }: MyVemitosState): Omit<AppliedFilter, 'type'> =>
  isFilteredByDate ? { from: startDateFilter, to: endDateFilter } : { from: '', to: '' };

type Change = (state: MyVemitosState) => Partial<MyVemitosState>;

export const applyDates: Change = (state) => {
  if (state.historyTableData.length === 0) return {};
  const type = typeOn(state);
  return {
    isFilteredByDate: true,
    isFilteredByType: type.type !== all,
    applied: { ...type, ...datesOn({ ...state, isFilteredByDate: true }) },
  };
};

export const applyType: Change = (state) => {
  if (state.historyTableData.length === 0) return {};
  const type = state.currentFilter;
  return { isFilteredByType: type !== all, applied: { type, ...datesOn(state) } };
};

export const wipeDates: Change = (state) => ({
  startDateFilter: '',
  endDateFilter: '',
  isFilteredByDate: false,
  applied: { ...typeOn(state), from: '', to: '' },
});

export const wipeType: Change = (state) => ({
  currentFilter: all,
  isFilteredByType: false,
  applied: { type: all, ...datesOn(state) },
});

/** Empties the window's fields. A list that is filtered by type, too, stays as it is. */
export const clearDateValues: Change = () => ({ startDateFilter: '', endDateFilter: '', isFilteredByDate: false });

export const wipeFilters: Change = () => noFilters;
