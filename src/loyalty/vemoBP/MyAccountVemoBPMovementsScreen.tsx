/*
 * Loads the movements of the card given by the route and turns them into rows for the shared list.
 * The request writes to the store and the rows are read from there, so the screen keeps no copy. A
 * tap passes the whole movement on, and the detail screen needs no request.
 */
import { useCallback } from 'react';
import type { Id } from '@/api/parser';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { RouteManager } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import { CardMovements } from '../CardMovements';
import { apiGetVemoBPMovements } from './vemoBP.actions';
import type { VemoBPCardMovement } from './vemoBP.state';

const openMovement = (item: VemoBPCardMovement) =>
  RouteManager.route(RouteManager.myAccountVemoBPMovementsDetail, { item, title: item.reference ?? '' });

/** Purchases with a card of the partner's plan. */
export function MyAccountVemoBPMovementsScreen({ cardId }: ScreenProps<{ cardId: Id }>) {
  const movements = useAppSelector(({ VemoBPReducer }) => VemoBPReducer.dataCardMovements);
  // `useCallback` keeps the same function until `cardId` changes, so a render alone doesn't look
  // like a new request.
  const loading = useLoadOnFocus(useCallback(() => apiGetVemoBPMovements(cardId), [cardId]));
  return (
    <CardMovements
      loading={loading}
      movements={movements.map((item) => ({
        amount: item.amount,
        date: item.date,
        id: item.reference ?? '',
        name: item.store,
        onPress: () => openMovement(item),
      }))}
    />
  );
}
