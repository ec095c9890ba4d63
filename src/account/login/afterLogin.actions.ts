import { RouteManager, openHome } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { registerAnniversaryCode } from '@/campaigns/anniversary/anniversaryCode.actions';
import { checkUserLoggedSponsored } from '@/campaigns/sponsored/sponsored.actions';
import { addToCart } from '@/catalog/cart/addToCart.actions';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { fetchHomeData } from '@/catalog/home/home.actions';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { apiGetFastPassBook } from '@/instore/fastPass/fastPass.actions';
import type { LoginParams } from '../scenes';
import { closeLogin } from './closeLogin';
import { apiGetScheduleReservation } from '@/checkout/scheduleReservation/scheduleOffer.actions';
import { apiPostFastPassBook } from '@/instore/fastPass/fastPassBooking.actions';

const { route } = RouteManager;

const openScheduleReservation = (): AppThunk => (dispatch) => {
  void dispatch(apiGetScheduleReservation());
  // The guest may have opened the login from this scene: don't open the scene twice.
  if (RouteManager.currentScene() !== RouteManager.scheduleReservation) route(RouteManager.scheduleReservation);
};

const openOrBookFastPass = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  await dispatch(apiGetFastPassBook(false));
  if (getState().FastPassReducer.isActive) route(RouteManager.fastPassQR, { type: 'replace' });
  else await dispatch(apiPostFastPassBook());
};

const openScenes =
  (...keys: ('digitalTicketGroup' | 'lists' | 'ordersGroup' | 'shopHome' | 'vemoTurn')[]): AppThunk =>
  () => {
    for (const key of keys) route(RouteManager[key]);
  };

type Continuation = (params: LoginParams) => AppThunk<unknown>;

/** How to continue after a login, by parameter of the login. The first parameter that is true decides. */
const continuationsByFlag: readonly (readonly [flag: keyof LoginParams, next: Continuation])[] = [
  ['closeAfterSuccess', () => () => undefined],
  ['getSchedules', openScheduleReservation],
  ['addCart', ({ productId, productPage }) => addToCart(productId, false, productPage)],
  ['sponsored', ({ sponsoredProps }) => (sponsoredProps ? checkUserLoggedSponsored(sponsoredProps) : () => undefined)],
  ['openShopHome', () => openScenes('shopHome')],
  ['openVemoTurn', () => openScenes('shopHome', 'vemoTurn')],
  ['openDigitalTicketGroup', () => openScenes('digitalTicketGroup')],
  ['openOrdersGroup', () => openScenes('ordersGroup')],
  ['openList', () => openScenes('lists')],
  ['postFastPassBook', openOrBookFastPass],
  ['anniversary', registerAnniversaryCode],
];

/** Opens the home, or refetches its data if it is already open. */
const showFreshHome = (): AppThunk => (dispatch) => {
  if (RouteManager.currentScene() === RouteManager.home) dispatch(fetchHomeData());
  else openHome();
};

/** Continues what the login has interrupted. If that was nothing, runs `otherwise`, which opens the home by default. */
export const continueAfterLogin =
  (params: LoginParams, otherwise = showFreshHome()): AppThunk<unknown> =>
  (dispatch) => {
    const [, next] = continuationsByFlag.find(([flag]) => params[flag] === true) ?? [];
    if (!next && !params.goOn) return dispatch(otherwise);
    closeLogin();
    void dispatch(apiGetCart());
    void dispatch(apiGetMyScheduleReservation());
    return next ? dispatch(next(params)) : params.goOn?.();
  };
