import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { CartItem } from '@/catalog/cart/cart.state';
import type { NumberLike } from '@/catalog/product/product.state';
import type { FormError } from '@/ui/forms/formError';

/** A product in a list. Has most fields of a cart line. */
export type WishListItem = Omit<CartItem, 'sku' | 'loading'>;

/** A shopping list of the customer, or a ready-made one of the chain. */
export type WishList = {
  wishlist_id: Id;
  name?: string;
  /** Category of a ready-made list. */
  category?: string;
  items_count?: NumberLike;
  items?: WishListItem[];
  /** True if reminders are on. */
  subscribed?: boolean;
  /** Text that tells how often the reminders come. */
  subs_frequency?: string;
  /** Date of the next reminder. */
  subs_refresh?: string;
};

/**
 * Source of products that are added to a list, or owner of the list that is shown. When adding, `LISTS_USER` stands for
 * a single product.
 */
export const ListType = {
  LISTS_CART: 'lists_cart',
  LISTS_VM: 'lists_vm',
  LISTS_RECIPES: 'lists_recipes',
  LISTS_USER: 'lists_user',
} as const;
export type ListType = (typeof ListType)[keyof typeof ListType];

export type ListsState = {
  /** Lists of the customer. */
  dataList: WishList[];
  /** Ready-made lists of the chain. */
  dataListVM: WishList[];
  /** Id of the selected list. "-1" or empty if none is selected. */
  listSelected: Id;
  /** Name of a new list. */
  listName: string;
  emailToShare: string;
  /** Frequency of new reminders, or "0" if not chosen. */
  optionSubscribeSelect: Id;
  /** Weekday of new reminders, or "0" if not chosen. */
  optionDaySelected: string;
  error: FormError[] | null;
  isLoadingList: boolean;
  isLoadingListSubscribe: boolean;
};

export const ListsTypes = actionTypes(
  'CLEAR_DATA_LIST',
  'GET_LISTS_SUCCESS',
  'GET_LISTS_FAILED',
  'GET_LISTS_VM_SUCCESS',
  'GET_LISTS_VM_FAILED',
  'POST_LIST_CREATE_SUCCESS',
  'POST_LIST_CREATE_FAILED',
  'POST_LIST_SHARE_SUCCESS',
  'POST_LIST_SHARE_FAILED',
  'POST_LIST_SUBSCRIBE_SUCCESS',
  'POST_LIST_SUBSCRIBE_FAILED',
  'SET_LOADING_LIST',
  'SET_LOADING_LIST_SUBCRIBE',
  'SET_LIST_DATA_STATE',
  'SET_QUANTITY_STATE_LIST',
  'DEL_LIST_SUCCESS',
  'DEL_LIST_FAILED',
  'POST_LIST_ITEMS_SUCCESS',
  'POST_LIST_ITEMS_FAILED',
  'POST_LIST_ITEMS_REMOVE_SUCCESS',
  'POST_LIST_ITEMS_REMOVE_FAILED',
  'POST_LIST_ITEMS_CART_SUCCESS',
  'POST_LIST_ITEMS_CART_FAILED',
  'POST_LIST_VM_ITEMS_CART_SUCCESS',
  'POST_LIST_VM_ITEMS_CART_FAILED',
  'POST_LIST_VM_RETRIEVE_SUCCESS',
  'POST_LIST_VM_RETRIEVE_FAILED',
);

const initial: ListsState = {
  dataList: [],
  dataListVM: [],
  listSelected: '',
  listName: '',
  emailToShare: '',
  optionSubscribeSelect: '0',
  optionDaySelected: '0',
  error: null,
  isLoadingList: false,
  isLoadingListSubscribe: false,
};

type ListsResponse = { wishlists: WishList[] };

export const getListsSuccess = createAction<ListsResponse>(ListsTypes.GET_LISTS_SUCCESS);
export const getListsVMSuccess = createAction<ListsResponse>(ListsTypes.GET_LISTS_VM_SUCCESS);
export const postListCreateSuccess = createAction(ListsTypes.POST_LIST_CREATE_SUCCESS);
export const postListShareSuccess = createAction(ListsTypes.POST_LIST_SHARE_SUCCESS);
export const postListSubscribeSuccess = createAction(ListsTypes.POST_LIST_SUBSCRIBE_SUCCESS);
// These three actions store the errors of a form, or clear them if there are none.
export const postListCreateFailed = createAction<FormError[] | undefined>(ListsTypes.POST_LIST_CREATE_FAILED);
export const postListShareFailed = createAction<FormError[] | undefined>(ListsTypes.POST_LIST_SHARE_FAILED);
export const postListSubscribeFailed = createAction<FormError[] | undefined>(ListsTypes.POST_LIST_SUBSCRIBE_FAILED);
export const setLoadingState = createAction<boolean>(ListsTypes.SET_LOADING_LIST);
export const setLoadingSubscribeState = createAction<boolean>(ListsTypes.SET_LOADING_LIST_SUBCRIBE);
export const setListState = createAction<Field<ListsState>>(ListsTypes.SET_LIST_DATA_STATE);
/** Changes the quantity of a product in the customer's selected list. */
export const setQuantityState = createAction(
  ListsTypes.SET_QUANTITY_STATE_LIST,
  (productId: Id, quantity: NumberLike) => ({ payload: { productId, quantity } }),
);
export const clearDataList = createAction(ListsTypes.CLEAR_DATA_LIST);

const setError = (state: ListsState, { payload = null }: { payload?: FormError[] | null }) => {
  state.error = payload;
};

export const ListsReducer = slice({
  key: 'ListsReducer',
  owner: 'customer',
  unsaved: ['isLoadingList', 'isLoadingListSubscribe'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getListsSuccess, (state, { payload: { wishlists } }) => {
        state.dataList = wishlists;
      })
      .addCase(getListsVMSuccess, (state, { payload: { wishlists } }) => {
        state.dataListVM = wishlists;
      })
      .addCase(postListCreateSuccess, (state) => {
        state.listName = '';
      })
      .addCase(postListShareSuccess, (state) => {
        state.emailToShare = '';
      })
      .addCase(postListSubscribeSuccess, (state) => {
        state.optionDaySelected = '0';
        state.optionSubscribeSelect = '0';
      })
      .addCase(postListCreateFailed, setError)
      .addCase(postListShareFailed, setError)
      .addCase(postListSubscribeFailed, setError)
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoadingList = payload;
      })
      .addCase(setLoadingSubscribeState, (state, { payload }) => {
        state.isLoadingListSubscribe = payload;
      })
      .addCase(setListState, setField)
      .addCase(setQuantityState, (state, { payload: { productId, quantity } }) => {
        const shown = state.dataList.find(({ wishlist_id }) => isSameId(wishlist_id, state.listSelected));
        for (const item of shown?.items ?? []) if (isSameId(item.product_id, productId)) item.qty = String(quantity);
      })
      .addCase(clearDataList, () => initial),
  ),
});
