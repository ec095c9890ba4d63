/*
 * Puts the state of a product list into words: a message in place of an empty grid, and the number
 * of results of a search. Both components get the list as a prop instead of reading the store, so
 * a screen can show its own list while the state contains another.
 */
import { StyleSheet } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { localAssets } from '@/ui/assets';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import type { ProductsListState } from './productsList.state';

type ListProps = { list: ProductsListState };

/** Message instead of an empty list: no results, no match for the filters, or a failed request. */
export function NoProducts({ list: { data, dataParent, loadFailed }, onRetry }: ListProps & { onRetry: () => void }) {
  // `dataParent` has the loaded products, `data` those that are left after filtering. With 0 of 12
  // left, the filters are the reason; with 0 of 0, there were no results.
  const isFiltered = data.length < dataParent.length;
  const reason = isFiltered ? 'productList.error.filterEmpty' : 'productList.error.listClear';
  return <LoadStatus empty={strings(reason)} failure={loadFailed} onRetry={onRetry} image={localAssets.imgVemoHead} />;
}

/** Search term and number of results. */
export function SearchSummary({ list: { data, searchRecommended }, search }: ListProps & { search: string }) {
  const index = data.length;
  const summary = searchRecommended
    ? strings('search.searchRecommended', { index, searchRecommended })
    : strings('search.infoResult', { index, search });
  useScreenReaderMessage(summary);
  return (
    <VemoText color={TextColors.quiet} size="small" styles={styles.result}>
      {summary}
      {searchRecommended ? (
        <VemoText fontWeight="700" size="small">
          {search}
        </VemoText>
      ) : null}
    </VemoText>
  );
}

const styles = StyleSheet.create({
  result: { paddingHorizontal: 12, paddingVertical: 2 },
});
