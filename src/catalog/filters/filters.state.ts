/*
 * Holds the filters of the product list in the store: categories, tags, brands and sort orders,
 * each entry with its own `enable` flag. Lists are first set whole, then taps flip the flags, and
 * resets either clear the flags or replace the lists. Taps arrive through one generic action
 * creator that takes the action type as a string. Sort orders from the configuration are also kept
 * apart, so that a reset can be given them again. The reducer cases change Immer drafts, apart
 * from the full reset, which returns a new state.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { actionTypes, slice } from '@/app/store/slice';
import type { PlainTextKey } from '@/ui/texts';
import { type FilterSort, filterSortArray } from './filters.rules';

export type CategoryEntry = { category_id: Id; label: string; enable: boolean };

/** Tag or brand of the listed products. */
export type AttributeEntry = { value: Id; label: string; position?: string | number; enable: boolean };

/** Sort order. The label is a text key if it is built in, or a text from the configuration. */
export type SortEntry = { value: string; position: string; enable: boolean; title_native: FilterSort } & (
  | { is_active: false; label: PlainTextKey }
  | { is_active: true; label: string; index: number }
);

export const FiltersTypes = actionTypes(
  'DELETE_DATA_FILTER',
  'DELETE_DATA_FILTER_AND_BRAND',
  'SET_DATA_CATEGORIES_FILTER',
  'SET_DATA_FILTER_FILTER',
  'SET_DATA_BRAND_FILTER',
  'SET_DATA_ORDER_BY_CONFIG',
  'UNCHECK_DATA_CATEGORIES_FILTER',
  'UNCHECK_DATA_FILTER_FILTER',
  'UNCHECK_DATA_BRAND_FILTER',
  'UNCHECK_DATA_ORDER_FILTER',
  'UPDATE_DATA_CATEGORIES_FILTER',
  'UPDATE_DATA_FILTER_FILTER',
  'UPDATE_DATA_BRAND_FILTER',
  'UPDATE_DATA_FILTER_ORDER',
);

/**
 * Each list holds both what is offered and what is selected. A list without enabled entries
 * filters nothing.
 */
export type FiltersState = {
  /**
   * A tap leaves at most one enabled, but a list that is set whole can have several.
   */
  dataCategories: CategoryEntry[];
  /**
   * Tags, which can include the "Offers" entry with its negative value.
   */
  dataFilter: AttributeEntry[];
  dataBrand: AttributeEntry[];
  /**
   * The first enabled entry decides the order. Without one, the products keep their own.
   */
  dataOrder: SortEntry[];
  /** Sort orders from the configuration, needed for resets. */
  baseCustomDataOrder: SortEntry[];
};

/**
 * Reads `filterSortArray` while the module loads. `filters.rules` imports nothing but types from
 * here; importing a value would close a cycle in which the array might not exist yet.
 */
const initial: FiltersState = {
  dataCategories: [],
  dataFilter: [],
  dataBrand: [],
  dataOrder: [...filterSortArray],
  baseCustomDataOrder: [],
};

// The payload of these three actions contains the sort orders to restore. An empty list stands for the built-in ones.
export const deleteFilters = createAction<SortEntry[]>(FiltersTypes.DELETE_DATA_FILTER);
/**
 * Leaves the categories as they are, unlike `deleteFilters`.
 */
export const deleteTagsAndBrands = createAction<SortEntry[]>(FiltersTypes.DELETE_DATA_FILTER_AND_BRAND);
export const resetSort = createAction<SortEntry[]>(FiltersTypes.UNCHECK_DATA_ORDER_FILTER);

/**
 * The setters replace a list together with its flags, so a preselection has to be in the payload
 * already.
 */
export const setCategoryEntries = createAction<CategoryEntry[]>(FiltersTypes.SET_DATA_CATEGORIES_FILTER);
export const setTagEntries = createAction<AttributeEntry[]>(FiltersTypes.SET_DATA_FILTER_FILTER);
export const setBrandEntries = createAction<AttributeEntry[]>(FiltersTypes.SET_DATA_BRAND_FILTER);
export const setConfiguredSortEntries = createAction<SortEntry[]>(FiltersTypes.SET_DATA_ORDER_BY_CONFIG);

/**
 * These keep the entries on offer and clear their flags.
 */
export const uncheckCategories = createAction(FiltersTypes.UNCHECK_DATA_CATEGORIES_FILTER);
export const uncheckTags = createAction(FiltersTypes.UNCHECK_DATA_FILTER_FILTER);
export const uncheckBrands = createAction(FiltersTypes.UNCHECK_DATA_BRAND_FILTER);

/**
 * The index travels along, but the cases below match by id or value, so a list shown in another
 * order still works.
 */
type TappedEntry<Entry> = { item: Entry; index: number };
/**
 * The four tap actions aren't exported: they give `addCase` a typed payload, while screens
 * dispatch the same types through `updateValueOption`.
 */
const toggleCategoryFilter = createAction<TappedEntry<CategoryEntry>>(FiltersTypes.UPDATE_DATA_CATEGORIES_FILTER);
const toggleTagFilter = createAction<TappedEntry<AttributeEntry>>(FiltersTypes.UPDATE_DATA_FILTER_FILTER);
const toggleBrandFilter = createAction<TappedEntry<AttributeEntry>>(FiltersTypes.UPDATE_DATA_BRAND_FILTER);
const chooseSort = createAction<TappedEntry<SortEntry>>(FiltersTypes.UPDATE_DATA_FILTER_ORDER);
/** Action for a tap on an entry of the filters screen, which also shows the filters of recipes and news. */
export const updateValueOption = (type: string, item: object, index: number) => ({ type, payload: { item, index } });

/**
 * The copy is shallow, so its entries are those of `filterSortArray`. Writing to them is fine on a
 * draft, but outside one it would change the built-in orders.
 */
const getSortEntriesOrBuiltIn = (order: SortEntry[]) => (order.length > 0 ? order : [...filterSortArray]);

/** Keeps the customer's choice if it still exists: the configuration may be refetched while a sorted list is open. */
function keepSelectedSort(before: readonly SortEntry[], order: SortEntry[]): SortEntry[] {
  // Undefined if nothing is selected. No entry has that value, so the new list then keeps its own
  // flags.
  const chosen = before.find(({ enable }) => enable)?.value;
  // If 4 was chosen and the new list has just 0 and 3, the flags of the new list decide.
  if (!order.some(({ value }) => value === chosen)) return order;
  // Copies the entries because they belong to the action's payload, not to a draft.
  return order.map((entry) => ({ ...entry, enable: entry.value === chosen }));
}

/**
 * Must return nothing: the cases pass its result on, and Immer would take a returned value as the
 * new state.
 */
const uncheck = (entries: { enable: boolean }[]) => {
  for (const entry of entries) entry.enable = false;
};

/**
 * Flips the stored flag and ignores the one in the tapped item, which may be stale. Other entries
 * keep theirs, so several can be selected. It returns nothing, for the same reason as `uncheck`.
 */
const toggleAttribute = (entries: AttributeEntry[], { value }: AttributeEntry) => {
  for (const entry of entries) if (isSameId(entry.value, value)) entry.enable = !entry.enable;
};

/**
 * The full reset carries `baseCustomDataOrder` over from the current state, because spreading
 * `initial` alone would lose the configured orders.
 */
export const FiltersReducer = slice({
  key: 'FiltersReducer',
  owner: 'device',
  reducer: createReducer(initial, (on) =>
    on
      .addCase(deleteFilters, (state, { payload }) => ({
        ...initial,
        dataOrder: getSortEntriesOrBuiltIn(payload),
        baseCustomDataOrder: state.baseCustomDataOrder,
      }))
      .addCase(deleteTagsAndBrands, (state, { payload }) => {
        // Empties the lists instead of unchecking them, so they have to be set again before they
        // can be offered.
        state.dataFilter = [];
        state.dataBrand = [];
        state.dataOrder = getSortEntriesOrBuiltIn(payload);
      })
      .addCase(setCategoryEntries, (state, { payload }) => {
        state.dataCategories = payload;
      })
      .addCase(setTagEntries, (state, { payload }) => {
        state.dataFilter = payload;
      })
      .addCase(setBrandEntries, (state, { payload }) => {
        state.dataBrand = payload;
      })
      .addCase(setConfiguredSortEntries, (state, { payload }) => {
        // Stored as received, even if empty, while `dataOrder` falls back to the built-in orders.
        state.baseCustomDataOrder = payload;
        state.dataOrder = keepSelectedSort(state.dataOrder, getSortEntriesOrBuiltIn(payload));
      })
      .addCase(uncheckCategories, (state) => uncheck(state.dataCategories))
      .addCase(uncheckTags, (state) => uncheck(state.dataFilter))
      .addCase(uncheckBrands, (state) => uncheck(state.dataBrand))
      .addCase(resetSort, (state, { payload }) => {
        state.dataOrder = getSortEntriesOrBuiltIn(payload);
      })
      .addCase(toggleCategoryFilter, (state, { payload }) => {
        // Entries other than the tapped one become false, and the tapped one flips. With a
        // selected, a tap on b gives a false and b true; another tap on b clears both.
        for (const entry of state.dataCategories)
          entry.enable = isSameId(entry.category_id, payload.item.category_id) && !entry.enable;
      })
      .addCase(toggleTagFilter, (state, { payload }) => toggleAttribute(state.dataFilter, payload.item))
      .addCase(toggleBrandFilter, (state, { payload }) => toggleAttribute(state.dataBrand, payload.item))
      .addCase(chooseSort, (state, { payload }) => {
        // Compares instead of flipping, so a second tap keeps the order selected.
        for (const entry of state.dataOrder) entry.enable = entry.value === payload.item.value;
      }),
  ),
});
