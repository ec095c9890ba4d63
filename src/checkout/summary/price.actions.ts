import { type Result, firstFailure, isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { showNotPlaced } from '@/checkout/checkout/order.actions';
import { type WalletCheckoutInfo, setWalletState } from '@/loyalty/wallet/wallet.state';
import { apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { strings } from '@/ui/texts';

/** Returns the total and the amount left to pay after the wallet cards, as one string to compare. */
function getPriceSnapshot({ CartReducer, WalletReducer: { checkoutInfo: info } }: RootState): string {
  const left = (info && info.wallet_grand_total_enabled && info.wallet_grand_total_formatted) || '';
  return `${getCartTotal(CartReducer.cart)} ${left}`;
}

/** Fetches how much the wallet cards pay. Clears the previous amount if that fails: it may be outdated. */
export const fetchAmountPaidByWallet = (): AppThunk<Promise<Result<WalletCheckoutInfo>>> => async (dispatch) => {
  const result = await dispatch(apiGetWalletCheckoutInfo());
  if (isFailed(result)) dispatch(setWalletState({ prop: 'checkoutInfo', value: '' }));
  return result;
};

const isCheckoutOpen = () => RouteManager.sceneBehindLightBox() === RouteManager.checkout;

/**
 * Refetches the prices, and compares them with those of `shown`, the state when the customer ordered. Returns true if
 * they are the same. Otherwise shows why the order isn't placed, even if the customer has left the checkout meanwhile.
 */
export const checkPriceUnchanged =
  (shown: RootState): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { AppReducer } = getState();
    const [cart, share] = await Promise.all([
      dispatch(apiGetCart()),
      AppReducer.walletEnabled ? dispatch(fetchAmountPaidByWallet()) : undefined,
    ]);
    const failed = firstFailure([cart, share]);
    if (!failed && cart.is === 'done' && getPriceSnapshot(getState()) === getPriceSnapshot(shown)) return true;
    if (!isCheckoutOpen() || cart.is === 'stale') dispatch(showNotPlaced(getCartTotal(shown.CartReducer.cart)));
    else if (failed) showError(failed);
    else AlertManager.singleAlert(strings('checkout.priceChanged'));
    return false;
  };
