import { useCallback } from 'react';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { PostGrid } from '../posts/PostGrid';
import { getDateTimeNews } from '../posts/posts.rules';
import { useLoadPosts } from '../posts/useLoadPosts';
import { apiGetNews, openNewsPost, setNewsFields } from './news.actions';
import { type NewsPost, clearDataNews, setUncheckDataFilter } from './news.state';

const PAGE_SIZE = 20;

const getBadges = (post: NewsPost) => [{ glyph: 'clock', text: getDateTimeNews(post) } as const];

/** List of the chain's news. */
export function NewsScreen() {
  const dispatch = useAppDispatch();
  const state = useAppSelector(({ NewsReducer }) => NewsReducer);
  const loading = useLoadPosts({ state, clear: clearDataNews, setFields: setNewsFields, load: apiGetNews });
  const open = useCallback((post: NewsPost) => dispatch(openNewsPost(post)), [dispatch]);
  return (
    <PostGrid
      chips={state.dataNewsFilter}
      loading={loading}
      badgeSide="right"
      getBadges={getBadges}
      onOpen={open}
      onPressDeleteFilter={() => dispatch(setUncheckDataFilter())}
      option="news"
      pageSize={PAGE_SIZE}
      posts={state.dataNews}
    />
  );
}
