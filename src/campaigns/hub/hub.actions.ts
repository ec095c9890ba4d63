import { isLoggedIn } from '@/account/session/session.rules';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';

/** Leads back here afterwards. */
export const openLogin = () => RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });

/** Opens what only a customer has. A guest logs in first, comes back, and presses again. */
const openForCustomer =
  (open: () => void): AppThunk =>
  (_dispatch, getState) => {
    if (isLoggedIn(getState())) open();
    else openLogin();
  };

export const openParticipations = () => openForCustomer(() => RouteManager.route(RouteManager.scratchesList));

export const openRaffle = (title?: string) =>
  openForCustomer(() => RouteManager.route(RouteManager.registerCodeForRaffle, { title }));
