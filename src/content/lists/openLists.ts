import { isLoggedIn } from '@/account/session/session.rules';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';

/** Opens the customer's lists. Guests log in first: the scene shows them only the chain's lists. */
export const openOwnLists = (): AppThunk => (_, getState) =>
  isLoggedIn(getState())
    ? RouteManager.route(RouteManager.listsGroup)
    : RouteManager.route(RouteManager.authScene, { openList: true });
