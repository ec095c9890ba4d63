import { Image, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { type LoadFailure, failureText } from '../product/loadFailure';

type RetryProps = { onRetry: () => void };

const Retry = ({ onRetry }: RetryProps) => (
  <VemoButton buttonStyle={styles.button} buttonText={strings('button.retry')} fullWidth={false} onPress={onRetry} />
);

/** Stands in the place of no products, and says why there are none. */
export function NoProducts({ onRetry }: RetryProps) {
  const { data, dataParent, loadFailed } = useAppSelector(({ ProductsListReducer }) => ProductsListReducer);
  const isFiltered = data.length < dataParent.length;
  const why = isFiltered ? 'productList.error.filterEmpty' : 'productList.error.listClear';
  return (
    <View aria-live="polite" style={styles.empty}>
      <Image resizeMode="contain" source={localAssets.imgVemoHead} style={styles.picture} />
      <VemoText center styles={styles.text}>
        {strings(loadFailed ? failureText[loadFailed] : why)}
      </VemoText>
      {loadFailed && <Retry onRetry={onRetry} />}
    </View>
  );
}

/** What was searched for, and how much was found. */
export function SearchResult({ search, onRetry }: RetryProps & { search: string }) {
  const { data, searchRecommended, loadFailed } = useAppSelector(({ ProductsListReducer }) => ProductsListReducer);
  // What is still shown was found by an earlier search.
  if (loadFailed) return data.length > 0 ? <LoadFailed failure={loadFailed} onRetry={onRetry} /> : null;
  const index = data.length;
  return (
    <VemoText aria-live="polite" color={Colors.neutralLightGrey2} size="small" styles={styles.result}>
      {searchRecommended
        ? strings('search.searchRecommended', { index, searchRecommended })
        : strings('search.infoResult', { index, search })}
      {searchRecommended ? (
        <VemoText fontWeight="700" size="small">
          {search}
        </VemoText>
      ) : null}
    </VemoText>
  );
}

const LoadFailed = ({ failure, onRetry }: RetryProps & { failure: LoadFailure }) => (
  <View aria-live="polite" style={styles.failed}>
    <VemoText size="small" styles={styles.why}>
      {strings(failureText[failure])}
    </VemoText>
    <Retry onRetry={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Style.PADDING, padding: Style.PADDING3 },
  picture: { width: 96, height: 96 },
  text: { maxWidth: 320 },
  button: { minHeight: 44, paddingHorizontal: Style.PADDING3 },
  result: { paddingHorizontal: 12, paddingVertical: 2 },
  failed: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12, paddingVertical: 4 },
  why: { flex: 1 },
});
