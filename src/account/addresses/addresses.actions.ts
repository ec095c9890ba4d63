import { getCustomerAddresses } from '@/api/account.endpoints';
import { callApi, showLost } from '@/api/callApi';
import { getAddressesSuccess, setLoadingState } from '@/account/addresses/addresses.state';
import type { AppThunk } from '@/app/store';

/** Reads the customer's addresses, and goes on with them. */
export const apiGetAddresses =
  (next?: () => void | Promise<void>): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getCustomerAddresses, {
        busy: setLoadingState,
        onSuccess: async (answer) => {
          dispatch(getAddressesSuccess(answer));
          await next?.();
        },
        onLost: showLost,
      }),
    );
