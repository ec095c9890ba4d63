/*
 * Shows the transactions of one card below content supplied by the parent. Focus triggers a fetch
 * whose result goes to the store, and the list is read back from there by card number.
 * `fetchedCards` belongs to the parent and is changed in place here: it prevents repeated fetches
 * until the screen becomes visible again or the customer refreshes. Changing the set doesn't cause
 * a render.
 */
import { type ReactNode, useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '@/api/parser';
import type { Result } from '@/api/result';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useIsVisible } from '@/app/router/useIsVisible';
import { type AppThunk, useAppSelector } from '@/app/store';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { CardMovements } from '../CardMovements';
import { RestrictionsNotice } from './RestrictionsNotice';
import { apiGetCardTransactions } from './wallet.actions';
import { WalletHelper } from './wallet.rules';
import type { WalletUserCard } from './wallet.state';

/** Fetches a card's transactions, unless `fetchedCards` contains its number. */
const fetchTransactionsOnce =
  (cardNumber: string, fetchedCards: Set<string>): AppThunk<Promise<Result<unknown> | undefined>> =>
  async (dispatch) => {
    // Undefined means that nothing was requested, as opposed to a failed result.
    if (fetchedCards.has(cardNumber)) return undefined;
    const result = await dispatch(apiGetCardTransactions(cardNumber));
    // Added only after success, so a failed fetch is tried again the next time this thunk runs.
    if (result.is === 'done') fetchedCards.add(cardNumber);
    return result;
  };

type HeaderProps = { card: WalletUserCard; cardId: Id };

function TransactionsHeader({ card, cardId }: HeaderProps) {
  const cardName = WalletHelper.getCardTypeName(card);
  return (
    <View style={styles.header}>
      {WalletHelper.getHasRestrict(card) && <RestrictionsNotice cardId={cardId} cardNumber={card.number} />}
      <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="600">
        {strings('title.transactions')}
      </VemoText>
      <VemoText color={Colors.primary} fontWeight="600" size="h4">
        {strings('wallet.cardUp', { cardName })}
      </VemoText>
    </View>
  );
}

type CardTransactionsProps = HeaderProps & {
  /** Content above the list, which scrolls together with the list. */
  children: ReactNode;
  /** Numbers of the cards whose transactions have already been fetched. */
  fetchedCards: Set<string>;
  /** Called when the customer refreshes the list. */
  onRefresh: () => void;
};

export function CardTransactions({ card, cardId, children, fetchedCards, onRefresh }: CardTransactionsProps) {
  const { number } = card;
  const isVisible = useIsVisible();
  // Must run before the effects of `useLoadOnFocus`: it then refetches the transactions when the customer returns.
  useEffect(() => {
    // Clears the numbers of all cards, not just the current one, since any of their transactions
    // may be outdated by now. It also runs on mount if the screen is already visible.
    if (isVisible) fetchedCards.clear();
  }, [fetchedCards, isVisible]);
  // `useCallback` keeps the loader's identity until the number or the set changes; an inline
  // function would be a new loader on each render.
  const loading = useLoadOnFocus(
    useCallback(() => fetchTransactionsOnce(number, fetchedCards), [number, fetchedCards]),
  );
  const allTransactions = useAppSelector(({ WalletReducer }) => WalletReducer.cardTransactions);
  // A card without an entry in the store falls back to an empty object and so to an empty list.
  const { transactions = [] } = allTransactions.find(({ cardNumber }) => cardNumber === number) ?? {};
  const refresh = () => {
    // Must come before the retry: while the number is in the set, `fetchTransactionsOnce` returns
    // without a request.
    fetchedCards.delete(number);
    loading.onRetry();
    onRefresh();
  };
  // `onRetry` comes after the spread so that `refresh` replaces the hook's own function. Otherwise
  // a retry would skip the set and the parent's `onRefresh`.
  return (
    <CardMovements
      header={
        <>
          {children}
          <TransactionsHeader card={card} cardId={cardId} />
        </>
      }
      loading={{ ...loading, onRetry: refresh }}
      movements={transactions.map((transaction) => ({
        name: WalletHelper.getTransactionConcept(transaction),
        date: WalletHelper.getTransactionDate(transaction),
        amount: WalletHelper.getTransactionAmount(transaction),
      }))}
    />
  );
}

const styles = StyleSheet.create({
  header: {
    gap: Style.PADDING_LESS5,
    paddingVertical: Style.PADDING_LESS8,
    paddingHorizontal: Style.PADDING,
    borderTopWidth: 1,
    borderTopColor: Colors.grayLineSoft,
  },
});
