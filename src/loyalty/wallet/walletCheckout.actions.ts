import { isSameId } from '@/api/parser';
import type { Mutation } from '@/api/endpoint';
import { statusBodyOf } from '@/api/statusBody';
import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { MutationResult, Refused, Result } from '@/api/result';
import { isRefusal, showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { type CartChangeOptions, changeCart } from '@/catalog/cart/cart.actions';
import { postCartProductsRemove } from '@/catalog/catalog.endpoints';
import { agreeToCart } from '@/checkout/checkout/checkout.state';
import type { AssignedCard } from '@/checkout/scenes';
import { parseAmount } from '@/ui/format/money';
import { formWalletApplyAmount } from '@/ui/forms/rules/loyalty.rules';
import { strings } from '@/ui/texts';
import {
  type CardAmount,
  getWalletCardsWithRestrictions,
  getWalletCheckoutInfo,
  postWalletApplyCardAmount,
  postWalletRemoveCardAmount,
} from '../loyalty.endpoints';
import { apiGetWalletCards } from './wallet.actions';
import { WalletHelper, includesCard } from './wallet.rules';
import {
  type BusyFlag,
  type WalletCheckoutInfo,
  getCardsWithRestrictionsSuccess,
  getCheckoutInfoSuccess,
  postApplyCardAmountFailed,
  createBusySetter,
  setWalletState,
} from './wallet.state';
import { parseCheckoutInfo } from './walletCheckout.parser';

// Fetching

/**
 * Fetches the amounts that the customer's cards pay for the cart. Remembers the first ones after the customer's own last
 * change as agreed: another device may change them later.
 */
export const apiGetWalletCheckoutInfo =
  (): AppThunk<Promise<Result<WalletCheckoutInfo>>> => async (dispatch, getState) => {
    const { agreedCart } = getState().CheckoutReducer;
    const result = await dispatch(
      fetchAndStore(getWalletCheckoutInfo(), {
        busy: createBusySetter('isLoadingGetCheckoutInfo'),
        succeeded: getCheckoutInfoSuccess,
      }),
    );
    const isFirst = agreedCart && !agreedCart.cardPayments && agreedCart === getState().CheckoutReducer.agreedCart;
    if (isFirst && result.is === 'done') dispatch(agreeToCart(agreedCart, result.data));
    return result;
  };

/** Fetches the cards that can't pay for everything in the cart. */
export const apiGetWalletCardsWithRestrictions = () =>
  fetchAndStore(getWalletCardsWithRestrictions(), {
    busy: createBusySetter('isLoadingGetCardsWithRestrictions'),
    succeeded: getCardsWithRestrictionsSuccess,
  });

/** Fetches the cards' amounts and restrictions for the cart. */
export const fetchCardPayments = (): AppThunk<Promise<Result<unknown>[]>> => (dispatch) =>
  Promise.all([dispatch(apiGetWalletCheckoutInfo()), dispatch(apiGetWalletCardsWithRestrictions())]);

// Paying with cards

/** Sends a change that affects the card payments. Then refetches them, also after a failure. */
const changeCardPayments =
  <Data>(flag: BusyFlag, change: Mutation<Data>, options: CartChangeOptions): AppThunk<Promise<MutationResult<Data>>> =>
  async (dispatch, getState) => {
    dispatch(createBusySetter(flag)(true));
    const result = await dispatch(changeCart(change, options));
    if (result.is === 'stale') return result;
    const { agreedCart } = getState().CheckoutReducer;
    // Forget the agreed amounts, also after a network error: the backend may have applied the change.
    if (result.is !== 'refused' && agreedCart) dispatch(agreeToCart(agreedCart));
    await dispatch(fetchCardPayments());
    dispatch(createBusySetter(flag)(false));
    return result;
  };

const RESTRICTED_PRODUCTS_CODE = '-300';

/**
 * Opens a list of the products that the card can't pay for, above the form for its amount. Shows an error if the response
 * contains no list.
 */
function openRestrictedProducts(refused: Refused): AppThunk {
  return (dispatch) => {
    const restrictions = parseCheckoutInfo(refused.body)?.card_restrictions?.[0]?.restrictions;
    if (!refused.message || !restrictions) return showError(refused);
    if (RouteManager.sceneBehindLightBox() !== RouteManager.myAccountWalletAssignCardForm) return undefined;
    dispatch(setWalletState({ prop: 'restrictedProductsData', value: restrictions }));
    return RouteManager.route(RouteManager.myAccountWalletItemRestrictions);
  };
}

type OwnCard = Pick<AssignedCard, 'cardId' | 'cardNumber'>;

const toCardAmount = ({ cardId, cardNumber }: OwnCard, amount: string): CardAmount => ({
  card_type_id: cardId,
  card_number: cardNumber,
  amount_to_apply: amount,
});

/** Returns the amount that a card pays for the cart, or `undefined` if it doesn't pay. */
const getAppliedAmount = ({ WalletReducer }: RootState, { cardNumber }: OwnCard) =>
  WalletHelper.getCardAppliedAmount(cardNumber, WalletReducer.appliedCards);

/** Fetches the payments, and checks the amount that the card pays. */
const checkAppliedAmount = (card: OwnCard, isExpected: (amount: string | undefined, state: RootState) => boolean) =>
  fetchAndCheck(apiGetWalletCheckoutInfo(), (_, state) => isExpected(getAppliedAmount(state, card), state));

/** True if the wallet cards pay for everything. A card then pays less than the customer has typed. */
const isPaidByWallet = ({ WalletReducer: { checkoutInfo } }: RootState) =>
  parseAmount(WalletHelper.getWalletGrandTotalFormatted(checkoutInfo || null)) === 0;

/**
 * Refetches the customer's cards after a refusal, and shows the reason. Returns true if another device has removed this
 * card.
 */
const showRefusedCard =
  (refused: Refused, { cardNumber }: OwnCard): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const cards = await dispatch(apiGetWalletCards());
    const isRemoved = cards.is === 'done' && !includesCard(cards.data.items ?? [], cardNumber);
    if (isRemoved) AlertManager.singleAlert(strings('checkout.removed.card'));
    else showError(refused);
    return isRemoved;
  };

/**
 * Pays for the cart with a card: the amount in the form, or the card's discount. Returns true if that succeeds, or if
 * another device has removed the card: the form can close then.
 */
export const apiPostWalletApplyCardAmount =
  ({ isDiscount, ...card }: OwnCard & Pick<AssignedCard, 'isDiscount'>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { cardAmountToApply } = getState().WalletReducer;
    const errors = isDiscount ? null : formWalletApplyAmount({ cardAmountToApply });
    dispatch(postApplyCardAmountFailed(errors ?? undefined));
    if (errors) return false;
    const change = postWalletApplyCardAmount([toCardAmount(card, cardAmountToApply.replace(',', '.'))]);
    const result = await dispatch(
      changeCardPayments('isLoadingPostApplyCardAmount', change, {
        handledCodes: [RESTRICTED_PRODUCTS_CODE],
        showsError: false,
        // Don't compare with the amount before: the customer may have applied the same one again.
        wasApplied: () =>
          checkAppliedAmount(card, (amount, state) => {
            if (amount === undefined || isDiscount) return amount !== undefined;
            const rest = parseAmount(cardAmountToApply) - parseAmount(amount);
            return rest === 0 || (rest > 0 && isPaidByWallet(state));
          }),
      }),
    );
    // Open the list last: it shows lines of the updated cart.
    if (result.is === 'refused' && result.code === RESTRICTED_PRODUCTS_CODE) dispatch(openRestrictedProducts(result));
    else if (isRefusal(result)) return dispatch(showRefusedCard(result, card));
    else showError(result);
    return result.is === 'done';
  };

/**
 * Removes a card from the payment. Sends the amount in the form unchanged, with a comma: the backend expects that.
 * Returns true on success.
 */
export const apiPostWalletRemoveCardAmount =
  (card: OwnCard): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const change = postWalletRemoveCardAmount([toCardAmount(card, getState().WalletReducer.cardAmountToApply)]);
    const result = await dispatch(
      changeCardPayments('isLoadingPostRemoveCardAmount', change, {
        wasApplied: () => checkAppliedAmount(card, (amount) => amount === undefined),
      }),
    );
    if (result.is !== 'done') return false;
    if (result.data?.message) AlertManager.singleAlert(result.data.message);
    return true;
  };

/**
 * Removes the products that a card can't pay for. On success, calls `next` after the customer has closed the backend's
 * message, if any.
 */
export const apiPostRemoveProducts =
  (next: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const itemIds = getState().WalletReducer.restrictedProductsData.map(({ quote_item_id }) => quote_item_id);
    const result = await dispatch(
      changeCardPayments('isLoadingPostRemoveProducts', postCartProductsRemove(itemIds), {
        wasAppliedIn: ({ items = [] }) => !items.some((line) => itemIds.some((id) => isSameId(line.item_id, id))),
      }),
    );
    if (result.is !== 'done') return;
    const { message } = statusBodyOf(result.data);
    if (message) AlertManager.singleAlertOneButton('', message, next);
    else next();
  };
