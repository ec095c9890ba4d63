import { fetchAndStore } from '@/api/fetchAndStore';
import { getDoNotForget } from '@/checkout/checkout.endpoints';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';

/** Fetches products that customers often forget. */
export const apiGetDoNotForget = () =>
  fetchAndStore(getDoNotForget(), {
    busy: (value) => setCheckoutState({ prop: 'isLoadingDoNotForget', value }),
    succeeded: ({ products = [] }) => setCheckoutState({ prop: 'dataDoNotForget', value: products }),
  });
