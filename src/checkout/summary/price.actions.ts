import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { strings } from '@/ui/texts';

/** What the customer reads beside Continue: what the order costs, and what their cards leave of it for the bank card. */
export function getShownPrice({ CartReducer, WalletReducer: { checkoutInfo: info } }: RootState): string {
  const left = (info && info.wallet_grand_total_enabled && info.wallet_grand_total_formatted) || '';
  return `${getCartTotal(CartReducer.cart)} ${left}`;
}

/**
 * Looks whether the order still costs what the customer has read. A discount may have ended since, or a change got lost:
 * they see the new price, and decide again.
 */
export const isStillPrice =
  (shown: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { AppReducer } = getState();
    const [result] = await Promise.all([
      dispatch(apiGetCart()),
      AppReducer.walletEnabled && dispatch(apiGetWalletCheckoutInfo()),
    ]);
    // They may have left meanwhile, or been led away from an empty cart.
    if (RouteManager.sceneBeneath() !== RouteManager.checkout) return false;
    const isSame = getShownPrice(getState()) === shown;
    showError(result);
    if (result.is === 'done' && !isSame) AlertManager.singleAlert(strings('checkout.priceChanged'));
    return result.is === 'done' && isSame;
  };
