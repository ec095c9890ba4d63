import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { registerCode } from '@/campaigns/anniversary/anniversaryCode.actions';
import { checkUserLoggedSponsored } from '@/campaigns/sponsored/sponsored.actions';
import { addToCart } from '@/catalog/cart/cart.actions';
import { apiGetFastPassBook } from '@/instore/fastPass/fastPass.actions';
import type { LoginParams } from '../scenes';
import { closeLogin } from './closeLogin';
import { apiGetScheduleReservation } from '@/checkout/scheduleReservation/scheduleOffer.actions';
import { apiPostFastPassBook } from '@/instore/fastPass/fastPassBooking.actions';

const { route } = RouteManager;

const showSchedules = (): AppThunk => (dispatch) => {
  void dispatch(apiGetScheduleReservation());
  // The login may have been opened there.
  if (RouteManager.currentScene() !== RouteManager.scheduleReservation) route(RouteManager.scheduleReservation);
};

const bookEntry = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  await dispatch(apiGetFastPassBook(false));
  if (getState().FastPassReducer.isActive) route(RouteManager.fastPassQR, { type: 'replace' });
  else await dispatch(apiPostFastPassBook());
};

const openAll =
  (...keys: ('digitalTicketGroup' | 'lists' | 'ordersGroup' | 'shopHome' | 'vemoTurn')[]): AppThunk =>
  () => {
    for (const key of keys) route(RouteManager[key]);
  };

type Next = (params: LoginParams) => AppThunk<unknown>;

/** What the customer wanted to do when the login came between. The first flag that is true decides. */
const roads: readonly (readonly [flag: keyof LoginParams, next: Next])[] = [
  ['closeAfterSuccess', () => () => undefined],
  ['getSchedules', showSchedules],
  ['addCart', ({ productId }) => addToCart(productId)],
  ['sponsored', ({ sponsoredProps }) => (sponsoredProps ? checkUserLoggedSponsored(sponsoredProps) : () => undefined)],
  ['openShopHome', () => openAll('shopHome')],
  ['openVemoTurn', () => openAll('shopHome', 'vemoTurn')],
  ['openDigitalTicketGroup', () => openAll('digitalTicketGroup')],
  ['openOrdersGroup', () => openAll('ordersGroup')],
  ['openList', () => openAll('lists')],
  ['postFastPassBook', bookEntry],
  ['anniversary', registerCode],
];

const openHome = (): AppThunk => (dispatch) => {
  void dispatch(apiGetFastPassBook(false));
  route(RouteManager.drawer, { type: 'reset' });
};

/** Goes on with what the login interrupted. When it interrupted nothing, the home follows, or what is given. */
export const afterLogin =
  (params: LoginParams, otherwise = openHome()): AppThunk<unknown> =>
  (dispatch) => {
    const [, next] = roads.find(([flag]) => params[flag] === true) ?? [];
    if (!next && !params.goOn) return dispatch(otherwise);
    closeLogin();
    return next ? dispatch(next(params)) : params.goOn?.();
  };
