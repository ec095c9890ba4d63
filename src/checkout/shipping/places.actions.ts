import { ask } from '@/api/ask';
import { getPickupPoints, getTaquillas } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';

/** Reads where the customer can collect from a locker. A failure says nothing. */
export const apiGetTaquilla = (): AppThunk<Promise<void>> => async (dispatch) => {
  const result = await dispatch(
    ask(getTaquillas(), { busy: (value: boolean) => setCheckoutState({ prop: 'isLoadingTaquillas', value }) }),
  );
  if (result.is !== 'done') return;
  dispatch(setCheckoutState({ prop: 'dataTaquilla', value: result.answer.taquillas ?? [] }));
};

/** Reads the pickup points. A failure says nothing. */
export const apiGetPickupPoint = (): AppThunk<Promise<void>> => async (dispatch) => {
  const result = await dispatch(
    ask(getPickupPoints(), { busy: (value: boolean) => setCheckoutState({ prop: 'isLoadingPickupPoints', value }) }),
  );
  if (result.is !== 'done') return;
  dispatch(setCheckoutState({ prop: 'pickupPointsShops', value: result.answer.pickup_points ?? [] }));
};
