import { isSameId } from '@/api/parser';
import { postCartProductsRemove } from '@/api/catalog.endpoints';
import type { Mutation } from '@/api/endpoint';
import {
  type CardAmount,
  getWalletCardsWithRestrictions,
  getWalletCheckoutInfo,
  postWalletApplyCardAmount,
  postWalletRemoveCardAmount,
} from '@/api/loyalty.endpoints';
import { outcomeOf } from '@/api/outcome';
import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { MutationResult, Refused, Result } from '@/api/result';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { type CartChangeOptions, changeCart } from '@/catalog/cart/cart.actions';
import type { AssignedCard } from '@/checkout/scenes';
import { formWalletApplyAmount } from '@/ui/forms/rules/loyalty.rules';
import { WalletHelper } from './wallet.rules';
import {
  type BusyFlag,
  getCardsWithRestrictionsSuccess,
  getCheckoutInfoSuccess,
  postApplyCardAmountFailed,
  setBusy,
  setWalletState,
} from './wallet.state';
import { parseCheckoutInfo } from './walletCheckout.parser';

// Fetching

/** Reads what the customer's cards pay of the purchase at hand. */
export const apiGetWalletCheckoutInfo = () =>
  fetchAndStore(getWalletCheckoutInfo(), {
    busy: setBusy('isLoadingGetCheckoutInfo'),
    succeeded: getCheckoutInfoSuccess,
  });

/** Reads which of the customer's cards may not pay for something in the cart. */
export const apiGetWalletCardsWithRestrictions = () =>
  fetchAndStore(getWalletCardsWithRestrictions(), {
    busy: setBusy('isLoadingGetCardsWithRestrictions'),
    succeeded: getCardsWithRestrictionsSuccess,
  });

/** Reads what the customer's cards do for the purchase. */
export const fetchPayments = (): AppThunk<Promise<Result<unknown>[]>> => (dispatch) =>
  Promise.all([dispatch(apiGetWalletCheckoutInfo()), dispatch(apiGetWalletCardsWithRestrictions())]);

// Changing what a card does for the purchase

/** Sends a change, and reads the purchase as it is then: also after a refusal, and without an answer. */
const changePayments =
  <Answer>(
    flag: BusyFlag,
    change: Mutation<Answer>,
    changing: CartChangeOptions,
  ): AppThunk<Promise<MutationResult<Answer>>> =>
  async (dispatch) => {
    dispatch(setBusy(flag)(true));
    const result = await dispatch(changeCart(change, changing));
    if (result.is === 'stale') return result;
    await dispatch(fetchPayments());
    dispatch(setBusy(flag)(false));
    return result;
  };

const RESTRICTED = '-300';

/** The card can't pay for some of what is in the cart: the customer sees for what, in place of the form. */
function showRestrictions(refused: Refused): AppThunk {
  return (dispatch) => {
    const restrictions = parseCheckoutInfo(refused.outcome)?.card_restrictions?.[0]?.restrictions;
    if (!refused.message || !restrictions) return showError(refused);
    if (RouteManager.sceneBeneath() !== RouteManager.myAccountWalletAssignCardForm) return undefined;
    dispatch(setWalletState({ prop: 'restrictedProductsData', value: restrictions }));
    return RouteManager.route(RouteManager.myAccountWalletItemRestrictions, { type: 'replace' });
  };
}

type OwnCard = Pick<AssignedCard, 'cardId' | 'cardNumber'>;

const itemOf = ({ cardId, cardNumber }: OwnCard, amount: string): CardAmount => ({
  card_type_id: cardId,
  card_number: cardNumber,
  amount_to_apply: amount,
});

/** Nothing, for a card that does nothing for the purchase. */
const amountOf = ({ WalletReducer }: RootState, { cardNumber }: OwnCard) =>
  WalletHelper.getCardAppliedAmount(cardNumber, WalletReducer.appliedCards);

/** Reads whether a card does for the purchase what it should. */
const isPaying = (card: OwnCard, isRight: (amount: string | undefined) => boolean) =>
  fetchAndCheck(apiGetWalletCheckoutInfo(), (_, state) => isRight(amountOf(state, card)));

/** Lets a card pay the typed amount of the purchase, or give its discount. Resolves to true when that was done. */
export const apiPostWalletApplyCardAmount =
  ({ isDiscount, ...card }: OwnCard & Pick<AssignedCard, 'isDiscount'>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { cardAmountToApply } = getState().WalletReducer;
    const errors = isDiscount ? null : formWalletApplyAmount({ cardAmountToApply });
    dispatch(postApplyCardAmountFailed(errors ?? undefined));
    if (errors) return false;
    const before = amountOf(getState(), card);
    const change = postWalletApplyCardAmount([itemOf(card, cardAmountToApply.replace(',', '.'))]);
    const result = await dispatch(
      changePayments('isLoadingPostApplyCardAmount', change, {
        handledCodes: [RESTRICTED],
        // It may pay less than was typed: no more than the purchase costs.
        wasApplied: () => isPaying(card, (amount) => amount !== undefined && amount !== before),
      }),
    );
    // By now the cart is known in which the articles stand.
    if (result.is === 'refused' && result.code === RESTRICTED) dispatch(showRestrictions(result));
    return result.is === 'done';
  };

/** Takes a card off the purchase; the amount goes out as it was typed. Resolves to true when that was done. */
export const apiPostWalletRemoveCardAmount =
  (card: OwnCard): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const change = postWalletRemoveCardAmount([itemOf(card, getState().WalletReducer.cardAmountToApply)]);
    const result = await dispatch(
      changePayments('isLoadingPostRemoveCardAmount', change, {
        wasApplied: () => isPaying(card, (amount) => amount === undefined),
      }),
    );
    if (result.is !== 'done') return false;
    if (result.data?.message) AlertManager.singleAlert(result.data.message);
    return true;
  };

/** Takes out of the cart what a card can't pay for, and goes on once the customer has read what the backend says to it. */
export const apiPostRemoveProducts =
  (next: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const itemIds = getState().WalletReducer.restrictedProductsData.map(({ quote_item_id }) => quote_item_id);
    const result = await dispatch(
      changePayments('isLoadingPostRemoveProducts', postCartProductsRemove(itemIds), {
        wasAppliedIn: ({ items = [] }) => !items.some((line) => itemIds.some((id) => isSameId(line.item_id, id))),
      }),
    );
    if (result.is !== 'done') return;
    const { message } = outcomeOf(result.data);
    if (message) AlertManager.singleAlertOneButton('', message, next);
    else next();
  };
