import { fetchQuery } from '@/api/fetchQuery';
import { getCartShipping } from '@/api/checkout.endpoints';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { OTHER_STORE } from '@/checkout/checkout/checkout.rules';
import { type ShippingQuote, getCartShippingSuccess, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { strings } from '@/ui/texts';

/** The cart can only be sent from another shop: the scene that has asked closes. */
function tellChangeOfShop(message: string, asker?: string) {
  const leave = () => {
    if (RouteManager.currentScene() === asker) RouteManager.pop();
  };
  AlertManager.singleAlertOneButton(strings('title.warning'), `${message}\n${strings('checkout.changeOfShop')}`, leave);
}

const keepQuote =
  (quote: ShippingQuote): AppThunk =>
  (dispatch) => {
    dispatch(getCartShippingSuccess(quote));
    if (quote.cart_info) dispatch(setCartInfo(quote.cart_info));
  };

const setLoading = (value: boolean) => setCheckoutState({ prop: 'isLoading', value });

/** Brings what the customer chooses from up to date, behind their back: prices, and hours that others have taken. */
export const refreshQuote = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const result = await dispatch(runInCartQueue({ is: 'stale' }, fetchQuery(getCartShipping())));
  if (result.is === 'done') dispatch(keepQuote(result.data));
  return result.is === 'done';
};

/** Asks what sending the cart costs, and goes on with the answer. */
export const apiGetCartShipping =
  (next?: () => void | Promise<void>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const asker = RouteManager.currentScene();
    const result = await dispatch(runInCartQueue({ is: 'stale' }, fetchQuery(getCartShipping(), { busy: setLoading })));
    if (result.is === 'done') {
      dispatch(keepQuote(result.data));
      await next?.();
    } else if (result.is === 'refused' && result.code === OTHER_STORE && result.message) {
      tellChangeOfShop(result.message, asker);
    } else showError(result);
    return result.is === 'done';
  };
