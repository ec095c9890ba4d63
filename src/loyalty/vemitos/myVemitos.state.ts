/*
 * Holds the points part of the store: the total, the movements, the points that expire next, and
 * the movement filters. Each of these three loads has a value, a busy flag and an error: a success
 * replaces the value and clears the error, while an error leaves the last value in place. Busy
 * flags change through the generic `setMyVemitosState`, filters through a partial state that is
 * merged in one step. The fields of the filter modals are kept apart from `applied`, so they can
 * differ from the filters in effect.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** Types of movements, with the backend's codes. */
export const vemitosType = {
  POSITION: '-1',
  ACUMMULATION: '0',
  REDEEMED: '1',
  EXPIRED: '2',
  REFUNDED: '3',
  DEDUCTED: '4',
} as const;
/**
 * Union of the codes, '-1' to '3'. They are strings: a strict comparison with the number 0 would
 * not match '0'.
 */
export type VemitosType = (typeof vemitosType)[keyof typeof vemitosType];

/** Names of the types of movements in the type filter. "position" stands for all movements. */
export const vemitosNameByType = {
  [vemitosType.POSITION]: 'position',
  [vemitosType.ACUMMULATION]: 'obtained',
  [vemitosType.REDEEMED]: 'redeemed',
  [vemitosType.EXPIRED]: 'expired',
  [vemitosType.REFUNDED]: 'refunded',
  [vemitosType.DEDUCTED]: 'deducted',
} as const;

/**
 * Can be a number or text, so convert it before calculating: with `+`, '10' and 5 give '105'.
 */
type Points = number | string;

/** Movement of points. Its dates start with "YYYY-MM-DD". */
export type PointsHistoryEntry = {
  transaction_type: VemitosType;
  concept?: string;
  created_at?: string;
  expiration_date?: string;
  vemitos_quantity?: Points;
};

/** Points that expire next. */
export type ExpiringVemitos = { available_vemitos?: Points; expiration_date?: string };

export type AppliedFilter = { type: string; from: string; to: string };

export type MyVemitosState = {
  /**
   * Undefined after a successful response without `vemitos`.
   */
  vemitosTotal?: Points;
  /**
   * Null at the start, and undefined after a successful response without `packages`, so check for
   * both.
   */
  aboutToExpireData?: ExpiringVemitos | null;
  historyTableData: PointsHistoryEntry[];
  isLoadingVemitosTotal: boolean;
  isLoadingAboutToExpireData: boolean;
  isLoadingHistoryTableData: boolean;
  /**
   * The errors are stored as they arrive, so narrow their type before reading them. A success of
   * the same load sets its error back to null.
   */
  errorVemitosTotal: unknown;
  errorAboutToExpireData: unknown;
  errorHistoryTableData: unknown;
  /**
   * These three: fields of the filter modals. The type is a name from `vemitosNameByType`, the dates are "DD/MM/YYYY".
   */
  currentFilter: string;
  startDateFilter: string;
  endDateFilter: string;
  isFilteredByType: boolean;
  isFilteredByDate: boolean;
  /** Filters that are in effect. Ignored if `isFilteredByType` and `isFilteredByDate` are both false. */
  applied: AppliedFilter;
  isDatesModalOpen: boolean;
  isFiltersModalOpen: boolean;
};

export const MyVemitosTypes = actionTypes(
  'GET_VEMITOS_TOTAL_SUCCESS',
  'GET_VEMITOS_TOTAL_ERROR',
  'GET_HISTORY_TABLE_DATA_SUCCESS',
  'GET_HISTORY_TABLE_DATA_ERROR',
  'GET_VEMITOS_ABOUT_TO_EXPIRE_SUCCESS',
  'GET_VEMITOS_ABOUT_TO_EXPIRE_ERROR',
  'SET_DATES_MODAL_OPEN',
  'SET_FILTERS_MODAL_OPEN',
  'SET_STATE',
  'SET_VEMITOS_FILTERS',
);

/**
 * Used for both `currentFilter` and `applied.type`, so the modal's field and the filter in effect
 * agree at the start.
 */
const noTypeFilter = vemitosNameByType[vemitosType.POSITION];

/**
 * Has a value for each filter field, so merging it with `setVemitosFilters` resets them all at
 * once and leaves the open modals alone. `satisfies` checks the fields without making them
 * optional, so `initial` can spread them as required fields.
 */
export const noFilters = {
  currentFilter: noTypeFilter,
  startDateFilter: '',
  endDateFilter: '',
  isFilteredByType: false,
  isFilteredByDate: false,
  applied: { type: noTypeFilter, from: '', to: '' },
} satisfies Partial<MyVemitosState>;

const initial: MyVemitosState = {
  vemitosTotal: '',
  aboutToExpireData: null,
  historyTableData: [],
  isLoadingVemitosTotal: false,
  isLoadingAboutToExpireData: false,
  isLoadingHistoryTableData: false,
  errorVemitosTotal: null,
  errorAboutToExpireData: null,
  errorHistoryTableData: null,
  ...noFilters,
  isDatesModalOpen: false,
  isFiltersModalOpen: false,
};

export const getVemitosTotalSuccess = createAction<{ vemitos?: Points }>(MyVemitosTypes.GET_VEMITOS_TOTAL_SUCCESS);
export const getVemitosTotalError = createAction<unknown>(MyVemitosTypes.GET_VEMITOS_TOTAL_ERROR);
/**
 * `items` may be missing or null. The reducer stores an empty list then.
 */
export const getHistoryTableDataSuccess = createAction<{ items?: PointsHistoryEntry[] | null }>(
  MyVemitosTypes.GET_HISTORY_TABLE_DATA_SUCCESS,
);
export const getHistoryTableDataError = createAction<unknown>(MyVemitosTypes.GET_HISTORY_TABLE_DATA_ERROR);
export const getVemitosAboutToExpireSuccess = createAction<{ packages?: ExpiringVemitos }>(
  MyVemitosTypes.GET_VEMITOS_ABOUT_TO_EXPIRE_SUCCESS,
);
export const getVemitosAboutToExpireError = createAction<unknown>(MyVemitosTypes.GET_VEMITOS_ABOUT_TO_EXPIRE_ERROR);
export const setDatesModalOpen = createAction<boolean>(MyVemitosTypes.SET_DATES_MODAL_OPEN);
export const setFiltersModalOpen = createAction<boolean>(MyVemitosTypes.SET_FILTERS_MODAL_OPEN);
export const setMyVemitosState = createAction<Field<MyVemitosState>>(MyVemitosTypes.SET_STATE);

/**
 * The merge is shallow: fields that aren't in the payload stay, but `applied` is replaced as a
 * whole, so pass its type and both dates together.
 */
export const setVemitosFilters = createAction<Partial<MyVemitosState>>(MyVemitosTypes.SET_VEMITOS_FILTERS);

/**
 * The names in `unsaved` are flags of the moment: a running request or an open modal. A new flag
 * of that kind belongs there, too.
 */
export const MyVemitosReducer = slice({
  key: 'MyVemitosReducer',
  owner: 'customer',
  unsaved: [
    'isLoadingVemitosTotal',
    'isLoadingAboutToExpireData',
    'isLoadingHistoryTableData',
    'isDatesModalOpen',
    'isFiltersModalOpen',
  ],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getVemitosTotalSuccess, (state, { payload }) => {
        state.vemitosTotal = payload.vemitos;
        state.errorVemitosTotal = null;
      })
      .addCase(getVemitosTotalError, (state, { payload }) => {
        // `vemitosTotal` isn't touched, so a failed reload doesn't lose the last known total.
        state.errorVemitosTotal = payload;
      })
      .addCase(getHistoryTableDataSuccess, (state, { payload }) => {
        // Keeps the field an array, so that readers can map or filter it without a check.
        state.historyTableData = payload.items ?? [];
        state.errorHistoryTableData = null;
      })
      .addCase(getHistoryTableDataError, (state, { payload }) => {
        state.errorHistoryTableData = payload;
      })
      .addCase(getVemitosAboutToExpireSuccess, (state, { payload }) => {
        state.aboutToExpireData = payload.packages;
        state.errorAboutToExpireData = null;
      })
      .addCase(getVemitosAboutToExpireError, (state, { payload }) => {
        state.errorAboutToExpireData = payload;
      })
      .addCase(setDatesModalOpen, (state, { payload }) => {
        state.isDatesModalOpen = payload;
      })
      .addCase(setFiltersModalOpen, (state, { payload }) => {
        state.isFiltersModalOpen = payload;
      })
      .addCase(setMyVemitosState, setField)
      .addCase(setVemitosFilters, (state, { payload }) => ({ ...state, ...payload })),
  ),
});
