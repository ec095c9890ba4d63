import { isSameId } from '@/api/parser';
import { watchSession } from '@/api/fetchQuery';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { isConsentDue } from '@/orders/consent/consent.rules';
import { getPosition } from '@/platform/location';
import { wait } from '@/platform/wait';
import { hasNumberInCurrentShop } from '../queueTurn/vemoTurn.rules';
import { saveCurrentShop } from '../shops/currentShop.actions';
import { showLocationError } from '../shops/position.actions';
import type { Shop } from '../shops/shop.state';
import { setShopChoice } from '../shops/shopHome.state';
import { sortByDistance } from '../shops/shopSearch.rules';
import { areNextToEachOther, getShopVemoTurnEnabled, getShopW540, searchMyShop } from '../shops/shops.rules';

/** Delay in milliseconds between locating the phone and looking for the nearest shop. */
const DELAY_AFTER_LOCATING = 600;
/** Delay in milliseconds before the nearest shop becomes the current one. */
const DELAY_BEFORE_CHANGE = 1000;

/** Time for which a manually chosen shop in another place stays the current one, in milliseconds. */
const CHOICE_DURATION = 4 * 3_600_000;

/** Returns true if the nearest shop should replace the current one. */
function shouldReplaceCurrentShop(state: RootState, nearest: Shop): boolean {
  const { BeaconsReducer, ShopHomeReducer, ShopReducer } = state;
  const { shop, choice } = ShopHomeReducer;
  // A customer who has scanned a shop's code is in that shop, whatever the GPS says.
  if (BeaconsReducer.userIsLocalized || isSameId(shop?.id, nearest.id)) return false;
  // The position is inexact. The customer's number must not disappear if the phone seems closer to the shop next door.
  if (shop && hasNumberInCurrentShop(state) && areNextToEachOther(shop, nearest)) return false;
  if (!choice) return true;
  if (shop && areNextToEachOther(shop, nearest)) return false;
  if (Math.abs(Date.now() - (choice.madeAt ?? 0)) > CHOICE_DURATION) return true;
  // Keep a manually chosen shop until the customer has gone somewhere else.
  const nearestWhenChosen = searchMyShop(ShopReducer.data, choice.nearest);
  return nearestWhenChosen !== undefined && !areNextToEachOther(nearestWhenChosen, nearest);
}

/**
 * Locates the customer, if they have agreed to it. Makes the nearest shop with in-shop services the current one, if
 * `shouldReplaceCurrentShop` allows that. Returns true if the position is known. Asks for the permission if it is missing,
 * unless `asks` is false.
 */
export const chooseNearestShop =
  ({ skipsDelays = false, asks = true } = {}): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!getState().UserExtraInfoReducer.acceptLocation) return false;
    const isSessionOver = watchSession(getState);
    const position = await getPosition({ asks }).catch(() => undefined);
    if (!position) return false;
    if (!skipsDelays) await wait(DELAY_AFTER_LOCATING);
    const [nearest] = sortByDistance(getShopW540(getState().ShopReducer.data), position);
    if (!nearest || isSessionOver()) return true;
    const { choice } = getState().ShopHomeReducer;
    if (choice && choice.nearest === undefined) dispatch(setShopChoice({ ...choice, nearest: nearest.id }));
    if (!shouldReplaceCurrentShop(getState(), nearest)) return true;
    if (!skipsDelays) await wait(DELAY_BEFORE_CHANGE);
    if (shouldReplaceCurrentShop(getState(), nearest) && !isSessionOver()) dispatch(saveCurrentShop(nearest));
    return true;
  };

/**
 * Locates the customer, which can change the current shop. Then opens that shop's queues if it has any. Shows an error
 * if the customer can't be located.
 */
export const locateAndOpenQueues = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isLocated = await dispatch(chooseNearestShop({ skipsDelays: true }));
  if (RouteManager.currentScene() !== RouteManager.shopHome) return;
  if (!isLocated) showLocationError();
  else if (getShopVemoTurnEnabled(getState().ShopHomeReducer.shop)) RouteManager.route(RouteManager.vemoTurn);
};

/** Opens the digital tickets, or first the introduction or the question about paper tickets if one of them is due. */
export const openDigitalTickets = (): AppThunk => (_, getState) => {
  const state = getState();
  const isNew = state.OnBoardingReducer.showOnboarding && state.AppReducer.dataDigitalTicketOnboarding?.length;
  if (isNew) return RouteManager.route(RouteManager.onBoardingDigitalTicket);
  return RouteManager.route(isConsentDue(state) ? RouteManager.sustainabilityConsent : RouteManager.digitalTicket);
};
