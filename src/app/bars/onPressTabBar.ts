/*
 * Logs a press on a bottom tab and then decides where it leads. The shopping tab first needs a
 * postal code; other presses go through `afterLogin`, which delays the navigation if the tab needs
 * a login.
 */
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager, openHome } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';

const { homeGroup, listsBrochure, menuCategories, myAccountGroup } = RouteManager;
const { navigationGroup, postalCode, shopHome, tabShop } = RouteManager;

export type TabKey =
  | typeof navigationGroup
  | typeof listsBrochure
  | typeof homeGroup
  | typeof tabShop
  | typeof myAccountGroup;

function startShopping() {
  openHome();
  RouteManager.route(menuCategories);
}

/** Handles a press on a bottom tab. `isShown` is true if the tab is already open. */
export const onPressTabBar =
  ({ key, isShown }: { key: TabKey; isShown: boolean }): AppThunk =>
  (_, getState) => {
    const state = getState();
    // Logged before the checks, so a press that ends at the login counts too. `||` also turns an
    // empty id into null.
    AnalyticsManager.AnalyticsEventUserActivity(state.AccessDataReducer.id || null, key);
    if (key === navigationGroup && !state.UserReducer.postalCode) {
      return RouteManager.route(postalCode, { showLoginButton: false, onSelectDeliveryZoneEnd: startShopping });
    }
    RouteManager.afterLogin(key, () => {
      if (!isShown) RouteManager.route(key);
      // Runs for a tab already shown as well, and after the route call, so the shop's stack is
      // open when it returns to `shopHome`.
      if (key === tabShop) RouteManager.popTo(shopHome);
    });
  };
