/*
 * Shows products as cards in a virtualized list whose number of columns and row height come from
 * `useCardGrid`. The caller owns the products, the refresh state and the header, and asks for a
 * scroll to the top by increasing a number. If it passes a header, it must also pass the matching
 * height, because the row positions are calculated from it.
 */
import { type ReactElement, useCallback, useEffect, useRef } from 'react';
import { FlatList, type ListRenderItem, StyleSheet } from 'react-native';
import { type AppThunk, useAppSelector } from '@/app/store';
import { KeyboardAvoidingArea } from '@/ui/kit/KeyboardAvoidingArea';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { Colors } from '@/ui/theme/colors';
import { ProductCard } from '../product/ProductCard';
import type { Product } from '../product/product.state';
import { useCardGrid } from '../product/useCardGrid';

type ProductGridProps = {
  products: readonly Product[];
  /** The grid scrolls to the top whenever this number increases. */
  scrollToTopTrigger?: number;
  open?: (product: Product) => AppThunk;
  /** Appears above the products and scrolls with them. */
  header?: ReactElement;
  /** Height of `header`, which `getItemLayout` needs. */
  headerHeight?: number;
  /** Appears if there are no products. */
  empty: ReactElement | undefined;
  isRefreshing: boolean;
  onRefresh: () => void;
};

// A list can contain a product once per category.
const keyOf = ({ product_id, category_id }: Product) => `${product_id} ${category_id}`;

/** Virtualized grid of product cards. */
export function ProductGrid({
  products,
  scrollToTopTrigger = 0,
  open,
  header,
  headerHeight = 0,
  empty,
  isRefreshing,
  onRefresh,
}: ProductGridProps) {
  const isSale = useAppSelector(({ AppReducer }) => Boolean(AppReducer.blackFridayStore));
  const list = useRef<FlatList>(null);

  useEffect(() => {
    // The effect also runs on mount, so 0 has to mean that no scroll was requested.
    if (scrollToTopTrigger > 0) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [scrollToTopTrigger]);

  // Keeps its identity between renders, so that the list doesn't render its rows again without
  // need.
  const renderItem = useCallback<ListRenderItem<Product>>(
    ({ item }) => <ProductCard isSale={isSale} open={open} product={item} />,
    [isSale, open],
  );
  const { columns, rowHeight } = useCardGrid();
  // With several columns, the index counts rows, not products. With a header of 100 and rows of
  // 250, row 2 starts at 100 + 250 * 2 = 600. The function is used only for two columns;
  // otherwise, the list measures its rows.
  const getItemLayout = useCallback(
    (_: unknown, index: number) => ({ length: rowHeight, offset: headerHeight + rowHeight * index, index }),
    [headerHeight, rowHeight],
  );

  // A FlatList can't change `numColumns` while mounted, so `key` creates a new one if the number
  // of columns changes.
  return (
    <KeyboardAvoidingArea>
      <FlatList
        ListEmptyComponent={empty}
        ListHeaderComponent={header}
        ListHeaderComponentStyle={styles.header}
        automaticallyAdjustKeyboardInsets
        contentContainerStyle={styles.content}
        data={products}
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
    </KeyboardAvoidingArea>
  );
}

/**
 * The header's negative margin cancels this padding, so a banner reaches both edges of the screen.
 */
const GRID_PADDING = 4;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.graySoft },
  content: { flexGrow: 1, paddingHorizontal: GRID_PADDING, paddingBottom: GRID_PADDING },
  header: { marginHorizontal: -GRID_PADDING },
});
