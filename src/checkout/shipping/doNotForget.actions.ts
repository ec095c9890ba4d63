import { ask } from '@/api/ask';
import { getDoNotForget } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';

/** Reads what the customer may have forgotten. A failure says nothing. */
export const apiGetDoNotForget = (): AppThunk<Promise<void>> => async (dispatch) => {
  const result = await dispatch(
    ask(getDoNotForget(), { busy: (value: boolean) => setCheckoutState({ prop: 'isLoadingDoNotForget', value }) }),
  );
  if (result.is !== 'done') return;
  dispatch(setCheckoutState({ prop: 'dataDoNotForget', value: result.answer.products ?? [] }));
};
