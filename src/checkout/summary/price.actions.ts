import { type Result, failedIn, isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { type WalletCheckoutInfo, setWalletState } from '@/loyalty/wallet/wallet.state';
import { apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { strings } from '@/ui/texts';

/** What the customer reads beside Continue: what the order costs, and what their cards leave of it for the bank card. */
export function getShownPrice({ CartReducer, WalletReducer: { checkoutInfo: info } }: RootState): string {
  const left = (info && info.wallet_grand_total_enabled && info.wallet_grand_total_formatted) || '';
  return `${getCartTotal(CartReducer.cart)} ${left}`;
}

/** Fetches the cards' share of the purchase. After a failure, an earlier share counts no more: it may have changed. */
export const fetchCardsShare = (): AppThunk<Promise<Result<WalletCheckoutInfo>>> => async (dispatch) => {
  const result = await dispatch(apiGetWalletCheckoutInfo());
  if (isFailed(result)) dispatch(setWalletState({ prop: 'checkoutInfo', value: '' }));
  return result;
};

/**
 * Looks whether the order still costs what the customer has read. A discount may have ended since, or a change got lost:
 * they see the new price, and decide again.
 */
export const isStillPrice =
  (shown: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { AppReducer } = getState();
    const [cart, share] = await Promise.all([
      dispatch(apiGetCart()),
      AppReducer.walletEnabled ? dispatch(fetchCardsShare()) : undefined,
    ]);
    // They may have left meanwhile, or been led away from an empty cart.
    if (RouteManager.sceneBeneath() !== RouteManager.checkout) return false;
    const isSame = getShownPrice(getState()) === shown;
    const failed = failedIn([cart, share]);
    if (failed) showError(failed);
    if (failed || cart.is !== 'done') return false;
    if (!isSame) AlertManager.singleAlert(strings('checkout.priceChanged'));
    return isSame;
  };
