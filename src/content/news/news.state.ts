import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import { type CategoryChip, getCategoryChips, toggleChip, uncheckChips } from '../posts/categoryChips.rules';
import type { BlogPost } from '../posts/posts.rules';

export type NewsPost = BlogPost & { share_url?: string };

export type NewsState = {
  isLoadingNews: boolean;
  /** Identifies the list that shows these posts and filters: several can be open at once. */
  screen: string;
  /** Posts of the chosen category, or all. */
  dataNews: NewsPost[];
  /** All posts, whatever the chosen category. */
  dataNewsParent: NewsPost[];
  dataNewsFilter: CategoryChip[];
  /** The open post. Empty until it has been loaded. */
  dataNewsDetails: Partial<NewsPost>;
  idSelectNews: Id;
};

export const NewsTypes = actionTypes(
  'CLEAR_DATA_NEWS',
  'CLEAR_DATA_NEWS_DETAIL',
  'GET_LIST_NEWS_SUCCESS',
  'GET_LIST_NEWS_FAILED',
  'GET_NEWS_DETAILS_SUCCESS',
  'GET_NEWS_DETAILS_FAILED',
  'SET_DATA_NEWS',
  'SET_LOADING_NEWS',
  'UPDATE_DATA_NEWS_FILTER',
  'UNCHECK_DATA_NEWS_FILTER',
);

const initial: NewsState = {
  isLoadingNews: false,
  screen: '',
  dataNews: [],
  dataNewsParent: [],
  dataNewsFilter: [],
  dataNewsDetails: {},
  idSelectNews: '',
};

export const getListNewsSuccess = createAction<{ posts?: NewsPost[] }>(NewsTypes.GET_LIST_NEWS_SUCCESS);
export const getNewsDetailsSuccess = createAction<NewsPost>(NewsTypes.GET_NEWS_DETAILS_SUCCESS);
export const setNewsDataState = createAction<Field<NewsState>>(NewsTypes.SET_DATA_NEWS);
export const setLoadingState = createAction<boolean>(NewsTypes.SET_LOADING_NEWS);
/** Selects or deselects a category in the filter. `updateNewsList` then filters the posts. */
export const updateDataNewsFilter = createAction<{ item: CategoryChip; index: number }>(
  NewsTypes.UPDATE_DATA_NEWS_FILTER,
);
/** Deselects the category, and shows all posts again. */
export const setUncheckDataFilter = createAction(NewsTypes.UNCHECK_DATA_NEWS_FILTER);
export const clearDataNews = createAction(NewsTypes.CLEAR_DATA_NEWS);
export const clearDataNewsDetail = createAction(NewsTypes.CLEAR_DATA_NEWS_DETAIL);

export const NewsReducer = slice({
  key: 'NewsReducer',
  owner: 'device',
  unsaved: ['isLoadingNews', 'screen'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getListNewsSuccess, (state, { payload: { posts = [] } }) => {
        state.dataNews = posts;
        state.dataNewsParent = posts;
        state.dataNewsFilter = getCategoryChips(posts);
      })
      .addCase(getNewsDetailsSuccess, (state, { payload }) => {
        state.dataNewsDetails = payload;
      })
      .addCase(setNewsDataState, setField)
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoadingNews = payload;
      })
      .addCase(updateDataNewsFilter, (state, { payload }) => toggleChip(state.dataNewsFilter, payload.item))
      .addCase(setUncheckDataFilter, (state) => {
        state.dataNews = state.dataNewsParent;
        uncheckChips(state.dataNewsFilter);
      })
      .addCase(clearDataNews, () => initial)
      .addCase(clearDataNewsDetail, (state) => {
        state.dataNewsDetails = {};
      }),
  ),
});
