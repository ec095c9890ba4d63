import { type ReactNode, useCallback } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { OnFailed } from '@/api/answer';
import { useLoad } from '@/api/useLoad';
import { type AppThunk, useAppSelector } from '@/app/store';
import { NoContent } from '@/ui/kit/NoContent';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import { RestrictionsNotice } from './RestrictionsNotice';
import { apiGetCardTransactions } from './wallet.actions';
import { WalletHelper } from './wallet.rules';
import type { WalletTransaction, WalletUserCard } from './wallet.state';

/** Reads a card's transactions, once for as long as `read` remembers it. */
const readOnce =
  (cardNumber: string, read: Set<string>, onFailed: OnFailed): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (read.has(cardNumber)) return;
    if (await dispatch(apiGetCardTransactions(cardNumber, onFailed))) read.add(cardNumber);
  };

type HeaderProps = { card: WalletUserCard; cardId: string | number };

function Header({ card, cardId }: HeaderProps) {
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

const Transaction = ({ transaction }: { transaction: WalletTransaction }) => (
  <View style={styles.row}>
    <View style={styles.what}>
      <VemoText>{WalletHelper.getTransactionConcept(transaction)}</VemoText>
      <VemoText color={Ink.quiet} size="small">
        {WalletHelper.getTransactionDate(transaction)}
      </VemoText>
    </View>
    <VemoText alignRight fontWeight="700" styles={styles.amount}>
      {WalletHelper.getTransactionAmount(transaction)}
    </VemoText>
  </View>
);

const Line = () => <View style={styles.line} />;

type CardTransactionsProps = HeaderProps & {
  /** Stands above them, and moves with them. */
  children: ReactNode;
  /** The numbers of the cards whose transactions have been read since the list was opened. */
  read: Set<string>;
  /** The customer wants to know how things stand now. */
  onRefresh: () => void;
};

/** What came onto a card, and what was paid with it. */
export function CardTransactions({ card, cardId, children, read, onRefresh }: CardTransactionsProps) {
  const { number } = card;
  const load = useCallback((onFailed: OnFailed) => readOnce(number, read, onFailed), [number, read]);
  const { onRetry, ...loading } = useLoad(load);
  const transactions = useAppSelector(
    ({ WalletReducer }) => WalletReducer.cardTransactions.find(({ cardNumber }) => cardNumber === number)?.transactions,
  );
  const readAgain = () => {
    read.delete(number);
    onRetry();
    onRefresh();
  };
  const isThere = Boolean(transactions?.length);
  return (
    <FlatList
      ItemSeparatorComponent={Line}
      ListEmptyComponent={<NoContent {...loading} empty={strings('vemoBP.emptyMovements')} onRetry={readAgain} />}
      ListHeaderComponent={
        <>
          {children}
          <View style={styles.divider} />
          <Header card={card} cardId={cardId} />
          {loading.failure && isThere ? <NoContent {...loading} isLine onRetry={readAgain} /> : null}
        </>
      }
      contentContainerStyle={styles.content}
      data={transactions}
      keyExtractor={({ id }) => String(id)}
      refreshControl={<PullToRefresh onRefresh={readAgain} refreshing={loading.isLoading && isThere} />}
      renderItem={({ item }) => <Transaction transaction={item} />}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, paddingBottom: Style.PADDING },
  divider: { height: 1, backgroundColor: Colors.grayLineSoft },
  header: { gap: Style.PADDING_LESS5, paddingVertical: Style.PADDING_LESS8, paddingHorizontal: Style.PADDING },
  row: {
    minHeight: 80,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS5,
    marginHorizontal: Style.PADDING,
    // With large letters it fills the row.
    paddingVertical: Style.PADDING_LESS5,
  },
  what: { flex: 7, gap: 4 },
  amount: { flex: 3 },
  line: { height: 1, marginHorizontal: Style.PADDING, backgroundColor: Colors.grayInputBorder },
});
