import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { links } from '@/platform/links';
import { strings } from '@/ui/texts';
import { setUserLogout } from '../session/user.actions';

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
