import { isSameId } from '@/api/parser';
import { watchSession } from '@/api/fetchQuery';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { isConsentDue } from '@/orders/consent/consent.rules';
import { readPosition } from '@/platform/location';
import { wait } from '@/platform/wait';
import { chooseCurrentShop } from '../shops/currentShop.actions';
import { tellNotFound } from '../shops/position.actions';
import type { Shop } from '../shops/shop.state';
import { setShopChoice } from '../shops/shopHome.state';
import { sortByDistance } from '../shops/shopSearch.rules';
import { areNextToEachOther, getShopVemoTurnEnabled, getShopW540, searchMyShop } from '../shops/shops.rules';

/** After the position is known, and before the shop changes under the customer's eyes. */
const SEARCH_DELAY = 600;
const CHANGE_DELAY = 1000;

/** Whether the nearest shop takes the place of the current one. */
function isNews({ BeaconsReducer, ShopHomeReducer, ShopReducer }: RootState, nearest: Shop): boolean {
  const { shop, choice } = ShopHomeReducer;
  // Who has scanned a shop's code is there, whatever the satellites say.
  if (BeaconsReducer.userIsLocalized || isSameId(shop?.id, nearest.id)) return false;
  if (!choice) return true;
  // Who has chosen a shop stays with it until they are somewhere else than then.
  const then = searchMyShop(ShopReducer.data, choice.nearest);
  return choice.nearest !== undefined && ![shop, then].some((known) => known && areNextToEachOther(known, nearest));
}

/**
 * Makes the nearest shop the current one, for customers who have agreed to be located. Resolves to whether it is known
 * where they are. Somebody who waits for it gets it at once.
 */
export const chooseNearestShop =
  ({ isAwaited = false } = {}): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!getState().UserExtraInfoReducer.acceptLocation) return false;
    const isSessionOver = watchSession(getState);
    const position = await readPosition().catch(() => undefined);
    if (!position) return false;
    if (!isAwaited) await wait(SEARCH_DELAY);
    const [nearest] = sortByDistance(getShopW540(getState().ShopReducer.data), position);
    if (!nearest || isSessionOver()) return true;
    const { choice } = getState().ShopHomeReducer;
    if (choice && choice.nearest === undefined) dispatch(setShopChoice({ nearest: nearest.id }));
    if (!isNews(getState(), nearest)) return true;
    if (!isAwaited) await wait(CHANGE_DELAY);
    if (isNews(getState(), nearest) && !isSessionOver()) dispatch(chooseCurrentShop(nearest));
    return true;
  };

/** Opens the queues of the shop that is on show, for customers who can be located. */
export const openQueues = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isLocated = await dispatch(chooseNearestShop({ isAwaited: true }));
  // The customer may have gone on meanwhile.
  if (RouteManager.currentScene() !== RouteManager.shopHome) return;
  if (!isLocated) tellNotFound();
  else if (getShopVemoTurnEnabled(getState().ShopHomeReducer.shop)) RouteManager.route(RouteManager.vemoTurn);
};

/** Opens the purchases in the shops; before that, what there is to explain or to ask. */
export const openDigitalTickets = (): AppThunk => (_, getState) => {
  const state = getState();
  const isNew = state.OnBoardingReducer.showOnboarding && state.AppReducer.dataDigitalTicketOnboarding?.length;
  if (isNew) return RouteManager.route(RouteManager.onBoardingDigitalTicket);
  return RouteManager.route(isConsentDue(state) ? RouteManager.sustainabilityConsent : RouteManager.digitalTicket);
};
