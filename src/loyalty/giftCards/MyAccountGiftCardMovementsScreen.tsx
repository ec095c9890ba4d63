import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OnFailed } from '@/api/answer';
import { useLoad } from '@/api/useLoad';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import { LoadedList } from '@/ui/kit/LoadedList';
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
  return (
    <LoadedList
      data={movements}
      empty={strings('vemoBP.emptyMovements')}
      keyExtractor={(_, index) => String(index)}
      loading={useLoad(load)}
      renderItem={({ item }) => (
        <GiftCardMovement
          amount={getItemCardMovementAmount(item)}
          date={getItemCardMovementTransactionDate(item)}
          id={getItemCardMovementOrderId(item)}
          name={getItemCardMovementName(item)}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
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
