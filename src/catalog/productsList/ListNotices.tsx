import { StyleSheet } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';

type RetryProps = { onRetry: () => void };

/** Message instead of an empty list: no results, no match for the filters, or a failed request. */
export function NoProducts({ onRetry }: RetryProps) {
  const { data, dataParent, loadFailed } = useAppSelector(({ ProductsListReducer }) => ProductsListReducer);
  const isFiltered = data.length < dataParent.length;
  const reason = isFiltered ? 'productList.error.filterEmpty' : 'productList.error.listClear';
  return <LoadStatus empty={strings(reason)} failure={loadFailed} onRetry={onRetry} image={localAssets.imgVemoHead} />;
}

/** Search term and number of results. */
export function SearchSummary({ search, onRetry }: RetryProps & { search: string }) {
  const { data, searchRecommended, loadFailed } = useAppSelector(({ ProductsListReducer }) => ProductsListReducer);
  const index = data.length;
  const summary = searchRecommended
    ? strings('search.searchRecommended', { index, searchRecommended })
    : strings('search.infoResult', { index, search });
  useScreenReaderMessage(loadFailed ? undefined : summary);
  // After a failure, the visible products are from an earlier request: show the error instead of their number.
  if (loadFailed) return data.length > 0 ? <LoadStatus failure={loadFailed} isInline onRetry={onRetry} /> : null;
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
