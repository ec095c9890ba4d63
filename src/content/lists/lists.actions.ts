import type { Action } from '@reduxjs/toolkit';
import { isLoggedIn } from '@/account/session/session.rules';
import type { OnFailed } from '@/api/answer';
import { type Send, attempt } from '@/api/attempt';
import { callApi, showLost } from '@/api/callApi';
import {
  delWishList,
  getWishLists,
  getWishListsVM,
  postWishListItemsCart,
  postWishListItemsRemove,
  postWishListShare,
  postWishListSubscribe,
  postWishListUnsubscribe,
  postWishListVMItemsCart,
} from '@/api/content.endpoints';
import { newestOnly } from '@/api/newestOnly';
import type { Outcome } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { hideLoader, showLoader } from '@/app/loader/loader.state';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { buyAgain } from '@/orders/purchase/buyAgain.actions';
import { formWishListShare, formWishListSubscribe } from '@/ui/forms/rules/content.rules';
import { strings } from '@/ui/texts';
import { type ItemId, NEW_LIST_ID, getWishListFromWishListId, withoutItem } from './lists.rules';
import {
  ListType,
  ListsTypes,
  type WishList,
  getListsSuccess,
  getListsVMSuccess,
  postListShareFailed,
  postListShareSuccess,
  postListSubscribeFailed,
  setListState,
  setLoadingState,
  setLoadingSubscribeState,
} from './lists.state';

type ListId = WishList['wishlist_id'];

/** What the backend says to a customer for whom all went well. */
export const wordsIn = ({ code, message }: Outcome): string => (String(code) === '0' && message) || '';

// Reading

const beginRead = newestOnly();

/** Reads the customer's lists. A guest has none. */
export const apiGetWishLists =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!isLoggedIn(getState())) return false;
    const isNews = beginRead();
    return dispatch(
      callApi(getWishLists, {
        onSuccess: (answer) => {
          if (isNews()) dispatch(getListsSuccess(answer));
        },
        onFailed: (why) => {
          dispatch({ type: ListsTypes.GET_LISTS_FAILED });
          onFailed?.(why);
        },
      }),
    );
  };

/** Reads the chain's ready-made lists. */
export const apiGetWishListsVM =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getWishListsVM, {
        onSuccess: (answer) => void dispatch(getListsVMSuccess(answer)),
        onFailed: (why) => {
          dispatch({ type: ListsTypes.GET_LISTS_VM_FAILED });
          onFailed?.(why);
        },
      }),
    );

// Changing

type Lists = readonly WishList[];

type Change = {
  send: Send;
  busy: (on: boolean) => Action;
  /** Said beside what became of it. */
  types?: readonly [success: string, failed: string];
  /** Whether the lists show that it is done. */
  isDone: (lists: Lists) => boolean;
  /** What has gone from the lists, which may not be read again now. */
  remove?: (lists: Lists) => WishList[];
  onDone: (answer: Outcome) => void;
};

/** Changes a list, and reads them all: they tell what became of it, also when its answer got lost. */
const changeList =
  ({ send, busy, types, isDone, remove, onDone }: Change): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const succeed = (answer: Outcome) => {
      if (types) dispatch({ type: types[0] });
      if (remove) dispatch(setListState({ prop: 'dataList', value: remove(getState().ListsReducer.dataList) }));
      onDone(answer);
    };
    dispatch(busy(true));
    const { answer, explain } = await dispatch(attempt(send));
    if (answer) succeed(answer);
    await dispatch(apiGetWishLists());
    dispatch(busy(false));
    if (!explain) return;
    if (isDone(getState().ListsReducer.dataList)) return succeed({});
    if (types) dispatch({ type: types[1] });
    explain();
  };

const apiDelWishList =
  (wishlistId: ListId): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(showLoader());
    await dispatch(
      changeList({
        send: (onError, onSuccess) => delWishList(wishlistId, onError, onSuccess),
        busy: setLoadingState,
        types: [ListsTypes.DEL_LIST_SUCCESS, ListsTypes.DEL_LIST_FAILED],
        isDone: (lists) => !getWishListFromWishListId(lists, wishlistId),
        remove: (lists) => lists.filter(({ wishlist_id }) => wishlist_id !== wishlistId),
        onDone: () => void dispatch(setListState({ prop: 'listSelected', value: NEW_LIST_ID })),
      }),
    );
    dispatch(hideLoader());
  };

/** Deletes a list once the customer has said so again. */
export const removeList =
  (wishlistId: ListId): AppThunk =>
  (dispatch) =>
    AlertManager.singleAlertTwoButtons(
      strings('title.removeList'),
      strings('lists.messageRemoveList'),
      strings('button.cancel'),
      strings('button.accept'),
      () => undefined,
      () => void dispatch(apiDelWishList(wishlistId)),
    );

export const apiPostWishListItemsRemove = (itemId: ItemId) =>
  changeList({
    send: (onError, onSuccess) => postWishListItemsRemove([itemId], onError, onSuccess),
    busy: setLoadingState,
    types: [ListsTypes.POST_LIST_ITEMS_REMOVE_SUCCESS, ListsTypes.POST_LIST_ITEMS_REMOVE_FAILED],
    isDone: (lists) => !lists.some(({ items = [] }) => items.some(({ item_id }) => item_id === itemId)),
    remove: (lists) => withoutItem(lists, itemId),
    onDone: (answer) => AlertManager.singleAlert(wordsIn(answer) || strings('lists.deletedFromList')),
  });

// Buying

const buying = {
  [ListType.LISTS_USER]: {
    request: postWishListItemsCart,
    types: [ListsTypes.POST_LIST_ITEMS_CART_SUCCESS, ListsTypes.POST_LIST_ITEMS_CART_FAILED],
  },
  [ListType.LISTS_VM]: {
    request: postWishListVMItemsCart,
    types: [ListsTypes.POST_LIST_VM_ITEMS_CART_SUCCESS, ListsTypes.POST_LIST_VM_ITEMS_CART_FAILED],
  },
} as const;

/** Puts items of a list into the cart, with the quantities that they have there. */
export const addProductsToCart =
  (listType: keyof typeof buying, listSelected: ListId, itemIds: readonly ItemId[]): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!isLoggedIn(getState())) return RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });
    const { request, types } = buying[listType];
    await dispatch(
      buyAgain({
        send: (onError, onSuccess) => request({ listSelected }, itemIds, onError, onSuccess),
        busy: setLoadingState,
        types,
        added: strings('lists.addedToCart'),
      }),
    );
  };

// Sharing

/** Sends the list on show to a friend. */
export const apiPostWishListShare =
  (onDone: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { listSelected, emailToShare } = getState().ListsReducer;
    const errors = formWishListShare(emailToShare);
    dispatch(postListShareFailed(errors ?? undefined));
    if (errors) return;
    await dispatch(
      callApi((onError, onSuccess) => postWishListShare({ listSelected, emailToShare }, onError, onSuccess), {
        busy: setLoadingState,
        onSuccess: (answer) => {
          dispatch(postListShareSuccess());
          AlertManager.singleAlertOneButton('', wordsIn(answer) || strings('lists.sharedList'), onDone);
        },
        onLost: showLost,
      }),
    );
  };

// Reminders

const hasReminders = (lists: readonly WishList[], wishlistId: ListId): boolean =>
  Boolean(getWishListFromWishListId(lists, wishlistId)?.subscribed);

/** Where the backend says nothing, the box stays and shows what is new. */
const tell = (answer: Outcome, onDone: () => void) => {
  const words = wordsIn(answer);
  if (!words) return;
  AlertManager.singleAlert(words);
  onDone();
};

export const apiPostWishListSubscribe =
  (wishlistId: ListId, onDone: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const form = getState().ListsReducer;
    const errors = formWishListSubscribe(form);
    dispatch(postListSubscribeFailed(errors ?? undefined));
    if (errors) return;
    await dispatch(
      changeList({
        send: (onError, onSuccess) => postWishListSubscribe(form, wishlistId, onError, onSuccess),
        busy: setLoadingSubscribeState,
        types: [ListsTypes.POST_LIST_SUBSCRIBE_SUCCESS, ListsTypes.POST_LIST_SUBSCRIBE_FAILED],
        isDone: (lists) => hasReminders(lists, wishlistId),
        onDone: (answer) => tell(answer, onDone),
      }),
    );
  };

export const apiPostWishListUnsubscribe = (wishlistId: ListId, onDone: () => void) =>
  changeList({
    send: (onError, onSuccess) => postWishListUnsubscribe(wishlistId, onError, onSuccess),
    busy: setLoadingSubscribeState,
    isDone: (lists) => !hasReminders(lists, wishlistId),
    onDone: (answer) => tell(answer, onDone),
  });
