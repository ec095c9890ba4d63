import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { OnFailed } from '@/api/answer';
import { type AppThunk, useAppSelector } from '@/app/store';
import { useLoadWhenShown } from '@/loyalty/wallet/useLoadWhenShown';
import { apiGetWalletCards } from '@/loyalty/wallet/wallet.actions';
import { readPayments } from '@/loyalty/wallet/walletCheckout.actions';
import { NoContent } from '@/ui/kit/NoContent';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { AssignCard } from './AssignCard';

const readCards =
  (onFailed: OnFailed): AppThunk<Promise<unknown>> =>
  (dispatch) =>
    Promise.all([dispatch(apiGetWalletCards(onFailed)), dispatch(readPayments(onFailed))]);

/** The customer's cards, each with what it can do for the purchase and what it does already. */
export function MyAccountWalletAssignCardListScreen() {
  const cards = useAppSelector(({ WalletReducer }) => WalletReducer.userCards);
  const { bottom } = useSafeAreaInsets();
  const loading = useLoadWhenShown(readCards);
  const isEmpty = cards.length === 0;
  return (
    <FlatList
      ListEmptyComponent={<NoContent {...loading} empty={strings('wallet.dontHaveWallet')} />}
      ListHeaderComponent={
        <>
          <TitleMyAccount containerStyle={styles.title} title={strings('title.applyCardAmount')} />
          {loading.failure && !isEmpty ? <NoContent {...loading} isLine /> : null}
        </>
      }
      contentContainerStyle={[styles.list, { paddingBottom: bottom }]}
      data={cards}
      keyExtractor={({ number }) => number}
      refreshControl={<PullToRefresh onRefresh={loading.onRetry} refreshing={false} />}
      renderItem={({ item }) => <AssignCard card={item} />}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  list: { flexGrow: 1, paddingHorizontal: Style.PADDING },
  title: { width: '100%', marginTop: Style.PADDING_LESS5 },
});
