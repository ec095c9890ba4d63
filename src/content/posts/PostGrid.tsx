import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { type FlatList, type ListRenderItem, StyleSheet, View } from 'react-native';
import type { useLoad } from '@/api/useLoad';
import { LoadedList } from '@/ui/kit/LoadedList';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { CategoryFilterBar, type CategoryFilterBarProps } from './CategoryFilterBar';
import { type PostBadgeData, PostCard, type PostCardProps } from './PostCard';
import type { BlogPost } from './posts.rules';

type PostGridProps<Post> = CategoryFilterBarProps &
  Pick<PostCardProps<Post>, 'badgeSide' | 'onOpen'> & {
    posts: readonly Post[];
    loading: ReturnType<typeof useLoad>;
    /** Shown above the filter bar. */
    header?: ReactNode;
    /** Returns the badges on a post's image. */
    getBadges: (post: Post) => readonly PostBadgeData[];
    /** Number of posts per page. Further pages appear when the customer scrolls near the end. Default: all posts. */
    pageSize?: number;
  };

/** Number of rows in the first render. Old phones would freeze while rendering all posts at once. */
const FIRST_ROWS = 4;

const keyOf = ({ post_id }: BlogPost) => String(post_id);

/**
 * Returns the posts to render, and `showMore`, which adds a page. Starts again with the first page when the posts
 * change.
 */
function usePagedPosts<Post>(posts: readonly Post[], pageSize: number) {
  const [shown, setShown] = useState({ posts, pages: 1 });
  if (shown.posts !== posts) setShown({ posts, pages: 1 });
  const length = shown.pages * pageSize;
  const showMore = () => {
    if (length < posts.length) setShown({ posts, pages: shown.pages + 1 });
  };
  return { page: posts.slice(0, length), showMore };
}

/** Grid of posts with a category filter: two columns, or one with a large font size. */
export function PostGrid<Post extends BlogPost>({
  posts,
  loading,
  header,
  getBadges,
  badgeSide,
  onOpen,
  pageSize = Infinity,
  ...bar
}: PostGridProps<Post>) {
  const { page, showMore } = usePagedPosts(posts, pageSize);
  const columns = useIsLargeText() ? 1 : 2;
  const list = useRef<FlatList<Post>>(null);
  useEffect(() => {
    if (posts.length > 0) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [posts]);

  const renderItem = useCallback<ListRenderItem<Post>>(
    ({ item }) => (
      <View style={[styles.cell, { width: `${100 / columns}%` }]}>
        <PostCard badges={getBadges(item)} badgeSide={badgeSide} onOpen={onOpen} post={item} />
      </View>
    ),
    [columns, getBadges, badgeSide, onOpen],
  );

  return (
    <LoadedList
      contentStyle={styles.content}
      data={page}
      empty={strings('news.emptyList')}
      header={
        <>
          {header}
          <CategoryFilterBar {...bar} />
        </>
      }
      initialNumToRender={FIRST_ROWS}
      key={columns}
      keyExtractor={keyOf}
      loading={loading}
      maxToRenderPerBatch={1}
      numColumns={columns}
      onEndReached={showMore}
      onEndReachedThreshold={1}
      ref={list}
      renderItem={renderItem}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 8, paddingBottom: 16 },
  cell: { padding: 8 },
});
