import { callApi, showLost } from '@/api/callApi';
import { getCartShipping } from '@/api/checkout.endpoints';
import type { Outcome } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { inTurn } from '@/catalog/cart/cart.queue';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { type ShippingQuote, getCartShippingSuccess, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { strings } from '@/ui/texts';

/** The cart can only be sent from another shop: the scene that has asked closes. */
function tellChangeOfShop({ message = '' }: Outcome, asker?: string) {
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

/** Brings what the customer chooses from up to date, behind their back: prices, and hours that others have taken. */
export const refreshQuote = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dispatch(inTurn(callApi(getCartShipping, { onSuccess: (quote) => dispatch(keepQuote(quote)), onError: () => {} })));

/** Asks what sending the cart costs, and goes on with the answer. */
export const apiGetCartShipping =
  (next?: () => void | Promise<void>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const asker = RouteManager.currentScene();
    const isDone = await dispatch(
      inTurn(
        callApi(getCartShipping, {
          busy: (value) => setCheckoutState({ prop: 'isLoading', value }),
          onSuccess: (quote) => dispatch(keepQuote(quote)),
          codes: { '-4': (outcome) => tellChangeOfShop(outcome, asker) },
          onLost: showLost,
        }),
      ),
    );
    if (isDone) await next?.();
    return isDone;
  };
