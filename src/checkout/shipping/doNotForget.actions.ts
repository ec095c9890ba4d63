import { getDoNotForget } from '@/api/checkout.endpoints';
import { readInto } from '@/api/readInto';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';

/** Reads what the customer may have forgotten. */
export const apiGetDoNotForget = () =>
  readInto(getDoNotForget(), {
    busy: (value) => setCheckoutState({ prop: 'isLoadingDoNotForget', value }),
    succeeded: ({ products = [] }) => setCheckoutState({ prop: 'dataDoNotForget', value: products }),
  });
