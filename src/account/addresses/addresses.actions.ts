import { getCustomerAddresses } from '@/api/account.endpoints';
import { type Asking, ask } from '@/api/ask';
import { type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getAddressesFailed, getAddressesSuccess, setLoadingState } from './addresses.state';

/** Of all that reads or changes the list. */
export const topic = 'addresses';

/** Reads the customer's addresses. */
export const apiGetAddresses =
  (asking: Pick<Asking, 'tells'> = {}): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    const result = await dispatch(ask(getCustomerAddresses(), { topic, busy: setLoadingState, ...asking }));
    if (result.is === 'done') dispatch(getAddressesSuccess(result.answer));
    if (isFailed(result)) dispatch(getAddressesFailed(result.is));
    return result;
  };
