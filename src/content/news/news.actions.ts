import type { Id } from '@/api/answer';
import { getNews, getNewsDetails } from '@/api/content.endpoints';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { readPosts } from '../posts/posts.actions';
import {
  type NewsPost,
  NewsTypes,
  clearDataNewsDetail,
  getListNewsSuccess,
  getNewsDetailsSuccess,
  setLoadingState,
  setNewsDataState,
} from './news.state';

export const apiGetNews = readPosts({
  ask: () => getNews(),
  busy: setLoadingState,
  succeeded: getListNewsSuccess,
  failed: NewsTypes.GET_LIST_NEWS_FAILED,
});

/** Reads the post that was chosen in the list. */
export const apiGetNewsDetails = readPosts({
  ask: ({ NewsReducer }) => getNewsDetails(NewsReducer),
  busy: setLoadingState,
  succeeded: getNewsDetailsSuccess,
  failed: NewsTypes.GET_NEWS_DETAILS_FAILED,
  about: ({ NewsReducer }) => NewsReducer.idSelectNews,
});

export const chooseNewsPost =
  (post_id: Id): AppThunk =>
  (dispatch) => {
    dispatch(clearDataNewsDetail());
    dispatch(setNewsDataState({ prop: 'idSelectNews', value: post_id }));
  };

/** A tap on a post in the list. */
export const openNewsPost =
  ({ post_id, title = '' }: NewsPost): AppThunk =>
  (dispatch, getState) => {
    dispatch(chooseNewsPost(post_id));
    RouteManager.route(RouteManager.newsDetails);
    AnalyticsManager.AnalyticsEventNewsView(post_id, title, getState().UserReducer.storeCode);
  };
