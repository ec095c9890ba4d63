import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { isConsentDue } from '@/orders/consent/consent.rules';
import { readPosition } from '@/platform/location';
import { chooseCurrentShop } from '../shops/currentShop.actions';
import { inOrder } from '../shops/shopSearch.rules';
import { getShopW540 } from '../shops/shops.rules';

/** After the position is known, and before the shop changes under the customer's eyes. */
const SEARCH_DELAY = 600;
const CHANGE_DELAY = 1000;

const pause = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

/** Who uses the services of which shop, and whether they are known to be there. */
const visitOf = ({ BeaconsReducer, ShopHomeReducer, UserReducer }: RootState) =>
  `${UserReducer.accessToken} ${ShopHomeReducer.shop?.id} ${BeaconsReducer.userIsLocalized}`;

/** Makes the nearest shop the current one, for customers who have agreed to be located. */
export const chooseNearestShop = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().UserExtraInfoReducer.acceptLocation) return;
  const position = await readPosition().catch(() => undefined);
  if (!position) return;
  await pause(SEARCH_DELAY);
  const { BeaconsReducer, ShopHomeReducer, ShopReducer } = getState();
  const [nearest] = inOrder(getShopW540(ShopReducer.data), position);
  // Who has scanned a shop's code is there, whatever the satellites say.
  if (!nearest || nearest.id === ShopHomeReducer.shop?.id || BeaconsReducer.userIsLocalized) return;
  const visit = visitOf(getState());
  await pause(CHANGE_DELAY);
  // They may have chosen one themselves meanwhile, or logged out.
  if (visitOf(getState()) === visit) dispatch(chooseCurrentShop(nearest));
};

/** Opens the purchases in the shops; before that, what there is to explain or to ask. */
export const openDigitalTickets = (): AppThunk => (_, getState) => {
  const state = getState();
  const isNew = state.OnBoardingReducer.showOnboarding && state.AppReducer.dataDigitalTicketOnboarding?.length;
  if (isNew) return RouteManager.route(RouteManager.onBoardingDigitalTicket);
  return RouteManager.route(isConsentDue(state) ? RouteManager.sustainabilityConsent : RouteManager.digitalTicket);
};
