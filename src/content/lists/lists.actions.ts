import type { Action } from '@reduxjs/toolkit';
import { isLoggedIn } from '@/account/session/session.rules';
import { isSameId } from '@/api/parser';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import { isRefusal, showError } from '@/api/showError';
import { type StatusBody, successMessageOf } from '@/api/statusBody';
import { fetchAndStore } from '@/api/fetchAndStore';
import { type MutationResult, type Result, isFailed } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { hideLoader, showLoader } from '@/app/loader/loader.state';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { buyAgain } from '@/orders/purchase/buyAgain.actions';
import { formWishListShare } from '@/ui/forms/rules/content.rules';
import { strings } from '@/ui/texts';
import {
  delWishList,
  getWishLists,
  getWishListsVM,
  postWishListItemsCart,
  postWishListItemsRemove,
  postWishListShare,
  postWishListVMItemsCart,
} from '../content.endpoints';
import { type ItemId, type ListId, NEW_LIST_ID, getWishListFromWishListId, withoutItem } from './lists.rules';
import {
  type WishList,
  ListType,
  ListsTypes,
  getListsSuccess,
  getListsVMSuccess,
  postListShareFailed,
  postListShareSuccess,
  setListState,
  setLoadingState,
} from './lists.state';

/** Topic of the requests that read or change the customer's lists. */
const topic = 'lists';

// Fetching

/** Fetches the customer's lists. Does nothing for guests. */
export const apiGetWishLists = (): AppThunk<Promise<Result<unknown> | undefined>> => async (dispatch, getState) => {
  if (!isLoggedIn(getState())) return undefined;
  return dispatch(
    fetchAndStore(getWishLists(), {
      topic,
      succeeded: getListsSuccess,
      failed: () => ({ type: ListsTypes.GET_LISTS_FAILED }),
    }),
  );
};

/** Fetches the chain's ready-made lists. */
export const apiGetWishListsVM = () =>
  fetchAndStore(getWishListsVM(), {
    succeeded: getListsVMSuccess,
    failed: () => ({ type: ListsTypes.GET_LISTS_VM_FAILED }),
  });

// Changing

type Lists = readonly WishList[];

type ListsMutationOptions = {
  /** Returns true if the refetched lists contain the change. Called after an error or without a response. */
  wasApplied: (lists: Lists) => boolean;
  /** The list that the change needs. If another device has deleted it, a message about that replaces the error. */
  listId?: ListId;
};

/** Sends a change of the customer's lists. Refetches them if that fails. */
export const mutateLists =
  <Data>(
    change: Mutation<Data>,
    { wasApplied, listId }: ListsMutationOptions,
  ): AppThunk<Promise<MutationResult<Data>>> =>
  async (dispatch, getState) => {
    const getLists = () => getState().ListsReducer.dataList;
    const result = await dispatch(
      mutate(change, {
        topic,
        showsError: false,
        wasApplied: () => async (dispatch) => {
          const fetched = await dispatch(apiGetWishLists());
          return fetched && isFailed(fetched) ? undefined : wasApplied(getLists());
        },
      }),
    );
    if (isRefusal(result) && listId !== undefined && !getWishListFromWishListId(getLists(), listId)) {
      AlertManager.singleAlert(strings('lists.deletedElsewhere'));
    } else showError(result);
    return result;
  };

type ListChange = ListsMutationOptions & {
  change: Mutation<StatusBody>;
  busy: (on: boolean) => Action;
  /** Action types to dispatch after success or failure. */
  types?: readonly [success: string, failed: string];
  /** Returns the lists without what was deleted: the state must change even if the lists can't be refetched. */
  remove?: (lists: Lists) => WishList[];
  onDone: (data: StatusBody) => void;
};

/** Changes a list, then refetches all lists. */
export const changeList =
  ({ change, busy, types, remove, onDone, ...options }: ListChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(busy(true));
    const result = await dispatch(mutateLists(change, options));
    if (types && result.is !== 'stale') dispatch({ type: types[result.is === 'done' ? 0 : 1] });
    if (result.is === 'done') {
      if (remove) dispatch(setListState({ prop: 'dataList', value: remove(getState().ListsReducer.dataList) }));
      onDone(result.data ?? {});
      // Without `result.data`, `mutateLists` has already refetched the lists to check the change.
      if (result.data) await dispatch(apiGetWishLists());
    }
    dispatch(busy(false));
  };

const apiDelWishList =
  (wishlistId: ListId): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(showLoader());
    await dispatch(
      changeList({
        change: delWishList(wishlistId),
        busy: setLoadingState,
        types: [ListsTypes.DEL_LIST_SUCCESS, ListsTypes.DEL_LIST_FAILED],
        wasApplied: (lists) => !getWishListFromWishListId(lists, wishlistId),
        remove: (lists) => lists.filter(({ wishlist_id }) => !isSameId(wishlist_id, wishlistId)),
        onDone: () => void dispatch(setListState({ prop: 'listSelected', value: NEW_LIST_ID })),
      }),
    );
    dispatch(hideLoader());
  };

/** Deletes a list after a confirmation. */
export const removeList =
  (wishlistId: ListId): AppThunk =>
  (dispatch) =>
    AlertManager.confirm(
      strings('title.removeList'),
      strings('lists.messageRemoveList'),
      () => void dispatch(apiDelWishList(wishlistId)),
    );

export const apiPostWishListItemsRemove = (itemId: ItemId) =>
  changeList({
    change: postWishListItemsRemove([itemId]),
    busy: setLoadingState,
    types: [ListsTypes.POST_LIST_ITEMS_REMOVE_SUCCESS, ListsTypes.POST_LIST_ITEMS_REMOVE_FAILED],
    wasApplied: (lists) => !lists.some(({ items = [] }) => items.some(({ item_id }) => isSameId(item_id, itemId))),
    remove: (lists) => withoutItem(lists, itemId),
    onDone: (data) => AlertManager.singleAlert(successMessageOf(data) || strings('lists.deletedFromList')),
  });

// Adding items to the cart

const cartRequestByListType = {
  [ListType.LISTS_USER]: {
    data: 'dataList',
    fetch: apiGetWishLists,
    request: postWishListItemsCart,
    types: [ListsTypes.POST_LIST_ITEMS_CART_SUCCESS, ListsTypes.POST_LIST_ITEMS_CART_FAILED],
  },
  [ListType.LISTS_VM]: {
    data: 'dataListVM',
    fetch: apiGetWishListsVM,
    request: postWishListVMItemsCart,
    types: [ListsTypes.POST_LIST_VM_ITEMS_CART_SUCCESS, ListsTypes.POST_LIST_VM_ITEMS_CART_FAILED],
  },
} as const;

/** Refetches the lists. Returns a message if the list or some of the items don't exist any more. */
const explainChangedList =
  (
    listType: keyof typeof cartRequestByListType,
    listId: ListId,
    itemIds: readonly ItemId[],
  ): AppThunk<Promise<string | undefined>> =>
  async (dispatch, getState) => {
    const { fetch, data } = cartRequestByListType[listType];
    await dispatch(fetch());
    const list = getWishListFromWishListId(getState().ListsReducer[data], listId);
    if (!list) return strings('lists.deletedElsewhere');
    const isListed = (id: ItemId) => list.items?.some(({ item_id }) => isSameId(item_id, id));
    return itemIds.every(isListed) ? undefined : strings('lists.changedElsewhere');
  };

/** Adds items of a list to the cart, with their quantities in the list. */
export const addProductsToCart =
  (
    listType: keyof typeof cartRequestByListType,
    listSelected: ListId,
    itemIds: readonly ItemId[],
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!isLoggedIn(getState())) return RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });
    const { request, types, data } = cartRequestByListType[listType];
    await dispatch(
      buyAgain(request({ listSelected }, itemIds), {
        getLinesToAdd: ({ ListsReducer }) =>
          getWishListFromWishListId(ListsReducer[data], listSelected)?.items?.filter(({ item_id }) =>
            itemIds.some((id) => isSameId(id, item_id)),
          ),
        busy: setLoadingState,
        types,
        explainRefusal: () => explainChangedList(listType, listSelected, itemIds),
        successMessage: strings('lists.addedToCart'),
      }),
    );
  };

// Sharing

/** Refetches the customer's lists, and returns one of them, if it still exists. */
export const refetchList =
  (listId: ListId): AppThunk<Promise<WishList | undefined>> =>
  async (dispatch, getState) => {
    await dispatch(apiGetWishLists());
    return getWishListFromWishListId(getState().ListsReducer.dataList, listId);
  };

/** Sends the selected list to an e-mail address. */
export const apiPostWishListShare =
  (onDone: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { listSelected, emailToShare } = getState().ListsReducer;
    const errors = formWishListShare(emailToShare);
    dispatch(postListShareFailed(errors ?? undefined));
    if (errors) return;
    const result = await dispatch(
      mutate(postWishListShare({ listSelected, emailToShare }), {
        unverifiable: true,
        busy: setLoadingState,
        showsError: false,
      }),
    );
    const isRemoved = isRefusal(result) && !(await dispatch(refetchList(listSelected)));
    if (isRemoved) AlertManager.singleAlertOneButton('', strings('lists.deletedElsewhere'), onDone);
    else showError(result);
    if (result.is !== 'done') return;
    const form = getState().ListsReducer;
    // Don't clear the form if it contains another list or address by now.
    if (isSameId(form.listSelected, listSelected) && form.emailToShare === emailToShare)
      dispatch(postListShareSuccess());
    AlertManager.singleAlertOneButton('', successMessageOf(result.data) || strings('lists.sharedList'), onDone);
  };
