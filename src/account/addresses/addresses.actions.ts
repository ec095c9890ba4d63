/*
 * Fetches the customer's addresses and passes the outcome to the actions of the address list.
 */
import type { QueryOptions } from '@/api/fetchQuery';
import { fetchAndStore } from '@/api/fetchAndStore';
import { getCustomerAddresses } from '../account.endpoints';
import { getAddressesFailed, getAddressesSuccess, setLoadingState } from './addresses.state';

/** Topic of requests that read or change the addresses. */
export const addressesTopic = 'addresses';

/**
 * Callers can only choose `showsError`, and their options are spread first, so they can't replace
 * the topic or the actions.
 */
export const apiGetAddresses = (options: Pick<QueryOptions, 'showsError'> = {}) =>
  fetchAndStore(getCustomerAddresses(), {
    ...options,
    topic: addressesTopic,
    busy: setLoadingState,
    succeeded: getAddressesSuccess,
    failed: getAddressesFailed,
  });
