import { useCallback } from 'react';
import type { OnFailed } from '@/api/answer';
import { useLoad } from '@/api/useLoad';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import { LoadedList } from '@/ui/kit/LoadedList';
import { strings } from '@/ui/texts';
import { CardMovement } from '../CardMovement';
import { apiGetGiftCardMovements } from './giftCards.actions';
import {
  getItemCardMovementAmount,
  getItemCardMovementName,
  getItemCardMovementOrderId,
  getItemCardMovementTransactionDate,
} from './giftCards.rules';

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
        <CardMovement
          amount={getItemCardMovementAmount(item)}
          date={getItemCardMovementTransactionDate(item)}
          id={getItemCardMovementOrderId(item)}
          name={getItemCardMovementName(item)}
        />
      )}
    />
  );
}
