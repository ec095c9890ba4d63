import { useCallback } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { OnFailed } from '@/api/answer';
import { useLoad } from '@/api/useLoad';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import { NoContent } from '@/ui/kit/NoContent';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import { apiGetGiftCardMovements } from './giftCards.actions';
import {
  getItemCardMovementAmount,
  getItemCardMovementName,
  getItemCardMovementOrderId,
  getItemCardMovementTransactionDate,
} from './giftCards.rules';

type GiftCardMovementProps = { name: string; id: string; date: string; amount: string };

const GiftCardMovement = ({ name, id, date, amount }: GiftCardMovementProps) => (
  <View accessible style={styles.row}>
    <View style={styles.about}>
      <VemoText fontWeight="700" size="small">
        {name}
      </VemoText>
      <VemoText color={Ink.quiet} size="small">
        {id}
      </VemoText>
      <VemoText color={Ink.quiet} size="small">
        {date}
      </VemoText>
    </View>
    <VemoText alignRight fontWeight="700" size="small">
      {amount}
    </VemoText>
  </View>
);

/** What a gift card was charged with, and what it has paid. */
export function MyAccountGiftCardMovementsScreen({ cardNumber }: ScreenProps<{ cardNumber: string }>) {
  const movements = useAppSelector(({ GiftCardReducer }) => GiftCardReducer.dataGiftCardMovements);
  const load = useCallback((onFailed: OnFailed) => apiGetGiftCardMovements(cardNumber, onFailed), [cardNumber]);
  const loading = useLoad(load);
  const isEmpty = movements.length === 0;
  return (
    <FlatList
      ListEmptyComponent={<NoContent {...loading} empty={strings('vemoBP.emptyMovements')} />}
      ListHeaderComponent={loading.failure && !isEmpty ? <NoContent {...loading} isLine /> : null}
      contentContainerStyle={styles.list}
      data={movements}
      keyExtractor={(_, index) => String(index)}
      refreshControl={<PullToRefresh onRefresh={loading.onRetry} refreshing={loading.isLoading && !isEmpty} />}
      renderItem={({ item }) => (
        <GiftCardMovement
          amount={getItemCardMovementAmount(item)}
          date={getItemCardMovementTransactionDate(item)}
          id={getItemCardMovementOrderId(item)}
          name={getItemCardMovementName(item)}
        />
      )}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  list: { flexGrow: 1 },
  row: {
    minHeight: 100,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING,
    paddingHorizontal: Style.PADDING,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayInputBorder,
  },
  about: { flex: 1, gap: 2 },
});
