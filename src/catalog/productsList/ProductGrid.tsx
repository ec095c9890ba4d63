import { type ReactElement, useCallback, useEffect, useRef } from 'react';
import { FlatList, type ListRenderItem, StyleSheet } from 'react-native';
import { useAppSelector } from '@/app/store';
import { Colors } from '@/ui/theme/colors';
import { ProductCard } from '../product/ProductCard';
import { useCardGrid } from '../product/useCardGrid';
import { AboveKeyboard } from '@/ui/kit/AboveKeyboard';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import type { ListedProduct } from './productsList.state';

type ProductGridProps = {
  /** Stands above the products and scrolls with them. */
  header: ReactElement;
  /** Of what stands there where the cards are all of one height. */
  headerHeight: number;
  /** Stands in the place of no products. */
  empty: ReactElement;
  isRefreshing: boolean;
  onRefresh: () => void;
};

// A product may stand in a list once for each of its categories.
const keyOf = ({ product_id, category_id }: ListedProduct) => `${product_id} ${category_id}`;

/** The products of the list. Only those near the screen are drawn. */
export function ProductGrid({ header, headerHeight, empty, isRefreshing, onRefresh }: ProductGridProps) {
  const { data, reloadList } = useAppSelector(({ ProductsListReducer }) => ProductsListReducer);
  const isSale = useAppSelector(({ AppReducer }) => Boolean(AppReducer.blackFridayStore));
  const list = useRef<FlatList>(null);

  // Products that were filtered or sorted anew are looked at from the first one on.
  useEffect(() => {
    if (reloadList > 0) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [reloadList]);

  const renderItem = useCallback<ListRenderItem<ListedProduct>>(
    ({ item }) => <ProductCard isSale={isSale} product={item} />,
    [isSale],
  );
  const { columns, rowHeight } = useCardGrid();
  const getItemLayout = useCallback(
    (_: unknown, index: number) => ({ length: rowHeight, offset: headerHeight + rowHeight * index, index }),
    [headerHeight, rowHeight],
  );

  return (
    <AboveKeyboard>
      <FlatList
        ListEmptyComponent={empty}
        ListHeaderComponent={header}
        ListHeaderComponentStyle={styles.header}
        automaticallyAdjustKeyboardInsets
        contentContainerStyle={styles.content}
        data={data}
        getItemLayout={columns === 2 ? getItemLayout : undefined}
        initialNumToRender={3}
        keyExtractor={keyOf}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        maxToRenderPerBatch={1}
        key={columns}
        numColumns={columns}
        ref={list}
        refreshControl={<PullToRefresh onRefresh={onRefresh} refreshing={isRefreshing} />}
        renderItem={renderItem}
        style={styles.list}
        windowSize={5}
      />
    </AboveKeyboard>
  );
}

const EDGE = 4;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.graySoft },
  content: { flexGrow: 1, paddingHorizontal: EDGE, paddingBottom: EDGE },
  header: { marginHorizontal: -EDGE },
});
