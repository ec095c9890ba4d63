import { getCustomerAddresses } from '@/api/account.endpoints';
import type { QueryOptions } from '@/api/fetchQuery';
import { fetchAndStore } from '@/api/fetchAndStore';
import { getAddressesFailed, getAddressesSuccess, setLoadingState } from './addresses.state';

/** Of all that reads or changes the list. */
export const addressesTopic = 'addresses';

/** Reads the customer's addresses. */
export const apiGetAddresses = (asking: Pick<QueryOptions, 'showsError'> = {}) =>
  fetchAndStore(getCustomerAddresses(), {
    ...asking,
    topic: addressesTopic,
    busy: setLoadingState,
    succeeded: getAddressesSuccess,
    failed: getAddressesFailed,
  });
