import { isSameId } from '@/api/parser';
import type { Mutation } from '@/api/endpoint';
import { type StatusBody, successMessageOf } from '@/api/statusBody';
import { AlertManager } from '@/app/alerts/AlertManager';
import { hideLoader, showLoader } from '@/app/loader/loader.state';
import type { AppThunk, RootState } from '@/app/store';
import { getCartLines } from '@/catalog/cart/cart.lines';
import { isAddedTwice } from '@/catalog/cart/isAddedTwice';
import type { RequestLine } from '@/catalog/catalog.endpoints';
import { ItemType } from '@/catalog/product/product.state';
import { toRequestLine } from '@/catalog/product/requestLines';
import { formWishListCreate } from '@/ui/forms/rules/content.rules';
import { strings } from '@/ui/texts';
import { postWishListCreate, postWishListItems, postWishListVMRetrieve } from '../content.endpoints';
import type { ListSelectParams } from '../scenes';
import { apiGetWishLists, mutateLists } from './lists.actions';
import { type ListId, NEW_LIST_ID, getQuantityInList, getWishListFromWishListId } from './lists.rules';
import {
  ListsTypes,
  type WishList,
  postListCreateFailed,
  postListCreateSuccess,
  setListState,
  setLoadingState,
} from './lists.state';

// Products to add

/** Products and the request that adds them, prepared before a new list is created. */
type PreparedProducts = {
  products: readonly Pick<RequestLine, 'product_id' | 'qty'>[];
  createMutation: (wishlistId: ListId) => Mutation<StatusBody>;
  types: readonly [success: string, failed: string];
};

function prepareProducts(
  state: RootState,
  { itemType, lines: given = [] }: ListSelectParams,
): PreparedProducts | undefined {
  if (itemType === ItemType.LISTS_VM) {
    const { dataListVM, listSelected } = state.ListsReducer;
    const products = getWishListFromWishListId(dataListVM, listSelected)?.items ?? [];
    const ids = products.map(({ item_id }) => item_id);
    return {
      products,
      createMutation: (id) => postWishListVMRetrieve({ listSelected }, ids, id),
      types: [ListsTypes.POST_LIST_VM_RETRIEVE_SUCCESS, ListsTypes.POST_LIST_VM_RETRIEVE_FAILED],
    };
  }
  const lines = itemType === ItemType.CART ? getCartLines(state.CartReducer).map(toRequestLine) : given;
  if (lines.length === 0) return undefined;
  return {
    products: lines,
    createMutation: (parent_id) => postWishListItems(lines.map((line) => ({ ...line, parent_id }))),
    types: [ListsTypes.POST_LIST_ITEMS_SUCCESS, ListsTypes.POST_LIST_ITEMS_FAILED],
  };
}

// Creating a list

/** Creates a list. Returns its id, or `undefined` if that failed. */
const apiPostWishListCreate =
  (listName: string): AppThunk<Promise<ListId | undefined>> =>
  async (dispatch, getState) => {
    const before = getState().ListsReducer.dataList;
    const findNewListId = (lists: readonly WishList[]) =>
      lists.find(({ name, wishlist_id }) => name === listName.trim() && !getWishListFromWishListId(before, wishlist_id))
        ?.wishlist_id;
    const result = await dispatch(
      mutateLists(postWishListCreate({ listName }), { wasApplied: (lists) => findNewListId(lists) !== undefined }),
    );
    if (result.is !== 'done') return undefined;
    dispatch(postListCreateSuccess());
    if (!result.data) return findNewListId(getState().ListsReducer.dataList);
    // Add the list to the state, in case the lists can't be refetched.
    const newList: WishList = { wishlist_id: result.data.message, name: listName.trim() };
    dispatch(setListState({ prop: 'dataList', value: [...getState().ListsReducer.dataList, newList] }));
    return newList.wishlist_id;
  };

// Adding to a list

type AddToListOptions = ListSelectParams & {
  /** Id of the chosen list, `NEW_LIST_ID` for a new one, or '' if nothing is chosen. */
  choice: ListId;
  /**
   * Called if the new list exists, but the products couldn't be added: the next attempt must not create the list again.
   */
  onCreated: (wishlistId: ListId) => void;
  /** Called after the customer has closed the success message. */
  onDone: () => void;
};

const addPreparedProducts =
  (
    wishlistId: ListId,
    { products, createMutation, types: [success, failed] }: PreparedProducts,
    onDone: () => void,
  ): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const before = getWishListFromWishListId(getState().ListsReducer.dataList, wishlistId);
    const result = await dispatch(
      mutateLists(createMutation(wishlistId), {
        listId: wishlistId,
        wasApplied: (lists) => {
          const list = getWishListFromWishListId(lists, wishlistId);
          return (
            products.length > 0 &&
            products.every(({ product_id: id }) => getQuantityInList(list, id) > getQuantityInList(before, id))
          );
        },
      }),
    );
    if (result.is === 'stale') return false;
    const isDone = result.is === 'done';
    dispatch({ type: isDone ? success : failed });
    if (isDone) {
      // Without `result.data`, `mutateLists` has already refetched the lists to check the change.
      if (result.data) await dispatch(apiGetWishLists());
      const list = getWishListFromWishListId(getState().ListsReducer.dataList, wishlistId);
      const isTwice = isAddedTwice(products, before?.items, list?.items);
      const message = successMessageOf(result.data) || strings('lists.addedToWishList');
      AlertManager.singleAlertOneButton('', isTwice ? strings('cart.addedTwice') : message, onDone);
    }
    return isDone;
  };

/** Adds products to the chosen list. Creates it first if necessary. */
export const addToList =
  ({ choice, onCreated, onDone, ...source }: AddToListOptions): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { dataList, listName } = getState().ListsReducer;
    const isNew = isSameId(choice, NEW_LIST_ID) || dataList.length === 0;
    // The list may have been deleted on another phone.
    const isChosen = isNew || getWishListFromWishListId(dataList, choice) !== undefined;
    if (!isChosen) return AlertManager.singleAlert(strings('lists.selectList'));
    const errors = isNew ? formWishListCreate(listName) : null;
    dispatch(postListCreateFailed(errors ?? undefined));
    const prepared = errors ? undefined : prepareProducts(getState(), source);
    if (!prepared) return;

    dispatch(showLoader());
    dispatch(setLoadingState(true));
    const wishlistId = isNew ? await dispatch(apiPostWishListCreate(listName)) : choice;
    if (wishlistId) {
      const isAdded = await dispatch(addPreparedProducts(wishlistId, prepared, onDone));
      if (isNew && !isAdded) onCreated(wishlistId);
    }
    dispatch(setLoadingState(false));
    dispatch(hideLoader());
  };
