import { fetchQuery } from '@/api/fetchQuery';
import type { Query } from '@/api/endpoint';
import type { PurchaseReference } from '@/app/links/purchase';
import type { AppThunk } from '@/app/store';
import { getCustomerOrder, getDigitalTicketById } from '../orders.endpoints';
import type { Purchase } from '../tickets/digitalTicket.state';

/** Fetches a purchase without changing the state. Returns `undefined` if that fails. */
export const fetchPurchase =
  ({ id, isTicket }: PurchaseReference): AppThunk<Promise<Purchase | undefined>> =>
  async (dispatch) => {
    const query: Query<Purchase> = isTicket ? getDigitalTicketById(id) : getCustomerOrder({ incrementId: id });
    const result = await dispatch(
      fetchQuery(query, { topic: `purchase after a change ${isTicket} ${id}`, inBackground: true }),
    );
    return result.is === 'done' ? result.data : undefined;
  };
