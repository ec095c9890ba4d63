import type { LoadFailure, OnFailed } from '@/api/answer';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { callOrFindOut } from '@/api/callOrFindOut';
import {
  getWalletCardRestricts,
  getWalletCardTransactions,
  getWalletCardTypes,
  getWalletCards,
  getWalletOneTypeUserCards,
  getWalletUserCardTypes,
  postWalletAssignCard,
  postWalletRemove,
} from '@/api/loyalty.endpoints';
import { newestOnly } from '@/api/newestOnly';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setFields } from '@/app/store/setFields';
import { askForReview } from '@/platform/review';
import { formAddWalletCard } from '@/ui/forms/rules/loyalty.rules';
import { strings } from '@/ui/texts';
import { WalletHelper } from './wallet.rules';
import {
  type WalletCardType,
  type WalletState,
  getCardTransactionsSuccess,
  getCardTypesSuccess,
  getOneTypeUserCardsSuccess,
  getUserCardTypesSuccess,
  getWalletCardsSuccess,
  postAssignCardFailed,
  setWalletState,
} from './wallet.state';

/** Loads the kinds of card that can be added. */
export const apiGetCardTypes =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getWalletCardTypes, {
        busy: (value) => setWalletState({ prop: 'isLoadingGetCardTypes', value }),
        onSuccess: (answer) => void dispatch(getCardTypesSuccess(answer)),
        onFailed,
      }),
    );

const beginTypesRead = newestOnly();

/** Loads the kinds of which the customer has cards. A failure is silent, but to who asks why. */
export const apiGetUserCardTypes =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const isNews = beginTypesRead();
    return dispatch(
      callApi(getWalletUserCardTypes, {
        busy: (value) => setWalletState({ prop: 'isLoadingGetUserCardTypes', value }),
        onSuccess: (answer) => void (isNews() && dispatch(getUserCardTypesSuccess(answer))),
        onError: onFailed ? undefined : () => {},
        onFailed,
      }),
    );
  };

/** Loads all the customer's cards. Without `onFailed` a dialog tells of a refusal. */
export const apiGetWalletCards =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getWalletCards, {
        busy: (value) => setWalletState({ prop: 'isLoadingGetCards', value }),
        onSuccess: (answer) => void dispatch(getWalletCardsSuccess(answer)),
        onFailed,
      }),
    );

export type ChosenCardType = Pick<WalletState, 'cardId' | 'cardName' | 'cardType' | 'isVemoBP'>;

/** The kind of card with which the wallet's requests go out from now on. The cards of another one are forgotten. */
export const chooseCardType =
  (chosen: ChosenCardType): AppThunk =>
  (dispatch, getState) => {
    if (getState().WalletReducer.cardId !== chosen.cardId) dispatch(setWalletState({ prop: 'cardsData', value: [] }));
    dispatch(setFields<WalletState>(setWalletState)(chosen));
  };

export const chosenFrom = (type: WalletCardType): ChosenCardType => ({
  cardId: WalletHelper.getCardId(type),
  cardName: WalletHelper.getCardName(type),
  cardType: WalletHelper.getCardCode(type),
  isVemoBP: WalletHelper.getIfIsVemoBP(type),
});

/** The kind that is chosen now. */
export const chosenOf = ({ cardId, cardName, cardType, isVemoBP }: WalletState): ChosenCardType => ({
  cardId,
  cardName,
  cardType,
  isVemoBP,
});

const beginCardsRead = newestOnly();

/**
 * Loads the customer's cards of the chosen kind. When there is none left, their list gives way to the wallet. A failure
 * is silent, but to who asks why.
 */
export const apiGetOneTypeUserCards =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const isNews = beginCardsRead();
    const { cardId } = getState().WalletReducer;
    return dispatch(
      callApi(getWalletOneTypeUserCards, {
        busy: (value) => setWalletState({ prop: 'isLoadingGetOneTypeUserCards', value }),
        onSuccess: async (answer) => {
          if (getState().WalletReducer.cardId !== cardId || !isNews()) return;
          const isLast = !answer.items?.length;
          // The wallet must not show the kind when the customer comes back to it.
          if (isLast) await dispatch(apiGetUserCardTypes());
          dispatch(getOneTypeUserCardsSuccess(answer));
          if (isLast && RouteManager.sceneBeneath() === RouteManager.myAccountWalletMyCardList) {
            RouteManager.popTo(RouteManager.myAccountWallet);
          }
        },
        onError: onFailed ? undefined : () => {},
        onFailed,
      }),
    );
  };

/** Chooses a kind of card, and loads the customer's cards of it. */
export const readCardsOf =
  (kind: ChosenCardType) =>
  (onFailed: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    dispatch(chooseCardType(kind));
    return dispatch(apiGetOneTypeUserCards(onFailed));
  };

/** Loads what happened with a card of the chosen kind. What is known of it stays until there is news. */
export const apiGetCardTransactions =
  (cardNumber: string, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => getWalletCardTransactions(cardNumber, onError, onSuccess), {
        busy: (value) => setWalletState({ prop: 'isLoadingGetTransactions', value }),
        onSuccess: ({ items = [] }) => void dispatch(getCardTransactionsSuccess({ cardNumber, transactions: items })),
        onFailed,
      }),
    );

type OwnCard = { cardId: WalletCardType['id']; cardNumber: string };

/** Tells what a card can't be used for. It need not be of the chosen kind. */
export const apiGetWalletCardRestricts =
  ({ cardId, cardNumber }: OwnCard): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => getWalletCardRestricts(cardId, cardNumber, onError, onSuccess), {
        busy: (value) => setWalletState({ prop: 'isLoadingGetCardRestricts', value }),
        onSuccess: ([restrictions = '']) =>
          AlertManager.singleAlertOneButton(strings('wallet.usageRestrictions'), restrictions),
        onLost: showLost,
      }),
    );

/** Whether a card is in the wallet, as far as the backend can be reached. */
const isHeld =
  (cardNumber: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isRead = await dispatch(apiGetWalletCards(() => {}));
    return isRead && getState().WalletReducer.userCards.some(({ number }) => number === cardNumber);
  };

/** Adds the card of the form to the customer's, and says that it is there. */
export const apiPostWalletAssignCard = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { cardId, cardNumber, cardTypesData, isLoadingPostAssignCard, isVemoBP, password } = getState().WalletReducer;
  if (isLoadingPostAssignCard) return;
  const pinRequired = WalletHelper.getPinRequired(WalletHelper.getCardTypesDataById(cardTypesData, cardId));
  const errors = formAddWalletCard({ cardNumber, password, pinRequired });
  dispatch(postAssignCardFailed(errors ?? []));
  if (errors) return;
  dispatch(setWalletState({ prop: 'isLoadingPostAssignCard', value: true }));
  const isAdded = await dispatch(callOrFindOut(postWalletAssignCard, isHeld(cardNumber)));
  dispatch(setWalletState({ prop: 'isLoadingPostAssignCard', value: false }));
  // Who has left the form meanwhile finds the card in the wallet.
  if (!isAdded || RouteManager.sceneBeneath() !== RouteManager.myAccountWalletAddCardData) return;
  const { appAndroidRating, appIosRating } = getState().AppReducer;
  if (isVemoBP) void askForReview({ android: Boolean(appAndroidRating), ios: Boolean(appIosRating) });
  RouteManager.route(RouteManager.myAccountWalletAddCardSuccess);
};

/** Reads the list, which tells what became of a card whose removal has failed: it may be gone all the same. */
const lookFor =
  (cardNumber: string, why: LoadFailure): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(apiGetOneTypeUserCards());
    const isThere = getState().WalletReducer.cardsData.some(({ number }) => number === cardNumber);
    if (why === 'lost' && isThere) showLost();
  };

/** Takes a card of the chosen kind out of the wallet. Whatever became of it, the list is read again. */
export const apiPostWalletRemove =
  (cardNumber: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (getState().WalletReducer.isLoadingPostDelete) return false;
    return dispatch(
      callApi((onError, onSuccess) => postWalletRemove(cardNumber, onError, onSuccess), {
        busy: (value) => setWalletState({ prop: 'isLoadingPostDelete', value }),
        onSuccess: async ({ message }) => {
          if (message) AlertManager.singleAlert(message);
          await dispatch(apiGetOneTypeUserCards());
        },
        onError: showFailure,
        onFailed: (why) => void dispatch(lookFor(cardNumber, why)),
      }),
    );
  };
