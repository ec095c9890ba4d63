import { useLoad } from '@/api/useLoad';
import { useAppSelector } from '@/app/store';
import { apiGetAddresses } from './addresses.actions';

const load = () => apiGetAddresses();

/** The customer's addresses, read when a screen opens and after each change, and what `LoadStatus` says of them. */
export function useAddresses() {
  const { isLoading, onRetry } = useLoad(load);
  const { data, ...state } = useAppSelector(({ AddressesReducer }) => AddressesReducer);
  return { addresses: data, isLoading: isLoading || state.isLoading, failure: state.failure, onRetry };
}
