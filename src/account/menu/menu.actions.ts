import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { links } from '@/platform/links';
import { strings } from '@/ui/texts';
import { isLoggedIn } from '../session/session.rules';
import { setUserLogout } from '../session/user.actions';
import type { MenuRow } from './menu.rows';

/** Opens what a row leads to. Where it needs a customer, a guest logs in first. */
export const pressRow =
  ({ secured = false, open }: MenuRow): AppThunk =>
  (dispatch, getState) => {
    if (secured && !isLoggedIn(getState())) RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });
    else if (open) dispatch(open);
  };

/** Opens the first of the addresses that the phone can open, in its browser or in the app that it belongs to. */
export const openAddress =
  (...addresses: string[]): AppThunk<Promise<void>> =>
  async () => {
    for (const address of addresses.filter(Boolean)) {
      const isOpen = await links.open(address).then(
        () => true,
        () => false,
      );
      if (isOpen) return;
    }
    AlertManager.singleAlert(strings('error.server400'));
  };

export const askToLogOut = (): AppThunk => (dispatch) =>
  AlertManager.singleAlertTwoButtons(
    strings('logout.title'),
    strings('logout.message'),
    strings('button.cancel'),
    strings('button.accept'),
    () => {},
    () => dispatch(setUserLogout()),
  );
