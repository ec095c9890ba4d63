import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { CartExtraInfo, CartItem } from '@/catalog/cart/cart.state';
import type { NumberLike } from '@/catalog/product/product.state';
import type { WalletCheckoutInfo } from '@/loyalty/wallet/wallet.state';
import { sortNewestFirst } from './orders.rules';

export type PurchaseAddress = {
  firstname?: string;
  lastname?: string;
  street?: string;
  city?: string;
  postcode?: string;
  region_label?: string;
  telephone?: string;
  /** Day and time slot of the delivery. The tracking map shows them. */
  delivery_date?: string;
};

export type PurchaseItem = Pick<
  CartItem,
  'product_id' | 'name' | 'image' | 'price' | 'special_price' | 'qty' | 'row_total' | 'measure_unit' | 'custom_options'
>;

/** Fields that online orders and shop receipts share. Amounts are formatted strings, ready to display. */
export type PurchaseBase = {
  order_id?: Id;
  /** "DD/MM/YYYY HH:mm:ss" */
  created_at?: string;
  status_code?: string;
  status_label?: string;
  /** Code of the delivery step. The configuration lists all steps. */
  shipping_status?: string;
  grand_total?: string;
  subtotal?: string;
  discount_amount?: string;
  bp_discount_amount?: string;
  items?: PurchaseItem[];
  shipping_address?: PurchaseAddress;
  delivery_date?: string;
  can_show_map?: boolean;
  can_review_shipping?: boolean;
  shipping_review_done?: boolean;
};

export type Order = PurchaseBase & {
  /** Number that customers see. `order_id` is the backend's own id. */
  increment_id?: Id;
  /** If this field is present, even as null, it decides instead of `status_code` whether the app offers an invoice. */
  state_code?: string | null;
  shipping_amount?: string;
  kupla_discount_split?: { label: string; amount?: string }[];
  crediora_coupon_discount_amount?: string;
  vemitos_bags_reward?: { discount_amount?: NumberLike };
  extra_info?: CartExtraInfo[];
  shipping_description?: string;
  payment_description?: string;
  delivery_date_end?: string;
  delivery_completed_at?: string;
  comment?: string;
  billing_address?: PurchaseAddress;
};

export type CustomerOrders = { orders?: Order[] };

export type OrdersState = {
  /** Newest first. */
  orders: Order[];
  /**
   * The selected order, complete or with the fields of the list. Null if none is selected, or if only its number is
   * known.
   */
  order: Order | null;
  /** Id of the selected order. After the list is reloaded, the order with this id is selected again. */
  orderId: Id;
  /** Number of the selected order, used while `order` is null. */
  incrementId: Id;
  /** Payments with wallet cards. `orderInfoId` is the id of their order. */
  orderInfo: WalletCheckoutInfo | null;
  orderInfoId: Id;
  isLoading: boolean;
  isLoadingCancel: boolean;
  isLoadingOrder: boolean;
  isLoadingReOrder: boolean;
};

export const OrdersTypes = actionTypes(
  'CLEAR_DATA_ORDERS',
  'GET_CUSTOMER_ORDERS_SUCCESS',
  'GET_CUSTOMER_ORDERS_FAILED',
  'GET_CUSTOMER_ORDER_SUCCESS',
  'GET_ORDER_INFO_SUCCESS',
  'GET_ORDER_INFO_FAILED',
  'POST_CUSTOMER_CANCEL_SUCCESS',
  'POST_CUSTOMER_CANCEL_FAILED',
  'POST_CUSTOMER_REORDER_SUCCESS',
  'POST_CUSTOMER_REORDER_FAILED',
  'SET_LOADING_ORDERS',
  'SET_ORDERS_STATE',
);

const initial: OrdersState = {
  orders: [],
  order: null,
  orderId: '',
  incrementId: '',
  orderInfo: null,
  orderInfoId: '',
  isLoading: false,
  isLoadingCancel: false,
  isLoadingOrder: false,
  isLoadingReOrder: false,
};

export const getCustomerOrdersSuccess = createAction<CustomerOrders>(OrdersTypes.GET_CUSTOMER_ORDERS_SUCCESS);
export const getCustomerOrderSuccess = createAction<Order>(OrdersTypes.GET_CUSTOMER_ORDER_SUCCESS);
export const getOrderInfoSuccess = createAction(
  OrdersTypes.GET_ORDER_INFO_SUCCESS,
  (payload: WalletCheckoutInfo, orderId: Id) => ({ payload, meta: { orderId } }),
);
export const setLoadingState = createAction<boolean>(OrdersTypes.SET_LOADING_ORDERS);
export const setOrdersState = createAction<Field<OrdersState>>(OrdersTypes.SET_ORDERS_STATE);
export const clearDataOrders = createAction(OrdersTypes.CLEAR_DATA_ORDERS);

export const OrdersReducer = slice({
  key: 'OrdersReducer',
  owner: 'customer',
  unsaved: ['isLoading', 'isLoadingCancel', 'isLoadingOrder', 'isLoadingReOrder'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCustomerOrdersSuccess, (state, { payload: { orders = [] } }) => {
        const listed = state.orderId ? orders.find(({ order_id }) => isSameId(order_id, state.orderId)) : undefined;
        const known = isSameId(state.order?.order_id, state.orderId) ? state.order : undefined;
        state.orders = sortNewestFirst(orders);
        // Keep fields that the list doesn't contain.
        state.order = listed ? { ...known, ...listed } : null;
      })
      .addCase(getCustomerOrderSuccess, (state, { payload }) => {
        state.order = payload;
        state.orderId = payload.order_id ?? '';
      })
      .addCase(getOrderInfoSuccess, (state, { payload, meta }) => {
        state.orderInfo = payload;
        state.orderInfoId = meta.orderId;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setOrdersState, setField)
      .addCase(clearDataOrders, () => initial),
  ),
});
