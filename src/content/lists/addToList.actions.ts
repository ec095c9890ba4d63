import { type Send, attempt } from '@/api/attempt';
import { callApi, showFailure, showLost } from '@/api/callApi';
import type { CartLine } from '@/api/catalog.endpoints';
import { postWishListCreate, postWishListItems, postWishListVMRetrieve } from '@/api/content.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { hideLoader, showLoader } from '@/app/loader/loader.state';
import type { AppThunk, RootState } from '@/app/store';
import { getLines } from '@/catalog/cart/cart.lines';
import { ItemType } from '@/catalog/product/product.state';
import { type ProductOfRecipe, getCustomOptionsFromRecipes, getJsonProducts } from '@/catalog/product/requestLines';
import { formWishListCreate } from '@/ui/forms/rules/content.rules';
import { strings } from '@/ui/texts';
import type { ListSelectParams } from '../scenes';
import { apiGetWishLists, wordsIn } from './lists.actions';
import { NEW_LIST_ID, getWishListFromWishListId } from './lists.rules';
import { ListsTypes, type WishList, postListCreateFailed, postListCreateSuccess, setLoadingState } from './lists.state';

type ListId = WishList['wishlist_id'];
type ItemTypeOfLists = ListSelectParams['itemType'];

// What goes into the list

/** Everything that waits for a list, as it is now; it is sent once the list is there. */
type Waiting = {
  sendTo: (wishlistId: ListId) => Send;
  types: readonly [success: string, failed: string];
};

const lineOf = ({ product_id, qty, custom_options }: ProductOfRecipe): CartLine => ({
  item_id: '',
  product_id,
  qty,
  options: getCustomOptionsFromRecipes(custom_options),
});

/** Of a product that can't be bought yet, the customer is told what is left to choose. */
function linesOf(state: RootState, itemType: ItemTypeOfLists): CartLine[] {
  if (itemType === ItemType.CART) return getLines(state.CartReducer).map(lineOf);
  if (itemType === ItemType.RECIPES) return (state.RecipesReducer.dataRecipesDetails.recipe_products ?? []).map(lineOf);
  return getJsonProducts(state.ProductReducer) ?? [];
}

function waitingIn(state: RootState, itemType: ItemTypeOfLists): Waiting | undefined {
  if (itemType === ItemType.LISTS_VM) {
    const { dataListVM, listSelected } = state.ListsReducer;
    const items = getWishListFromWishListId(dataListVM, listSelected)?.items ?? [];
    const ids = items.map(({ item_id }) => item_id);
    return {
      sendTo: (id) => (onError, onSuccess) => postWishListVMRetrieve({ listSelected }, ids, id, onError, onSuccess),
      types: [ListsTypes.POST_LIST_VM_RETRIEVE_SUCCESS, ListsTypes.POST_LIST_VM_RETRIEVE_FAILED],
    };
  }
  const lines = linesOf(state, itemType);
  if (lines.length === 0) return undefined;
  return {
    sendTo: (parent_id) => (onError, onSuccess) =>
      postWishListItems(
        lines.map((line) => ({ ...line, parent_id })),
        onError,
        onSuccess,
      ),
    types: [ListsTypes.POST_LIST_ITEMS_SUCCESS, ListsTypes.POST_LIST_ITEMS_FAILED],
  };
}

// The list

/** Finds the list that was made although its answer got lost. */
const findNew =
  (name: string, before: readonly WishList[]): AppThunk<Promise<ListId | undefined>> =>
  async (dispatch, getState) => {
    await dispatch(apiGetWishLists());
    const added = getState().ListsReducer.dataList.filter(
      ({ wishlist_id }) => !getWishListFromWishListId(before, wishlist_id),
    );
    return added.find((list) => list.name === name.trim())?.wishlist_id;
  };

/** Makes a list, and resolves to its id. */
const apiPostWishListCreate =
  (listName: string): AppThunk<Promise<ListId | undefined>> =>
  async (dispatch, getState) => {
    const before = getState().ListsReducer.dataList;
    const { answer, explain } = await dispatch(
      attempt((onError, onSuccess) => postWishListCreate({ listName }, onError, onSuccess)),
    );
    // The phone may have sent it twice by itself: the second one is refused, since there is such a list now.
    const made = explain ? await dispatch(findNew(listName, before)) : answer?.message;
    if (made) dispatch(postListCreateSuccess());
    else explain?.();
    return made;
  };

// Both

type AddToList = {
  /** A list's id, `NEW_LIST_ID`, or nothing yet. */
  choice: string;
  itemType: ItemTypeOfLists;
  /** The new list is there, but nothing is in it. The next time, it isn't made again. */
  onCreated: (wishlistId: ListId) => void;
  /** The customer has read that all is in the list. */
  onDone: () => void;
};

const fill =
  (wishlistId: ListId, { sendTo, types: [success, failed] }: Waiting, onDone: () => void): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(sendTo(wishlistId), {
        onSuccess: (answer) => {
          dispatch({ type: success });
          AlertManager.singleAlertOneButton('', wordsIn(answer) || strings('lists.addedToWishList'), onDone);
        },
        onError: showFailure,
        onLost: showLost,
        onFailed: () => void dispatch({ type: failed }),
      }),
    );

/** Puts what waits into the chosen list, which may have to be made first. */
export const addToList =
  ({ choice, itemType, onCreated, onDone }: AddToList): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { dataList, listName } = getState().ListsReducer;
    const isNew = choice === NEW_LIST_ID || dataList.length === 0;
    if (!isNew && !choice) return AlertManager.singleAlert(strings('lists.selectList'));
    const errors = isNew ? formWishListCreate(listName) : null;
    dispatch(postListCreateFailed(errors ?? undefined));
    const waiting = errors ? undefined : waitingIn(getState(), itemType);
    if (!waiting) return;

    dispatch(showLoader());
    dispatch(setLoadingState(true));
    const wishlistId = isNew ? await dispatch(apiPostWishListCreate(listName)) : choice;
    if (wishlistId) {
      const [isFilled] = await Promise.all([
        dispatch(fill(wishlistId, waiting, onDone)),
        isNew && dispatch(apiGetWishLists()),
      ]);
      if (isNew && !isFilled) onCreated(wishlistId);
    }
    dispatch(setLoadingState(false));
    dispatch(hideLoader());
  };
