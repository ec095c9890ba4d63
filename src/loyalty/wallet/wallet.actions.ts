import { type Id, isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { Result } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { NextStep } from '@/app/router/useNextStep';
import type { AppThunk, RootState } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { askForReview } from '@/platform/review';
import { formAddWalletCard } from '@/ui/forms/rules/loyalty.rules';
import { strings } from '@/ui/texts';
import {
  getWalletCardRestricts,
  getWalletCardTransactions,
  getWalletCardTypes,
  getWalletCards,
  getWalletOneTypeUserCards,
  getWalletUserCardTypes,
  postWalletAssignCard,
  postWalletRemove,
} from '../loyalty.endpoints';
import { WalletHelper, includesCard } from './wallet.rules';
import {
  type WalletCardType,
  type WalletState,
  getCardTransactionsSuccess,
  getCardTypesSuccess,
  getOneTypeUserCardsSuccess,
  getUserCardTypesSuccess,
  getWalletCardsSuccess,
  postAssignCardFailed,
  createBusySetter,
  setWalletState,
} from './wallet.state';

// Fetching

/** Fetches the types of cards that can be added. */
export const apiGetCardTypes = () =>
  fetchAndStore(getWalletCardTypes(), {
    busy: createBusySetter('isLoadingGetCardTypes'),
    succeeded: getCardTypesSuccess,
  });

/** Fetches the types of cards that the customer has. */
export const apiGetUserCardTypes = () =>
  fetchAndStore(getWalletUserCardTypes(), {
    busy: createBusySetter('isLoadingGetUserCardTypes'),
    succeeded: getUserCardTypesSuccess,
  });

export const apiGetWalletCards = () =>
  fetchAndStore(getWalletCards(), {
    busy: createBusySetter('isLoadingGetCards'),
    succeeded: getWalletCardsSuccess,
  });

export type ChosenCardType = Pick<WalletState, 'cardId' | 'cardName' | 'cardType' | 'isVemoBP'>;

/** Chooses the type of card that the wallet's lists and forms are about. Clears the cards of another type. */
export const chooseCardType =
  (chosen: ChosenCardType): AppThunk =>
  (dispatch, getState) => {
    if (!isSameId(getState().WalletReducer.cardId, chosen.cardId)) {
      dispatch(setWalletState({ prop: 'cardsData', value: [] }));
    }
    dispatch(createFieldsSetter<WalletState>(setWalletState)(chosen));
  };

export const toChosenCardType = (type: WalletCardType): ChosenCardType => ({
  cardId: WalletHelper.getCardId(type),
  cardName: WalletHelper.getCardName(type),
  cardType: WalletHelper.getCardCode(type),
  isVemoBP: WalletHelper.getIfIsVemoBP(type),
});

export const getChosenCardType = ({ cardId, cardName, cardType, isVemoBP }: WalletState): ChosenCardType => ({
  cardId,
  cardName,
  cardType,
  isVemoBP,
});

const getChosenTypeId = ({ WalletReducer }: RootState) => WalletReducer.cardId;

/**
 * Fetches the customer's cards of the type chosen with `chooseCardType`. If there are none left, closes the list of
 * cards.
 */
export const apiGetOneTypeUserCards = (): AppThunk<Promise<Result<unknown>>> => async (dispatch, getState) => {
  const type = getChosenTypeId(getState());
  const result = await dispatch(
    fetchQuery(getWalletOneTypeUserCards(), {
      staleIfChanged: getChosenTypeId,
      busy: createBusySetter('isLoadingGetOneTypeUserCards'),
    }),
  );
  if (result.is !== 'done') return result;
  const isLast = !result.data.items?.length;
  // Update the wallet before the list closes: the wallet must not show this type any more.
  if (isLast) await dispatch(apiGetUserCardTypes());
  if (getChosenTypeId(getState()) !== type) return result;
  dispatch(getOneTypeUserCardsSuccess(result.data));
  if (isLast && RouteManager.sceneBehindLightBox() === RouteManager.myAccountWalletMyCardList) {
    RouteManager.popTo(RouteManager.myAccountWallet);
  }
  return result;
};

/** Chooses a type of card, and fetches the customer's cards of it. */
export const chooseTypeAndFetchCards =
  (type: ChosenCardType) => (): AppThunk<Promise<Result<unknown>>> => (dispatch) => {
    dispatch(chooseCardType(type));
    return dispatch(apiGetOneTypeUserCards());
  };

/**
 * Fetches a card's transactions. The card must be of the type chosen with `chooseCardType`. The previous transactions
 * stay visible meanwhile.
 */
export const apiGetCardTransactions = (cardNumber: string) =>
  fetchAndStore(getWalletCardTransactions(cardNumber), {
    topic: `transactions ${cardNumber}`,
    busy: createBusySetter('isLoadingGetTransactions'),
    succeeded: ({ items: transactions = [] }) => getCardTransactionsSuccess({ cardNumber, transactions }),
  });

/** Shows a card's restrictions in a dialog. `cardId` is the id of the card's type. */
export const apiGetWalletCardRestricts =
  ({ cardId, cardNumber }: { cardId: Id; cardNumber: string }): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(
      fetchQuery(getWalletCardRestricts(cardId, cardNumber), {
        busy: createBusySetter('isLoadingGetCardRestricts'),
        showsError: true,
      }),
    );
    if (result.is !== 'done') return;
    const [restrictions = ''] = result.data;
    AlertManager.singleAlertOneButton(strings('wallet.usageRestrictions'), restrictions);
  };

// Adding and removing cards

/**
 * Fetches the customer's cards. Returns true if the customer has the card. With `isOwned` false, returns true if the
 * customer doesn't have it.
 */
const checkOwnershipIs = (cardNumber: string, isOwned: boolean) =>
  fetchAndCheck(apiGetWalletCards(), ({ items = [] }) => includesCard(items, cardNumber) === isOwned);

/** Refetches the wallet's list to which the customer has returned while a card was being added. */
const refetchVisibleList: AppThunk = (dispatch) => {
  const scene = RouteManager.sceneBehindLightBox();
  if (scene === RouteManager.myAccountWallet) void dispatch(apiGetUserCardTypes());
  if (scene === RouteManager.myAccountWalletMyCardList) void dispatch(apiGetOneTypeUserCards());
};

/**
 * Validates and adds a card. Returns a function that opens the confirmation, and may ask for a review of the app, or
 * `undefined` after an error.
 */
export const apiPostWalletAssignCard = (): AppThunk<Promise<NextStep | undefined>> => async (dispatch, getState) => {
  const { cardId, cardNumber, cardTypesData, isVemoBP, password, userCards, ...wallet } = getState().WalletReducer;
  if (wallet.isLoadingPostAssignCard) return undefined;
  const pinRequired = WalletHelper.getPinRequired(WalletHelper.getCardTypesDataById(cardTypesData, cardId));
  const errors = formAddWalletCard({ cardNumber, password, pinRequired });
  dispatch(postAssignCardFailed(errors ?? []));
  if (errors) return undefined;
  // If the customer already had the card, finding it in the wallet doesn't prove that this request has added it.
  const isAdded = includesCard(userCards, cardNumber) ? async () => false : checkOwnershipIs(cardNumber, true);
  const { is } = await dispatch(
    mutate(postWalletAssignCard(), { busy: createBusySetter('isLoadingPostAssignCard'), wasApplied: () => isAdded }),
  );
  if (is !== 'done') return undefined;
  dispatch(refetchVisibleList);
  return () => {
    const { appAndroidRating, appIosRating } = getState().AppReducer;
    if (isVemoBP) void askForReview({ android: Boolean(appAndroidRating), ios: Boolean(appIosRating) });
    RouteManager.route(RouteManager.myAccountWalletAddCardSuccess, { type: 'replace' });
  };
};

/**
 * Removes a card, which must be of the type chosen with `chooseCardType`. Then refetches the cards of that type, also
 * after a failure.
 */
export const apiPostWalletRemove =
  (cardNumber: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().WalletReducer.isLoadingPostDelete) return;
    const setDeleting = createBusySetter('isLoadingPostDelete');
    dispatch(setDeleting(true));
    const result = await dispatch(
      mutate(postWalletRemove(cardNumber), { wasApplied: () => checkOwnershipIs(cardNumber, false) }),
    );
    if (result.is === 'stale') return;
    if (result.is === 'done' && result.data?.message) AlertManager.singleAlert(result.data.message);
    await dispatch(apiGetOneTypeUserCards());
    dispatch(setDeleting(false));
  };
