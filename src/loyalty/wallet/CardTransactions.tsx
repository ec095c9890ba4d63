import { type ReactNode, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '@/api/parser';
import type { Result } from '@/api/result';
import { useLoad } from '@/api/useLoad';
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

/** Reads a card's transactions, once for as long as `read` remembers it. */
const readOnce =
  (cardNumber: string, read: Set<string>): AppThunk<Promise<Result<unknown> | undefined>> =>
  async (dispatch) => {
    if (read.has(cardNumber)) return undefined;
    const result = await dispatch(apiGetCardTransactions(cardNumber));
    if (result.is === 'done') read.add(cardNumber);
    return result;
  };

type HeaderProps = { card: WalletUserCard; cardId: Id };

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

type CardTransactionsProps = HeaderProps & {
  /** Stands above them, and moves with them. */
  children: ReactNode;
  /** The numbers of the cards whose transactions have been read since the list was opened. */
  read: Set<string>;
  /** The customer wants to know how things stand now. */
  onRefresh: () => void;
};

/** What came onto a card of the wallet, and what was paid with it. */
export function CardTransactions({ card, cardId, children, read, onRefresh }: CardTransactionsProps) {
  const { number } = card;
  const loading = useLoad(useCallback(() => readOnce(number, read), [number, read]));
  const known = useAppSelector(({ WalletReducer }) => WalletReducer.cardTransactions);
  const { transactions = [] } = known.find(({ cardNumber }) => cardNumber === number) ?? {};
  const readAgain = () => {
    read.delete(number);
    loading.onRetry();
    onRefresh();
  };
  return (
    <CardMovements
      header={
        <>
          {children}
          <Header card={card} cardId={cardId} />
        </>
      }
      loading={{ ...loading, onRetry: readAgain }}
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
