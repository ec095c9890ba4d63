import { useCallback, useLayoutEffect } from 'react';
import { useLoad } from '@/api/useLoad';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { PostGrid } from '../posts/PostGrid';
import { getDateTimeNews } from '../posts/posts.rules';
import { apiGetNews, openNewsPost } from './news.actions';
import { type NewsPost, clearDataNews, setUncheckDataFilter } from './news.state';

const PAGE_SIZE = 20;

const getBadges = (post: NewsPost) => [{ glyph: 'clock', text: getDateTimeNews(post) } as const];

/** List of the chain's news. */
export function NewsScreen() {
  const dispatch = useAppDispatch();
  const { dataNews, dataNewsFilter } = useAppSelector(({ NewsReducer }) => NewsReducer);
  useLayoutEffect(() => void dispatch(clearDataNews()), [dispatch]);
  const loading = useLoad(apiGetNews);
  const open = useCallback((post: NewsPost) => dispatch(openNewsPost(post)), [dispatch]);
  return (
    <PostGrid
      chips={dataNewsFilter}
      loading={loading}
      badgeSide="right"
      getBadges={getBadges}
      onOpen={open}
      onPressDeleteFilter={() => dispatch(setUncheckDataFilter())}
      option="news"
      pageSize={PAGE_SIZE}
      posts={dataNews}
    />
  );
}
