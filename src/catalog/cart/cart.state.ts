import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { Reward } from '@/checkout/rewards/rewards.rules';
import type { ChosenOption, ItemType, MeasureUnit, NumberText } from '../product/product.state';

export type CartItem = {
  item_id: Id;
  /** The chosen child of a product that is sold by weight and by units. */
  product_id: Id;
  sku?: string;
  name: string;
  /** Whole units ("3"), or kilograms with three decimals ("1.250"). */
  qty: string;
  min_order_qty?: NumberText;
  measure_unit?: MeasureUnit;
  show_unit?: string;
  price?: string;
  special_price?: string;
  row_total?: string;
  image?: string;
  promotion?: string;
  has_options?: boolean;
  item_type?: ItemType;
  has_vemitos?: boolean;
  vemitos_qty?: NumberText;
  custom_options?: ChosenOption[];
  /** The customer has set another quantity than the one that the amounts are for. Never sent by the backend. */
  loading?: boolean;
};

export type CartExtraInfo = { code: string; info: { key: string; value: string }[] };

/** The customer's cart on the server. Amounts are texts to be shown as they are. */
export type Cart = {
  items?: CartItem[];
  grand_total?: string;
  subtotal?: string;
  subtotal_with_discount?: string;
  shipping_amount?: string;
  total_items_qty?: number;
  total_vemitos_qty?: NumberText;
  vemitos_rewards_quote?: Reward[];
  coupon_code?: string;
  kupla_coupon_codes?: string[];
  kupla_discount_split?: { label: string; amount?: string }[];
  crediora_coupon_code?: string;
  crediora_coupon_discount_amount?: string;
  use_crediora_coupon?: boolean;
  gift_card_discount_amount?: string;
  gift_card_discount_description?: string;
  discount_amount?: string;
  discount_description?: string;
  total_discount_amount?: string;
  bp_card?: string;
  bp_balance_info?: string[];
  bp_discount_amount?: string;
  use_bp_card?: boolean;
  burn_bp_card?: boolean;
  can_burn_bp_card?: boolean;
  zone_description?: string;
  extra_info?: CartExtraInfo[];
  code?: string;
  message?: string;
};

export const CartTypes = actionTypes(
  'CLEAR_DATA_CART',
  'GET_CART_FAILED',
  'GET_CART_SUCCESS',
  'POST_CART_PRODUCTS_FAILED',
  'POST_CART_PRODUCTS_SUCCESS',
  'POST_CART_PRODUCTS_REMOVE_FAILED',
  'POST_CART_PRODUCTS_REMOVE_SUCCESS',
  'PUT_CART_PRODUCTS_FAILED',
  'PUT_CART_PRODUCTS_SUCCESS',
  'SET_LOADING_CART',
  'SET_QUANTITY_STATE',
  'SET_LOADING_CONDITIONS',
  'SET_CART_STATE',
  'CHANGE_CART_FAILED',
);

/** How much of a line the customer wants. Each time that they set it makes a record of its own. */
type SetQuantity = { qty: string };

export type CartState = {
  /** As the backend has last answered. */
  cart: Cart | null;
  /** What the customer has set since, by the line's id, until the backend has answered to it. */
  quantities: Record<string, SetQuantity>;
  isLoading: boolean;
  loadApiCart: boolean;
  isLoadingCondtions: boolean;
  /** Why the cart can't be had as it is, in the backend's words. */
  refusal: string;
  /** How many changes were not done. */
  failures: number;
};

const initial: CartState = {
  cart: null,
  quantities: {},
  isLoading: false,
  loadApiCart: true,
  isLoadingCondtions: false,
  refusal: '',
  failures: 0,
};

/** Stores a cart that any request has answered with. */
export const setCartInfo = createAction<Cart>(CartTypes.GET_CART_SUCCESS);
export const clearDataCart = createAction(CartTypes.CLEAR_DATA_CART);
export const setCartItemState = createAction<Field<CartState>>(CartTypes.SET_CART_STATE);
export const setLoadingState = createAction<boolean>(CartTypes.SET_LOADING_CART);
export const setLoadingConditions = createAction<boolean>(CartTypes.SET_LOADING_CONDITIONS);
/** A change was not done. What the backend says to it is kept for the lines that it speaks of. */
export const changeFailed = createAction<string>(CartTypes.CHANGE_CART_FAILED);
/** Sets the quantity of a line; without one, the backend's counts again. */
export const setQuantityState = createAction(CartTypes.SET_QUANTITY_STATE, (itemId: Id, qty?: string) => ({
  payload: { itemId, set: qty === undefined ? undefined : { qty } },
}));

export const CartReducer = slice({
  key: 'CartReducer',
  owner: 'customer',
  unsaved: ['quantities', 'isLoading', 'isLoadingCondtions', 'refusal', 'failures'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setCartInfo, (state, { payload }) => {
        if (!payload.items) return;
        state.refusal = '';
        state.cart = payload;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setLoadingConditions, (state, { payload }) => {
        state.isLoadingCondtions = payload;
      })
      .addCase(changeFailed, (state, { payload }) => {
        state.failures += 1;
        state.refusal = payload;
      })
      .addCase(setQuantityState, (state, { payload: { itemId, set } }) => {
        if (set) state.quantities[itemId] = set;
        else delete state.quantities[itemId];
      })
      .addCase(setCartItemState, setField)
      .addCase(clearDataCart, () => initial),
  ),
});
