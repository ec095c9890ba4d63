import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, type LoadFailure, type Parser, flag, id, listOf, record, text } from '@/api/parser';
import { actionTypes, slice } from '@/app/store/slice';
import { type Banner, parseBanner } from '../banners/banners.rules';

export type Category = {
  category_id: Id;
  name: string;
  icon?: string;
  image?: string;
  banner?: Banner;
  /** True on the first child if the children are filters of the product list, not entries of the menu. */
  use_for_filter?: boolean;
  children?: Category[];
};

export const parseCategory: Parser<Category> = record<Category>(
  { category_id: id, name: text },
  {
    icon: text,
    image: text,
    banner: parseBanner,
    use_for_filter: flag,
    children: (received, onDrop) => listOf(parseCategory)(received, onDrop),
  },
);

export const CategoriesTypes = actionTypes(
  'CATEGORIES_SUCCESS',
  'CATEGORIES_FAILED',
  'SET_LOADING_CATEGORIES',
  'SET_ID_SELECT_CATEGORIES',
  'SET_SHOW_CATEGORIES',
);

export type CategoriesState = {
  data: Category[];
  dataOriginal: Category[];
  /** Whether each top-level category is open in the menu. At most one is. */
  showCategories: boolean[];
  isLoading: boolean;
  /** Failure of the last request. The categories, if any, are from an earlier one. */
  loadFailed: false | LoadFailure;
  /** Category whose products were last opened from the menu. */
  idCategorySelect: Id;
};

const initial: CategoriesState = {
  data: [],
  dataOriginal: [],
  showCategories: [],
  isLoading: false,
  loadFailed: false,
  idCategorySelect: '',
};

export const categoriesSuccess = createAction<Category[] | undefined>(CategoriesTypes.CATEGORIES_SUCCESS);
export const categoriesFailed = createAction<LoadFailure>(CategoriesTypes.CATEGORIES_FAILED);
export const setLoadingState = createAction<boolean>(CategoriesTypes.SET_LOADING_CATEGORIES);
export const setIdSelectCategories = createAction<Id>(CategoriesTypes.SET_ID_SELECT_CATEGORIES);
/** Opens or closes the top-level category at an index, and closes all others. */
export const setShowCategories = createAction<number>(CategoriesTypes.SET_SHOW_CATEGORIES);

/** Sorts by character code, which is the same on every device: "Z" comes before "a". */
const compareNames = (a: Category, b: Category) => Number(a.name > b.name) - Number(a.name < b.name);

/** Sorts the child categories of all levels by name. */
const withSortedChildren = (category: Category): Category => ({
  ...category,
  children: (category.children ?? []).map(withSortedChildren).toSorted(compareNames),
});

export const CategoriesReducer = slice({
  key: 'CategoriesReducer',
  owner: 'device',
  unsaved: ['isLoading', 'loadFailed'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(categoriesSuccess, (state, { payload = [] }) => {
        state.data = payload.map(withSortedChildren);
        state.dataOriginal = state.data;
        state.showCategories = payload.map(() => false);
        state.idCategorySelect = '';
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
        if (payload) state.loadFailed = false;
      })
      .addCase(categoriesFailed, (state, { payload }) => {
        state.loadFailed = payload;
      })
      .addCase(setIdSelectCategories, (state, { payload }) => {
        state.idCategorySelect = payload;
      })
      .addCase(setShowCategories, (state, { payload }) => {
        state.showCategories = state.showCategories.map((open, index) => index === payload && !open);
      }),
  ),
});
