import { useCallback, useState } from 'react';
import { isSameId } from '@/api/parser';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { loadTicket } from './digitalTicket.actions';
import { getSelectedTicketId } from './digitalTicket.state';

/**
 * Loads the receipt that is selected when the screen opens, and returns it. Receipts that are selected later don't
 * replace it.
 */
export function useSelectedTicket() {
  const [id] = useState(useAppSelector(({ DigitalTicketReducer }) => getSelectedTicketId(DigitalTicketReducer) ?? ''));
  const loading = useLoadOnFocus(useCallback(() => loadTicket(id), [id]));
  const ticket = useAppSelector(({ DigitalTicketReducer: { selectShop } }) =>
    selectShop && isSameId(selectShop.entity_id, id) ? selectShop : undefined,
  );
  return { ticket, loading };
}
