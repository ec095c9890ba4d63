import { useCallback } from 'react';
import type { OnFailed } from '@/api/answer';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import { CardMovements } from '../CardMovements';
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
    <CardMovements
      load={load}
      movements={movements.map((item) => ({
        amount: getItemCardMovementAmount(item),
        date: getItemCardMovementTransactionDate(item),
        id: getItemCardMovementOrderId(item),
        name: getItemCardMovementName(item),
      }))}
    />
  );
}
