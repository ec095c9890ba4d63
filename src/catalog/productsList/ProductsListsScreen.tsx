import { type ReactNode, useId, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { selectStoreCode } from '@/account/session/session.rules';
import type { ScreenProps } from '@/app/router/scene';
import { useOwnData } from '@/app/router/useOwnData';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { CardsPlaceholder } from '../product/CardsPlaceholder';
import { setCategoryEntries } from '../filters/filters.state';
import type { ProductsListsParams } from '../scenes';
import { NoProducts, SearchSummary } from './ListNotices';
import { ProductGrid } from './ProductGrid';
import { ProductSearchBar } from './ProductSearchBar';
import { FILTER_BAR_HEIGHT } from '../filters/FilterButton';
import { ProductsFilterBar } from './ProductsFilterBar';
import { LIST_BANNER_HEIGHT, ProductsListBannerHeader } from './ProductsListBannerHeader';
import { SearchHistory } from './SearchHistory';
import {
  loadCategory,
  resetSearch,
  refreshCategory,
  refreshSearch,
  restoreList,
  searchProducts,
  submitSearch,
} from './productsList.actions';
import { setProductListState } from './productsList.state';

/** Placeholder for the products. Leaves space for the filter buttons. */
const ProductsPlaceholder = () => (
  <View accessibilityRole="progressbar" aria-label={strings('global.loading')} style={styles.placeholder}>
    <CardsPlaceholder />
    <CardsPlaceholder />
    <CardsPlaceholder />
  </View>
);

type Banner = ProductsListsParams['banner'];
type ProductsProps = { banner?: Banner; notice?: ReactNode; onRetry: () => void; refresh: () => Promise<void> };

/** Product list with its filters. Shows a placeholder while it loads, except during a pull-to-refresh. */
function FilteredProducts({ banner, notice, onRetry, refresh }: ProductsProps) {
  const { data, isLoading, reloadList } = useAppSelector(({ ProductsListReducer }) => ProductsListReducer);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const onRefresh = async () => {
    setIsRefreshing(true);
    await refresh();
    setIsRefreshing(false);
  };
  // With large text, the filter buttons take so much space that they must scroll with the products.
  const isLarge = useIsLargeText();
  if (isLoading && !isRefreshing) return <ProductsPlaceholder />;
  return (
    <>
      {notice}
      {!isLarge && <ProductsFilterBar />}
      <ProductGrid
        empty={<NoProducts onRetry={onRetry} />}
        header={
          <>
            {isLarge && <ProductsFilterBar />}
            {banner?.image_url ? <ProductsListBannerHeader banner={banner} /> : null}
          </>
        }
        headerHeight={banner?.image_url ? LIST_BANNER_HEIGHT : 0}
        isRefreshing={isRefreshing}
        onRefresh={() => void onRefresh()}
        products={data}
        scrollToTopTrigger={reloadList}
      />
    </>
  );
}

/**
 * Calls `open` when the screen first gets the focus, and when the online store has changed. When the screen gets the
 * focus back from another product list, restores its products and the chosen filters.
 */
function useOpenList(open: () => void) {
  const dispatch = useAppDispatch();
  const screen = `${useId()} ${useAppSelector(selectStoreCode)}`;
  const list = useAppSelector(({ ProductsListReducer }) => ProductsListReducer);
  const filters = useAppSelector(({ FiltersReducer }) => FiltersReducer);
  const content = useMemo(() => ({ list, filters }), [list, filters]);
  useOwnData(content, list.screen === screen, (own) => {
    // Another list has replaced a pending request.
    if (own && own.list.screen === screen && !own.list.isLoading) return dispatch(restoreList(own));
    dispatch(setProductListState({ prop: 'screen', value: screen }));
    open();
  });
}

function CategoryProducts({ params }: { params: ProductsListsParams }) {
  const dispatch = useAppDispatch();
  const { idCategory, banner } = params;
  // The previous screen has just set these category filters. Keep them here: a second product list, opened above this
  // one, replaces them in the state.
  const [categories] = useState(useAppSelector(({ FiltersReducer }) => FiltersReducer.dataCategories));
  const open = () => {
    dispatch(setCategoryEntries(categories));
    void dispatch(loadCategory(params));
  };
  useOpenList(open);
  return <FilteredProducts banner={banner} onRetry={open} refresh={() => dispatch(refreshCategory(idCategory))} />;
}

function ProductSearch() {
  const dispatch = useAppDispatch();
  const [text, setText] = useState('');
  const [search, setSearch] = useState('');
  const submit = (term: string) => {
    if (dispatch(submitSearch(term))) setSearch(term);
  };
  const repeatSearch = () => void dispatch(searchProducts(search));
  useOpenList(() => {
    dispatch(resetSearch());
    if (search) repeatSearch();
  });
  const submitHistoryTerm = (term: string) => {
    setText(term);
    submit(term);
  };
  return (
    <>
      <ProductSearchBar onChangeText={setText} onSubmit={() => submit(text)} text={text} />
      {search ? (
        <FilteredProducts
          notice={<SearchSummary onRetry={repeatSearch} search={search} />}
          onRetry={repeatSearch}
          refresh={() => dispatch(refreshSearch(search))}
        />
      ) : (
        <SearchHistory onPress={submitHistoryTerm} />
      )}
    </>
  );
}

/** Products of a category, or the product search. */
export const ProductsListsScreen = (params: ScreenProps<ProductsListsParams>) => (
  <View style={styles.screen}>
    {params.previousScene === 'search' ? (
      <ProductSearch />
    ) : (
      <CategoryProducts key={params.idCategory} params={params} />
    )}
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  placeholder: { flex: 1, paddingTop: FILTER_BAR_HEIGHT, overflow: 'hidden' },
});
