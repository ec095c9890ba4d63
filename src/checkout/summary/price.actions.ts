import { type Result, firstFailure, isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { type WalletCheckoutInfo, setWalletState } from '@/loyalty/wallet/wallet.state';
import { apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { strings } from '@/ui/texts';

/** Returns the total and the amount left to pay after the wallet cards, as one string to compare. */
export function getPriceSnapshot({ CartReducer, WalletReducer: { checkoutInfo: info } }: RootState): string {
  const left = (info && info.wallet_grand_total_enabled && info.wallet_grand_total_formatted) || '';
  return `${getCartTotal(CartReducer.cart)} ${left}`;
}

/** Fetches how much the wallet cards pay. Clears the previous amount if that fails: it may be outdated. */
export const fetchAmountPaidByWallet = (): AppThunk<Promise<Result<WalletCheckoutInfo>>> => async (dispatch) => {
  const result = await dispatch(apiGetWalletCheckoutInfo());
  if (isFailed(result)) dispatch(setWalletState({ prop: 'checkoutInfo', value: '' }));
  return result;
};

/**
 * Refetches the prices, and shows a message if they have changed. Returns true if they are the same and the checkout is
 * still open.
 */
export const checkPriceUnchanged =
  (shown: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { AppReducer } = getState();
    const [cart, share] = await Promise.all([
      dispatch(apiGetCart()),
      AppReducer.walletEnabled ? dispatch(fetchAmountPaidByWallet()) : undefined,
    ]);
    // The customer may have left, or the app has closed the checkout because the cart is empty.
    if (RouteManager.sceneBehindLightBox() !== RouteManager.checkout) return false;
    const isSame = getPriceSnapshot(getState()) === shown;
    const failed = firstFailure([cart, share]);
    if (failed) showError(failed);
    if (failed || cart.is !== 'done') return false;
    if (!isSame) AlertManager.singleAlert(strings('checkout.priceChanged'));
    return isSame;
  };
