import { useId, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { selectStoreCode } from '@/account/session/session.rules';
import type { Result } from '@/api/result';
import type { ScreenProps } from '@/app/router/scene';
import { useOwnData } from '@/app/router/useOwnData';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { usePullToRefresh } from '@/ui/kit/usePullToRefresh';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { CardsPlaceholder } from '../product/CardsPlaceholder';
import { setCategoryEntries } from '../filters/filters.state';
import type { ProductsListsParams } from '../scenes';
import { NoProducts, SearchSummary } from './ListNotices';
import { ProductGrid } from './ProductGrid';
import { ProductSearchBar } from './ProductSearchBar';
import { useRefetchOnReturn } from '../useRefetchOnReturn';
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
import { type ProductsListState, setProductListState } from './productsList.state';

/** Placeholder for the products. Leaves space for the filter buttons. */
const ProductsPlaceholder = () => (
  <View accessibilityRole="progressbar" aria-label={strings('global.loading')} style={styles.placeholder}>
    <CardsPlaceholder />
    <CardsPlaceholder />
    <CardsPlaceholder />
  </View>
);

type ProductsProps = {
  list: ProductsListState;
  banner?: ProductsListsParams['banner'];
  /** Term of the search. Default: the list shows a category. */
  search?: string;
  /** Loads the products and resets the filters. */
  load: () => void;
  /** Refetches the products and keeps the filters. With `isQuiet`, shows neither the loading state nor an error. */
  refresh: (isQuiet?: boolean) => AppThunk<Promise<Result<unknown>>>;
};

/** Product list with its filters. Shows a placeholder until it has been loaded. */
function FilteredProducts({ list, banner, search, load, refresh }: ProductsProps) {
  const dispatch = useAppDispatch();
  const { data, isLoaded, isLoading, loadFailed, reloadList } = list;
  // After a failed search, the filters are those of the earlier one.
  const pull = usePullToRefresh({ isLoading, onRetry: () => (isLoaded ? void dispatch(refresh()) : load()) });
  useRefetchOnReturn(() => refresh(true));
  // With large text, the filter buttons take so much space that they must scroll with the products.
  const isLarge = useIsLargeText();
  if (isLoading && !isLoaded) return <ProductsPlaceholder />;
  return (
    <>
      {loadFailed && data.length > 0 ? <LoadStatus failure={loadFailed} isInline onRetry={pull.onRefresh} /> : null}
      {search && !loadFailed ? <SearchSummary list={list} search={search} /> : null}
      {!isLarge && <ProductsFilterBar />}
      <ProductGrid
        empty={<NoProducts list={list} onRetry={pull.onRefresh} />}
        header={
          <>
            {isLarge && <ProductsFilterBar />}
            {banner?.image_url ? <ProductsListBannerHeader banner={banner} /> : null}
          </>
        }
        headerHeight={banner?.image_url ? LIST_BANNER_HEIGHT : 0}
        isRefreshing={pull.refreshing}
        onRefresh={pull.onRefresh}
        products={data}
        scrollToTopTrigger={reloadList}
      />
    </>
  );
}

/**
 * Calls `open` when the screen first gets the focus, and when the online store has changed. When the screen gets the
 * focus back from another product list, restores its products and the chosen filters. Returns the screen's own list,
 * also while the state contains another one: otherwise, its scroll position would be lost.
 */
function useOwnList(open: () => void): ProductsListState {
  const dispatch = useAppDispatch();
  const screen = `${useId()} ${useAppSelector(selectStoreCode)}`;
  const list = useAppSelector(({ ProductsListReducer }) => ProductsListReducer);
  const filters = useAppSelector(({ FiltersReducer }) => FiltersReducer);
  const content = useMemo(() => ({ list, filters }), [list, filters]);
  const isOwn = list.screen === screen;
  const [ownList, setOwnList] = useState(list);
  if (isOwn && ownList !== list) setOwnList(list);
  useOwnData(content, isOwn, (own) => {
    // Another list has replaced a pending request.
    if (own && own.list.screen === screen && (own.list.isLoaded || !own.list.isLoading)) {
      return dispatch(restoreList(own));
    }
    dispatch(setProductListState({ prop: 'screen', value: screen }));
    open();
  });
  return isOwn ? list : ownList;
}

function CategoryProducts({ params }: { params: ProductsListsParams }) {
  const dispatch = useAppDispatch();
  const { idCategory, banner } = params;
  // The previous screen has just set these category filters. Keep them here: a second product list, opened above this
  // one, replaces them in the state.
  const [categories] = useState(useAppSelector(({ FiltersReducer }) => FiltersReducer.dataCategories));
  const load = () => {
    dispatch(setCategoryEntries(categories));
    void dispatch(loadCategory(params));
  };
  const list = useOwnList(load);
  const refresh = (isQuiet?: boolean) => refreshCategory(idCategory, isQuiet);
  return <FilteredProducts banner={banner} list={list} load={load} refresh={refresh} />;
}

function ProductSearch() {
  const dispatch = useAppDispatch();
  const [text, setText] = useState('');
  const [search, setSearch] = useState('');
  const submit = (term: string) => {
    if (dispatch(submitSearch(term))) setSearch(term);
  };
  const load = () => void dispatch(searchProducts(search));
  const list = useOwnList(() => {
    dispatch(resetSearch());
    if (search) load();
  });
  const submitHistoryTerm = (term: string) => {
    setText(term);
    submit(term);
  };
  const refresh = (isQuiet?: boolean) => refreshSearch(search, isQuiet);
  return (
    <>
      <ProductSearchBar onChangeText={setText} onSubmit={() => submit(text)} text={text} />
      {search ? (
        <FilteredProducts key={search} list={list} load={load} refresh={refresh} search={search} />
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
