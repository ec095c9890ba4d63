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
  /** Loading state of the data, for example from `useLoad`. */
  loading: { isLoading: boolean; failure: LoadFailure | false; onRetry: () => void };
  /** Text of an empty list. */
  empty: string;
  /** Content above the list, also while it loads and after it has failed. */
  header?: ReactNode;
  /** Style of the list's content container. */
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<FlatList<Item>>;
};

/** Number of screens whose rows are rendered: the visible one, and four above and below it. */
const WINDOW_SIZE = 9;

/** Full-page list with a loading, an error and an empty state, and with pull to refresh. */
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
        windowSize={WINDOW_SIZE}
      />
      {data.length > 0 ? <LoadErrorFooter {...loading} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1 },
});
