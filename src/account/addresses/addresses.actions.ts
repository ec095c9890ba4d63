import { getCustomerAddresses } from '@/api/account.endpoints';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { newestOnly } from '@/api/newestOnly';
import { getAddressesFailed, getAddressesSuccess, setLoadingState } from '@/account/addresses/addresses.state';
import type { AppThunk } from '@/app/store';

const beginRead = newestOnly();

type Next = () => void | Promise<void>;
type Tells = { onError: typeof showFailure; onLost: typeof showLost };

const read =
  (next?: Next, tells?: Tells): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const isNews = beginRead();
    return dispatch(
      callApi(getCustomerAddresses, {
        busy: setLoadingState,
        onSuccess: async (answer) => {
          if (isNews()) dispatch(getAddressesSuccess(answer));
          await next?.();
        },
        onFailed: (why) => {
          if (isNews()) dispatch(getAddressesFailed(why));
        },
        ...tells,
      }),
    );
  };

/** Reads the customer's addresses, and goes on with them. */
export const apiGetAddresses = (next?: Next) => read(next, { onError: showFailure, onLost: showLost });

/** Brings the list up to date. It says itself when that fails. */
export const readAddresses = () => read();
