import type { Id } from '@/api/parser';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { getNews, getNewsDetails } from '../content.endpoints';
import {
  type NewsPost,
  type NewsState,
  NewsTypes,
  clearDataNewsDetail,
  getListNewsSuccess,
  getNewsDetailsSuccess,
  setLoadingState,
  setNewsDataState,
} from './news.state';

export const setNewsFields = createFieldsSetter<NewsState>(setNewsDataState);

export const apiGetNews = () =>
  fetchAndStore(getNews(), {
    staleIfChanged: ({ NewsReducer }) => NewsReducer.screen,
    busy: setLoadingState,
    succeeded: getListNewsSuccess,
    failed: () => ({ type: NewsTypes.GET_LIST_NEWS_FAILED }),
    hidesMessage: true,
  });

/** Fetches the selected post. */
export const apiGetNewsDetails = (): AppThunk<Promise<Result<NewsPost>>> => (dispatch, getState) =>
  dispatch(
    fetchAndStore(getNewsDetails(getState().NewsReducer), {
      staleIfChanged: ({ NewsReducer }) => NewsReducer.idSelectNews,
      busy: setLoadingState,
      succeeded: getNewsDetailsSuccess,
      failed: () => ({ type: NewsTypes.GET_NEWS_DETAILS_FAILED }),
      hidesMessage: true,
    }),
  );

export const chooseNewsPost =
  (post_id: Id): AppThunk =>
  (dispatch) => {
    dispatch(clearDataNewsDetail());
    dispatch(setNewsDataState({ prop: 'idSelectNews', value: post_id }));
  };

/** Opens a post from the list. */
export const openNewsPost =
  ({ post_id, title = '' }: NewsPost): AppThunk =>
  (dispatch, getState) => {
    dispatch(chooseNewsPost(post_id));
    RouteManager.route(RouteManager.newsDetails);
    AnalyticsManager.AnalyticsEventNewsView(post_id, title, getState().UserReducer.storeCode);
  };
