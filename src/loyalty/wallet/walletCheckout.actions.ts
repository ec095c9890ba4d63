import { callApi, showFailure } from '@/api/callApi';
import { postCartProductsRemove } from '@/api/catalog.endpoints';
import {
  type CardAmount,
  getWalletCardsWithRestrictions,
  getWalletCheckoutInfo,
  postWalletApplyCardAmount,
  postWalletRemoveCardAmount,
} from '@/api/loyalty.endpoints';
import type { Outcome } from '@/api/onResponse';
import type { Result } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { changeCart } from '@/catalog/cart/cart.actions';
import type { AssignedCard } from '@/checkout/scenes';
import { formWalletApplyAmount } from '@/ui/forms/rules/loyalty.rules';
import { readWith } from './wallet.actions';
import {
  getCardsWithRestrictionsSuccess,
  getCheckoutInfoSuccess,
  postApplyCardAmountFailed,
  setWalletState,
} from './wallet.state';
import { readCheckoutInfo } from './walletCheckout.reader';

// Reading

/** Reads what the customer's cards pay of the purchase at hand. */
export const apiGetWalletCheckoutInfo = readWith(
  getWalletCheckoutInfo,
  'isLoadingGetCheckoutInfo',
  getCheckoutInfoSuccess,
);

/** Reads which of the customer's cards may not pay for something in the cart. */
export const apiGetWalletCardsWithRestrictions = readWith(
  getWalletCardsWithRestrictions,
  'isLoadingGetCardsWithRestrictions',
  getCardsWithRestrictionsSuccess,
);

/** Reads what the customer's cards do for the purchase. */
export const readPayments = (): AppThunk<Promise<Result<unknown>[]>> => (dispatch) =>
  Promise.all([dispatch(apiGetWalletCheckoutInfo()), dispatch(apiGetWalletCardsWithRestrictions())]);

// Changing what a card does for the purchase

type Change = Pick<Parameters<typeof changeCart>[0], 'codes' | 'onSuccess' | 'send'> & {
  busy: 'isLoadingPostApplyCardAmount' | 'isLoadingPostRemoveCardAmount' | 'isLoadingPostRemoveProducts';
};

/** Sends a change, and reads the purchase as it is then: also after a refusal, and without an answer. */
const changePayments =
  ({ busy, ...change }: Change): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    dispatch(setWalletState({ prop: busy, value: true }));
    const isDone = await dispatch(changeCart(change));
    await dispatch(readPayments());
    dispatch(setWalletState({ prop: busy, value: false }));
    return isDone;
  };

/** The card can't pay for some of what is in the cart: the customer sees for what, in place of the form. */
function showRestrictions(outcome: Outcome): AppThunk {
  return (dispatch) => {
    const restrictions = readCheckoutInfo(outcome)?.card_restrictions?.[0]?.restrictions;
    if (!outcome.message || !restrictions) return showFailure(outcome);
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

/** Lets a card pay the typed amount of the purchase, or give its discount. Resolves to true when that was done. */
export const apiPostWalletApplyCardAmount =
  ({ isDiscount, ...card }: OwnCard & Pick<AssignedCard, 'isDiscount'>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { cardAmountToApply } = getState().WalletReducer;
    const errors = isDiscount ? null : formWalletApplyAmount({ cardAmountToApply });
    dispatch(postApplyCardAmountFailed(errors ?? undefined));
    if (errors) return false;
    const items = [itemOf(card, cardAmountToApply.replace(',', '.'))];
    let restricted: Outcome | undefined;
    const isDone = await dispatch(
      changePayments({
        busy: 'isLoadingPostApplyCardAmount',
        send: (onError, onSuccess) => postWalletApplyCardAmount(items, onError, onSuccess),
        codes: { '-300': (outcome) => void (restricted = outcome) },
      }),
    );
    // By now the cart is known in which the articles stand.
    if (restricted) dispatch(showRestrictions(restricted));
    return isDone;
  };

/** Takes a card off the purchase; the amount goes out as it was typed. Resolves to true when that was done. */
export const apiPostWalletRemoveCardAmount =
  (card: OwnCard): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const items = [itemOf(card, getState().WalletReducer.cardAmountToApply)];
    return dispatch(
      changePayments({
        busy: 'isLoadingPostRemoveCardAmount',
        send: (onError, onSuccess) => postWalletRemoveCardAmount(items, onError, onSuccess),
        onSuccess: ({ message }) => void (message && AlertManager.singleAlert(message)),
      }),
    );
  };

/** Takes out of the cart what a card can't pay for, and goes on once the customer has read what the backend says to it. */
export const apiPostRemoveProducts =
  (next: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const itemIds = getState().WalletReducer.restrictedProductsData.map(({ quote_item_id }) => String(quote_item_id));
    let message: string | undefined;
    const isDone = await dispatch(
      changePayments({
        busy: 'isLoadingPostRemoveProducts',
        send: (onError, onSuccess) => postCartProductsRemove(itemIds, onError, onSuccess),
        onSuccess: (answer) => void ({ message } = answer),
      }),
    );
    if (!isDone) return;
    if (message) AlertManager.singleAlertOneButton('', message, next);
    else next();
  };
