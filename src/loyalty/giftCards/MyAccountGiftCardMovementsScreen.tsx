/*
 * Loads the movements of one gift card and maps them to the rows that `CardMovements` draws. The
 * number arrives as a screen prop, and the rows are read from the store, where the thunk puts the
 * response.
 */
import { useCallback } from 'react';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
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

/** Top-ups and payments of a gift card. */
export function MyAccountGiftCardMovementsScreen({ cardNumber }: ScreenProps<{ cardNumber: string }>) {
  const movements = useAppSelector(({ GiftCardReducer }) => GiftCardReducer.dataGiftCardMovements);
  // Keeps the same loader until the number changes, so a render caused by arriving movements
  // doesn't hand the hook a new one.
  const loading = useLoadOnFocus(useCallback(() => apiGetGiftCardMovements(cardNumber), [cardNumber]));
  return (
    <CardMovements
      loading={loading}
      movements={movements.map((item) => ({
        amount: getItemCardMovementAmount(item),
        date: getItemCardMovementTransactionDate(item),
        id: getItemCardMovementOrderId(item),
        name: getItemCardMovementName(item),
      }))}
    />
  );
}
