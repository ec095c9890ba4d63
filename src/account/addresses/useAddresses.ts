import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { apiGetAddresses } from './addresses.actions';

const loadAddresses = () => apiGetAddresses();

/** Fetches the customer's addresses when the screen gets the focus. Returns them with the props of `LoadStatus`. */
export function useAddresses() {
  const { isLoading, onRetry } = useLoadOnFocus(loadAddresses);
  const { data, ...state } = useAppSelector(({ AddressesReducer }) => AddressesReducer);
  return { addresses: data, isLoading: isLoading || state.isLoading, failure: state.failure, onRetry };
}
