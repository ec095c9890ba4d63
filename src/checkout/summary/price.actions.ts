import { selectStoreCode } from '@/account/session/session.rules';
import { isSameId } from '@/api/parser';
import { type Result, firstFailure, isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk, RootState } from '@/app/store';
import { apiGetCart, leaveWithEmptyCart } from '@/catalog/cart/cart.actions';
import { getCartItems, getCartTotal } from '@/catalog/cart/cart.rules';
import type { Cart } from '@/catalog/cart/cart.state';
import { agreeToCart, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { showNotPlaced } from '@/checkout/checkout/order.actions';
import { followMovedReservation, isReserved } from '@/checkout/scheduleReservation/reservedDelivery.actions';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { type WalletCheckoutInfo, setWalletState } from '@/loyalty/wallet/wallet.state';
import { apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { parseAmount } from '@/ui/format/money';
import { strings } from '@/ui/texts';
import { isCheckoutOpen } from '../checkout/isCheckoutOpen';
import { getDiscounts } from './discounts.rules';

/** Returns the amount left to pay after the wallet cards, or an empty string if they pay nothing. */
export function getAmountLeft({ CartReducer, WalletReducer: { checkoutInfo: info } }: RootState): string {
  const left = (info && info.wallet_grand_total_enabled && info.wallet_grand_total_formatted) || '';
  return parseAmount(left) === parseAmount(getCartTotal(CartReducer.cart)) ? '' : left;
}

const hasWalletCards = ({ AppReducer, WalletReducer }: RootState): boolean =>
  Boolean(AppReducer.walletEnabled) && [...WalletReducer.userCards, ...WalletReducer.appliedCards].length > 0;

/**
 * True if wallet cards may pay for the order. They also do if the wallet has been switched off since. Other customers
 * needn't wait for the wallet's service.
 */
export const mayPayWithWallet = (state: RootState): boolean => hasWalletCards(state) || getAmountLeft(state) !== '';

/**
 * Returns what the customer orders and pays, as one string to compare: the store, the products, rewards and discounts,
 * the total, and the amount left to pay after the wallet cards.
 */
function getPriceSnapshot(cart: Cart | null, state: RootState): string {
  const { appliedCards } = state.WalletReducer;
  const products = getCartItems(cart).map(({ product_id, qty }) => `${product_id} ${Number(qty)}`);
  const rewards = cart?.vemitos_rewards_quote?.map(({ id }) => id) ?? [];
  const discounts = getDiscounts({ cart, appliedCards, credioraLabel: '' });
  const amounts = [getCartTotal(cart), getAmountLeft(state)];
  return JSON.stringify([selectStoreCode(state), products.toSorted(), rewards, discounts, amounts]);
}

/** True if `now` contains what the customer had agreed to order and pay in `shown`. */
function isPriceAgreed(shown: RootState, now: RootState): boolean {
  const { agreedCart } = shown.CheckoutReducer;
  // A refetch may have changed the wallet cards' payments in `shown`, so compare with the agreed ones, too.
  const checkoutInfo = agreedCart?.cardPayments ?? now.WalletReducer.checkoutInfo;
  const isLeftAgreed =
    getAmountLeft({ ...now, WalletReducer: { ...now.WalletReducer, checkoutInfo } }) === getAmountLeft(now);
  return isLeftAgreed && getPriceSnapshot(now.CartReducer.cart, now) === getPriceSnapshot(agreedCart, shown);
}

/** Fetches how much the wallet cards pay. Clears the previous amount if that fails: it may be outdated. */
export const fetchAmountPaidByWallet = (): AppThunk<Promise<Result<WalletCheckoutInfo>>> => async (dispatch) => {
  const result = await dispatch(apiGetWalletCheckoutInfo());
  if (isFailed(result)) dispatch(setWalletState({ prop: 'checkoutInfo', value: '' }));
  return result;
};

/** Fetches how much the wallet cards pay, if any may pay. */
const checkWalletPayments = (): AppThunk<Promise<Result<unknown> | undefined>> => async (dispatch, getState) =>
  mayPayWithWallet(getState()) ? dispatch(fetchAmountPaidByWallet()) : undefined;

/** True if another device has reserved another time slot than the one that the customer has ordered for. */
const hasTimeSlotMoved = ({ CheckoutReducer: { scheduleHours: slot } }: RootState, now: RootState): boolean =>
  slot ? isReserved(slot, now) === false : false;

/** Says that the price has changed. The customer agrees to the new total with the next "Continue". */
const showChangedPrice = (): AppThunk => (dispatch, getState) => {
  const { CartReducer, WalletReducer } = getState();
  if (CartReducer.cart) dispatch(agreeToCart(CartReducer.cart, WalletReducer.checkoutInfo || undefined));
  AlertManager.singleAlert(strings('checkout.priceChanged'));
};

/**
 * Refetches the cart, the prices and the reserved time slot. Compares the cart with the one that the customer had agreed
 * to, and the rest with `shown`, the state when they ordered. Returns true if they are the same. Otherwise shows why the
 * order isn't placed, even if the customer has left the checkout meanwhile.
 */
export const checkOrderUnchanged =
  (shown: RootState): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const [cart, ...others] = await Promise.all([
      dispatch(apiGetCart({ keepsCheckout: true })),
      dispatch(checkWalletPayments()),
      dispatch(apiGetMyScheduleReservation()),
    ]);
    const failed = firstFailure([cart, ...others]);
    const hasMoved = hasTimeSlotMoved(shown, getState());
    const { cart: fresh } = getState().CartReducer;
    const isEmpty = cart.is === 'done' && getCartItems(fresh).length === 0;
    const isSame = !hasMoved && !isEmpty && isPriceAgreed(shown, getState());
    if (!failed && cart.is === 'done' && isSame) return true;
    // Another device may have placed an order. Fetch the orders again before the next one: it must be recognised as new.
    dispatch(setCheckoutState({ prop: 'existingOrders', value: undefined }));
    const { id } = getState().AccessDataReducer;
    // Another customer has logged in meanwhile.
    if (id && !isSameId(id, shown.AccessDataReducer.id)) return false;
    if (isEmpty) void dispatch(leaveWithEmptyCart());
    else if (!isCheckoutOpen() || cart.is === 'stale') dispatch(showNotPlaced(getCartTotal(shown.CartReducer.cart)));
    else if (failed) showError(failed);
    else if (hasMoved) dispatch(followMovedReservation());
    else dispatch(showChangedPrice());
    return false;
  };

/** Maximum age of the cart when an order is sent, in milliseconds. */
const MAX_CART_AGE = 3000;

/**
 * Returns true if the cart is still the one that the customer has agreed to. Call it right before the order is sent: if
 * `checkOrderUnchanged` has taken long, another device may have changed the cart meanwhile.
 */
export const recheckCart =
  (shown: RootState): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isFresh = Math.abs(Date.now() - getState().CartReducer.fetchedAt) < MAX_CART_AGE;
    const isKnown = isFresh || (await dispatch(apiGetCart({ keepsCheckout: true }))).is === 'done';
    return isKnown && isPriceAgreed(shown, getState());
  };
