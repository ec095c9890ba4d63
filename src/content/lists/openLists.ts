import { isLoggedIn } from '@/account/session/session.rules';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';

/**
 * Opens the customer's lists from the home or the menu. Guests log in first. In the shopping tab, they open the scene
 * without a login, and see the chain's lists.
 */
export const openOwnLists = (): AppThunk => (_, getState) =>
  isLoggedIn(getState())
    ? RouteManager.route(RouteManager.listsGroup)
    : RouteManager.route(RouteManager.authScene, { openList: true });
