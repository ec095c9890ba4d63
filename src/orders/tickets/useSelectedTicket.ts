import { useCallback, useState } from 'react';
import { isSameId } from '@/api/parser';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { loadTicket } from './digitalTicket.actions';
import { getSelectedTicketId } from './digitalTicket.state';

/**
 * Returns the receipt that was selected when the screen opened, or `undefined` while it isn't loaded. Receipts that are
 * opened later don't replace it.
 */
export function useSelectedTicket() {
  const [id] = useState(useAppSelector(({ DigitalTicketReducer }) => getSelectedTicketId(DigitalTicketReducer) ?? ''));
  const loading = useLoadOnFocus(useCallback(() => loadTicket(id), [id]));
  const ticket = useAppSelector(({ DigitalTicketReducer: { selectShop } }) =>
    selectShop && isSameId(selectShop.entity_id, id) ? selectShop : undefined,
  );
  return { ticket, loading };
}
