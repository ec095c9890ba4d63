import type { ReactNode, Ref } from 'react';
import { FlatList, type FlatListProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { LoadFailure } from '@/api/parser';
import { Colors } from '@/ui/theme/colors';
import { LoadErrorFooter } from './LoadErrorFooter';
import { LoadStatus } from './LoadStatus';
import { PullToRefresh } from './PullToRefresh';
import { usePullToRefresh } from './usePullToRefresh';

type LoadedListProps<Item> = Pick<
  FlatListProps<Item>,
  | 'ItemSeparatorComponent'
  | 'ListFooterComponent'
  | 'initialNumToRender'
  | 'keyExtractor'
  | 'maxToRenderPerBatch'
  | 'numColumns'
  | 'onEndReached'
  | 'onEndReachedThreshold'
  | 'onScrollToIndexFailed'
  | 'onTouchStart'
  | 'renderItem'
  | 'showsVerticalScrollIndicator'
> & {
  data: readonly Item[];
  /** What `useLoad` says of the data. */
  loading: { isLoading: boolean; failure: LoadFailure | false; onRetry: () => void };
  /** What is said when there is none. */
  empty: string;
  /** Stands above the list, whatever became of it. */
  header?: ReactNode;
  /** Around the list's content. */
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<FlatList<Item>>;
};

/** A page with a list that is loaded: it says so when that takes a while or fails, and loads anew when it is pulled down. */
export function LoadedList<Item>({ loading, empty, header, contentStyle, data, ...list }: LoadedListProps<Item>) {
  const { refreshing, onRefresh } = usePullToRefresh(loading);
  return (
    <View style={styles.page}>
      <FlatList
        {...list}
        ListEmptyComponent={<LoadStatus {...loading} empty={empty} />}
        ListHeaderComponent={<>{header}</>}
        contentContainerStyle={[styles.content, contentStyle]}
        data={data}
        refreshControl={<PullToRefresh onRefresh={onRefresh} refreshing={refreshing && data.length > 0} />}
        style={styles.page}
      />
      {data.length > 0 ? <LoadErrorFooter {...loading} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1 },
});
