/*
 * Lets the customer type a term and shows the products found. The typed text stays in the
 * component, while results, loading and failure come from `SearchReducer`, which `apiGetSearch`
 * fills. Submitting, refreshing and retrying all run the same `search`, with the text that is in
 * the field at that moment.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { showProduct } from '../productsList/productCard.actions';
import { ProductGrid } from '../productsList/ProductGrid';
import { SearchField } from './SearchField';
import { apiGetSearch } from './search.actions';
import { clearDataSearch } from './search.state';

/** Simple search that only push messages and notices can open. Customers usually search in `ProductsListsScreen`. */
export function SearchScreen() {
  const dispatch = useAppDispatch();
  const [text, setText] = useState('');
  const { dataProducts, isLoading, searchPerformed, loadFailed } = useAppSelector(({ SearchReducer }) => SearchReducer);
  // Counts the searches, because the grid needs a value that changes even when the same term is
  // searched again.
  const [searches, setSearches] = useState(0);
  const search = () => {
    setSearches(searches + 1);
    void dispatch(apiGetSearch(text));
  };

  useEffect(() => {
    dispatch(clearDataSearch());
    // Clearing resets `searchPerformed`, which makes a response that is still on its way stale.
    return () => void dispatch(clearDataSearch());
  }, [dispatch]);

  // With no products, a failure shows in place of the grid's content. With products from an
  // earlier search, it shows in the footer instead, and they stay visible.
  return (
    <View style={styles.screen}>
      <View style={styles.bar}>
        <SearchField label={strings('title.search')} onChangeText={setText} onSubmit={search} text={text} />
      </View>
      <ProductGrid
        empty={
          searchPerformed && !isLoading ? (
            <LoadStatus
              empty={strings('search.emptyList')}
              failure={loadFailed}
              onRetry={search}
              image={localAssets.imgVemoHead}
            />
          ) : undefined
        }
        isRefreshing={isLoading}
        onRefresh={search}
        open={showProduct}
        products={dataProducts}
        scrollToTopTrigger={searches}
      />
      {dataProducts.length > 0 ? <LoadErrorFooter failure={loadFailed} onRetry={search} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  bar: { flexDirection: 'row', padding: 8 },
});
