import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { exitOfCorrivela } from '../../checkout/corrivela/corrivelaMode.actions';

/** Leads the customer into the seasonal sale, or out of it. */
export const checkBlackFriday = (): AppThunk => (dispatch, getState) => {
  const { blackFridayStore, blackFridayEnterMsg } = getState().AppReducer;
  if (blackFridayStore) return void dispatch(exitOfCorrivela());
  AlertManager.singleAlertTwoButtons(
    '',
    blackFridayEnterMsg ?? '',
    strings('button.cancel'),
    strings('button.accept'),
    () => undefined,
    () => RouteManager.route(RouteManager.blackFriday),
  );
};
