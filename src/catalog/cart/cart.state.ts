import { createAction, createReducer, nanoid } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { Reward } from '@/checkout/rewards/rewards.rules';
import type { ChosenOption, ItemType, MeasureUnit, NumberLike } from '../product/product.state';

export type CartItem = {
  item_id: Id;
  /** Id of the product. If it is sold both by weight and by units, id of its child product for the chosen unit. */
  product_id: Id;
  sku?: string;
  name: string;
  /** Units ("3"), or kilograms with three decimals ("1.250"). */
  qty: string;
  min_order_qty?: NumberLike;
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
  vemitos_qty?: NumberLike;
  custom_options?: ChosenOption[];
  /** True until the backend confirms a new quantity. Set by the app. */
  loading?: boolean;
};

export type CartExtraInfo = { code: string; info: { key: string; value: string }[] };

/** Customer's cart in the backend. Amounts are formatted strings. */
export type Cart = {
  items?: CartItem[];
  grand_total?: string;
  subtotal?: string;
  subtotal_with_discount?: string;
  shipping_amount?: string;
  total_items_qty?: number;
  total_vemitos_qty?: NumberLike;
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
  'SENT_QUANTITY_STATE',
  'SET_LOADING_CONDITIONS',
  'SET_CART_STATE',
  'CHANGE_CART_FAILED',
);

/** Change of a line's quantity that the backend hasn't confirmed yet. */
export type QuantityChange = {
  /** Changes with each tap, so that the app notices another change during a pause or a request. */
  id: string;
  /**
   * Difference to `sent`, or else to the quantity in `cart`. If another device changes that one meanwhile, both changes
   * count.
   */
  step: number;
  /** Typed quantity. It counts instead of `step`. */
  typed?: string;
  /** Quantity in a pending request. */
  sent?: string;
  /** Quantity in the cart when the customer changed it. */
  before: string;
};

export type CartState = {
  /** Last cart from the backend. */
  cart: Cart | null;
  /** Time of the response that contained `cart`, in milliseconds since 1970. */
  fetchedAt: number;
  /** By line id. `getCartLines` applies them to the cart. */
  quantities: Record<string, QuantityChange>;
  isLoading: boolean;
  loadApiCart: boolean;
  isLoadingCondtions: boolean;
  /** Backend's message if it refuses the cart or a change. */
  refusal: string;
  /** Backend's message about the last fetched cart. The app has shown it. */
  message: string;
  /** Number of failed changes. If it stays the same while changes are sent, all of them have succeeded. */
  failures: number;
};

const initial: CartState = {
  cart: null,
  fetchedAt: 0,
  quantities: {},
  isLoading: false,
  loadApiCart: true,
  isLoadingCondtions: false,
  refusal: '',
  message: '',
  failures: 0,
};

/** Stores the cart from any response. Ignores a cart without `items`. */
export const setCartInfo = createAction(CartTypes.GET_CART_SUCCESS, (cart: Cart) => ({
  payload: cart,
  meta: { time: Date.now() },
}));
export const clearDataCart = createAction(CartTypes.CLEAR_DATA_CART);
/** Sets a field of the state, not of a line. */
export const setCartItemState = createAction<Field<CartState>>(CartTypes.SET_CART_STATE);
export const setLoadingState = createAction<boolean>(CartTypes.SET_LOADING_CART);
export const setLoadingConditions = createAction<boolean>(CartTypes.SET_LOADING_CONDITIONS);
/** Counts a failed change. The backend's message is shown at the lines that it names. */
export const cartChangeFailed = createAction<string>(CartTypes.CHANGE_CART_FAILED);
/** Sets the quantity of a line. Without `qty`, the backend's quantity applies again. */
export const setQuantityState = createAction(
  CartTypes.SET_QUANTITY_STATE,
  (itemId: Id, qty?: string, isTyped = false) => ({ payload: { itemId, qty, isTyped, id: nanoid() } }),
);
/** Marks a line's quantity as sent. Without `qty`, the request has ended. */
export const setSentQuantity = createAction(CartTypes.SENT_QUANTITY_STATE, (itemId: Id, qty?: string) => ({
  payload: { itemId, qty },
}));

const getSavedQuantity = ({ cart }: CartState, itemId: Id): string =>
  cart?.items?.find(({ item_id }) => isSameId(item_id, itemId))?.qty ?? '';

export const CartReducer = slice({
  key: 'CartReducer',
  owner: 'customer',
  unsaved: ['fetchedAt', 'quantities', 'isLoading', 'isLoadingCondtions', 'refusal', 'message', 'failures'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setCartInfo, (state, { payload, meta }) => {
        if (!payload.items) return;
        state.refusal = '';
        state.cart = payload;
        state.fetchedAt = meta.time;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setLoadingConditions, (state, { payload }) => {
        state.isLoadingCondtions = payload;
      })
      .addCase(cartChangeFailed, (state, { payload }) => {
        state.failures += 1;
        state.refusal = payload;
      })
      .addCase(setQuantityState, (state, { payload: { itemId, qty, isTyped, id } }) => {
        if (qty === undefined) {
          delete state.quantities[itemId];
          return;
        }
        const { sent, typed, before } = state.quantities[itemId] ?? {};
        const saved = getSavedQuantity(state, itemId);
        state.quantities[itemId] = {
          id,
          step: Number(qty) - Number(sent ?? saved),
          typed: isTyped || typed ? qty : undefined,
          sent,
          before: before ?? saved,
        };
      })
      .addCase(setSentQuantity, (state, { payload: { itemId, qty } }) => {
        const change = state.quantities[itemId];
        if (!change) return;
        if (qty === undefined) change.before = getSavedQuantity(state, itemId);
        else [change.step, change.typed] = [0, undefined];
        change.sent = qty;
      })
      .addCase(setCartItemState, setField)
      .addCase(clearDataCart, () => initial),
  ),
});
