/*
 * Lists the customer's wallet cards and loads them, their payments and the cart each time the
 * screen gets focus. The exception is a return from a card's form that has just refreshed the
 * payments: then the loader skips one round. It notices this by comparing the `checkoutInfo` in
 * the store with the one it saw last.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Result } from '@/api/result';
import type { Load } from '@/api/useLoad';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { type AppThunk, useAppSelector } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { apiGetWalletCards } from '@/loyalty/wallet/wallet.actions';
import type { WalletState } from '@/loyalty/wallet/wallet.state';
import { fetchCardPayments } from '@/loyalty/wallet/walletCheckout.actions';
import { LoadedList } from '@/ui/kit/LoadedList';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { AssignableCard } from './AssignableCard';

/**
 * Runs the three fetches in parallel. The payments bring a list of results of their own, which is
 * flattened behind the other two, so the caller can look for failures in a single list.
 */
const fetchCardsAndCart = (): AppThunk<Promise<Result<unknown>[]>> => async (dispatch) => {
  const [payments, ...others] = await Promise.all([
    dispatch(fetchCardPayments()),
    dispatch(apiGetWalletCards()),
    dispatch(apiGetCart()),
  ]);
  return [...others, ...payments];
};

/** Creates an action that fetches the cards and the cart, unless a change in a form above the list has just done so. */
function createLoad(): Load {
  // Lives in the closure, so each created loader remembers its own last value. The empty string
  // means that nothing has been loaded yet.
  let seen: WalletState['checkoutInfo'] = '';
  return () => async (dispatch, getState) => {
    const getInfo = () => getState().WalletReducer.checkoutInfo;
    // On the first focus `seen` is empty, so everything is fetched and, say, info A is remembered.
    // If a form then stores info B, the next focus skips the fetch and remembers B. Coming back
    // once more with B unchanged fetches again, as does an emptied info.
    const isCurrent = seen !== '' && getInfo() !== '' && getInfo() !== seen;
    const results = isCurrent ? undefined : await dispatch(fetchCardsAndCart());
    // Read after the fetch, so that info the loader has fetched itself isn't taken for a change by
    // a form next time.
    seen = getInfo();
    return results;
  };
}

/** Lists the customer's wallet cards, with what each pays of the order. */
export function MyAccountWalletAssignCardListScreen() {
  const cards = useAppSelector(({ WalletReducer }) => WalletReducer.userCards);
  const { bottom } = useSafeAreaInsets();
  // React calls `createLoad` once and keeps the result. A loader created on each render would
  // forget what it had seen.
  const [load] = useState(createLoad);
  const loading = useLoadOnFocus(load);
  return (
    <LoadedList
      contentStyle={[styles.list, { paddingBottom: bottom }]}
      data={cards}
      empty={strings('wallet.dontHaveWallet')}
      header={<TitleMyAccount containerStyle={styles.title} title={strings('title.applyCardAmount')} />}
      keyExtractor={({ number }) => number}
      loading={loading}
      renderItem={({ item }) => <AssignableCard card={item} />}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: Style.PADDING },
  title: { width: '100%', marginTop: Style.PADDING },
});
