import { type Id, isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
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
import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { Result } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { setFields } from '@/app/store/setFields';
import { askForReview } from '@/platform/review';
import { formAddWalletCard } from '@/ui/forms/rules/loyalty.rules';
import { strings } from '@/ui/texts';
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
  setBusy,
  setWalletState,
} from './wallet.state';

// Fetching

/** Loads the kinds of card that can be added. */
export const apiGetCardTypes = () =>
  fetchAndStore(getWalletCardTypes(), {
    busy: setBusy('isLoadingGetCardTypes'),
    succeeded: getCardTypesSuccess,
  });

/** Loads the kinds of which the customer has cards. */
export const apiGetUserCardTypes = () =>
  fetchAndStore(getWalletUserCardTypes(), {
    busy: setBusy('isLoadingGetUserCardTypes'),
    succeeded: getUserCardTypesSuccess,
  });

/** Loads all the customer's cards. */
export const apiGetWalletCards = () =>
  fetchAndStore(getWalletCards(), {
    busy: setBusy('isLoadingGetCards'),
    succeeded: getWalletCardsSuccess,
  });

export type ChosenCardType = Pick<WalletState, 'cardId' | 'cardName' | 'cardType' | 'isVemoBP'>;

/** The kind of card with which the wallet's requests go out from now on. The cards of another one are forgotten. */
export const chooseCardType =
  (chosen: ChosenCardType): AppThunk =>
  (dispatch, getState) => {
    if (!isSameId(getState().WalletReducer.cardId, chosen.cardId)) {
      dispatch(setWalletState({ prop: 'cardsData', value: [] }));
    }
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

const kindOf = ({ WalletReducer }: RootState) => WalletReducer.cardId;

/** Loads the customer's cards of the chosen kind. When there is none left, their list gives way to the wallet. */
export const apiGetOneTypeUserCards = (): AppThunk<Promise<Result<unknown>>> => async (dispatch, getState) => {
  const kind = kindOf(getState());
  const result = await dispatch(
    fetchQuery(getWalletOneTypeUserCards(), { staleIfChanged: kindOf, busy: setBusy('isLoadingGetOneTypeUserCards') }),
  );
  if (result.is !== 'done') return result;
  const isLast = !result.data.items?.length;
  // The wallet must not show the kind when the customer comes back to it.
  if (isLast) await dispatch(apiGetUserCardTypes());
  if (kindOf(getState()) !== kind) return result;
  dispatch(getOneTypeUserCardsSuccess(result.data));
  if (isLast && RouteManager.sceneBeneath() === RouteManager.myAccountWalletMyCardList) {
    RouteManager.popTo(RouteManager.myAccountWallet);
  }
  return result;
};

/** Chooses a kind of card, and loads the customer's cards of it. */
export const fetchCardsOf = (kind: ChosenCardType) => (): AppThunk<Promise<Result<unknown>>> => (dispatch) => {
  dispatch(chooseCardType(kind));
  return dispatch(apiGetOneTypeUserCards());
};

/** Loads what happened with a card of the chosen kind. What is known of it stays until there is news. */
export const apiGetCardTransactions = (cardNumber: string) =>
  fetchAndStore(getWalletCardTransactions(cardNumber), {
    topic: `transactions ${cardNumber}`,
    busy: setBusy('isLoadingGetTransactions'),
    succeeded: ({ items: transactions = [] }) => getCardTransactionsSuccess({ cardNumber, transactions }),
  });

/** Tells what a card can't be used for. It need not be of the chosen kind. */
export const apiGetWalletCardRestricts =
  ({ cardId, cardNumber }: { cardId: Id; cardNumber: string }): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(
      fetchQuery(getWalletCardRestricts(cardId, cardNumber), {
        busy: setBusy('isLoadingGetCardRestricts'),
        showsError: true,
      }),
    );
    if (result.is !== 'done') return;
    const [restrictions = ''] = result.data;
    AlertManager.singleAlertOneButton(strings('wallet.usageRestrictions'), restrictions);
  };

// Changing

/** Whether a card is in the wallet, or isn't, as it should be. */
const isAsWanted = (cardNumber: string, isHeld: boolean) =>
  fetchAndCheck(apiGetWalletCards(), ({ items = [] }) => includesCard(items, cardNumber) === isHeld);

/** Adds the card of the form to the customer's, and says that it is there. */
export const apiPostWalletAssignCard = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { cardId, cardNumber, cardTypesData, isVemoBP, password, userCards, ...wallet } = getState().WalletReducer;
  if (wallet.isLoadingPostAssignCard) return;
  const pinRequired = WalletHelper.getPinRequired(WalletHelper.getCardTypesDataById(cardTypesData, cardId));
  const errors = formAddWalletCard({ cardNumber, password, pinRequired });
  dispatch(postAssignCardFailed(errors ?? []));
  if (errors) return;
  // One that was there before hasn't been added.
  const isAdded = includesCard(userCards, cardNumber) ? async () => false : isAsWanted(cardNumber, true);
  const { is } = await dispatch(
    mutate(postWalletAssignCard(), { busy: setBusy('isLoadingPostAssignCard'), wasApplied: () => isAdded }),
  );
  // Who has left the form meanwhile finds the card in the wallet.
  if (is !== 'done' || RouteManager.sceneBeneath() !== RouteManager.myAccountWalletAddCardData) return;
  const { appAndroidRating, appIosRating } = getState().AppReducer;
  if (isVemoBP) void askForReview({ android: Boolean(appAndroidRating), ios: Boolean(appIosRating) });
  RouteManager.route(RouteManager.myAccountWalletAddCardSuccess);
};

/** Takes a card of the chosen kind out of the wallet. Whatever became of it, the list is read again. */
export const apiPostWalletRemove =
  (cardNumber: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().WalletReducer.isLoadingPostDelete) return;
    const setRemoving = setBusy('isLoadingPostDelete');
    dispatch(setRemoving(true));
    const result = await dispatch(
      mutate(postWalletRemove(cardNumber), { wasApplied: () => isAsWanted(cardNumber, false) }),
    );
    if (result.is === 'stale') return;
    if (result.is === 'done' && result.data?.message) AlertManager.singleAlert(result.data.message);
    await dispatch(apiGetOneTypeUserCards());
    dispatch(setRemoving(false));
  };
