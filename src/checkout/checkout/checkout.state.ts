import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { Cart } from '@/catalog/cart/cart.state';
import type { NumberLike, Product } from '@/catalog/product/product.state';
import type { WalletCheckoutInfo } from '@/loyalty/wallet/wallet.state';
import type { FormError } from '@/ui/forms/formError';
import type { Reward } from '../rewards/rewards.rules';
import type { PickupPoint, TimeSlot } from '../scheduleReservation/scheduleReservation.state';
import { type Shipping, Step, getMethodToSelect, createMethodSelection } from './checkout.rules';
import type { CheckoutPage, SentOrder } from './order.rules';

/** The backend's offer for one delivery method. */
export type ShippingMethodQuote = {
  active?: boolean;
  /** Formatted for display, such as "5,95 €". So is `cost`. */
  price?: string;
  cost?: string;
  carrier_title?: string;
  vemitos_free?: boolean;
  timeslots?: TimeSlot[];
};

/** The backend's offers for all delivery methods, and the current cart. */
export type ShippingQuote = {
  code?: string;
  message?: string;
  cart_info?: Cart;
  delivery?: ShippingMethodQuote;
  pickup?: ShippingMethodQuote;
  pickup_point?: ShippingMethodQuote;
  taquillas?: ShippingMethodQuote;
};

export type Locker = { id: Id; name: string; address?: string; store_code?: string };

export type ErrorResponse = { code?: string; message?: string; status?: number };

export type OrderResponse = {
  order_id?: Id;
  /** The order number that customers see. */
  order_increment_id?: Id;
  /** True if the customer pays on the bank's page. */
  payment_redirect?: boolean;
  payment_redirect_url?: string;
};

export const CheckoutTypes = actionTypes(
  'CLEAR_DATA_CARDS_CHECKOUT',
  'CLEAR_DATA_CHECKOUT',
  'GET_CART_SHIPPING_SUCCESS',
  'GET_TOTAL_VEMITOS_IN_CHECKOUT_FAILED',
  'GET_TOTAL_VEMITOS_IN_CHECKOUT_SUCCESS',
  'GET_REWARDS_FAILED',
  'GET_REWARDS_SUCCESS',
  'POST_CART_COUPON_FAILED',
  'POST_CART_COUPON_SUCCESS',
  'POST_CART_COUPON_CREDIORA_FAILED',
  'POST_CART_COUPON_CREDIORA_SUCCESS',
  'POST_CART_GIFT_SUCCESS',
  'POST_CART_GIFT_FAILED',
  'SET_CHECKOUT_STATE',
  'SET_CHECKOUT_STEP',
  'DEL_GIFT_CARD_START',
  'DEL_GIFT_CARD_FAILED',
  'DEL_GIFT_CARD_SUCCESS',
);

/**
 * State of the checkout and its orders. In many fields, an empty string means that nothing is selected, typed or
 * loaded.
 */
export type CheckoutState = {
  /** Increases with each new checkout. `watchCheckoutVisit` uses it to detect stale responses. */
  visit: number;
  /**
   * True if the payment step was sent with a card that the app has validated. Orders that are paid in the app need
   * this.
   */
  isCardSent: boolean;
  page: CheckoutPage;
  /** Use `getOwnOrders` to select those of the current customer. */
  sentOrders: readonly SentOrder[];
  /** True once the app has shown the unseen results since its start or the customer's login. */
  areOrdersResumed: boolean;
  /** Numbers of the orders that the customer had when the app last fetched them. */
  existingOrders?: readonly Id[];
  /**
   * Cart whose total the customer has agreed to pay: see `agreeToCart`. A refetch only changes `CartReducer.cart`, so
   * that products of another device can't get into the order unnoticed. `cardPayments` contains the wallet cards' payments
   * that belong to it, once they are fetched.
   */
  agreedCart: (Cart & { cardPayments?: WalletCheckoutInfo }) | null;
  /** "0" means a new address. */
  addressSelected: Id;
  address: string;
  /** True if the customer wants to save the new card for later purchases. */
  cardDefault: boolean;
  cardHolder: string;
  cardNumber: string;
  /** "0" means a new card. */
  cardSelected: Id;
  /** "MM/YY" */
  cardExpireDate: string;
  cardCVV: string;
  checkoutStep: Step;
  city: string;
  code?: string;
  comments: string;
  /** Discount code: as typed, or as applied to the cart. */
  coupon: string;
  /** Discount code for holders of the partner's finance card, as typed or as applied to the cart. */
  couponVM: string;
  dataDoNotForget: Product[] | '';
  dataTaquilla: Locker[] | '';
  delivery?: ShippingMethodQuote | '';
  message?: string;
  name: string;
  /** Name of the person who collects the order. */
  namePickupOrder: string;
  /** Selected island. Once a shop is selected, the shop's own island counts instead. */
  idIslandSelect: Id;
  /** The account's password, as typed into `PasswordLightBox`, for example to pay with a saved card. */
  password: string;
  /**
   * True if the payment step has failed with the remembered password, which may be outdated. The next attempts ask for
   * the password.
   */
  isPasswordDoubted: boolean;
  /** URL of the bank's page on which the customer pays for the order. */
  paymentRedirectUrl: string;
  phone: string;
  pickup?: ShippingMethodQuote | '';
  pickupPoints?: ShippingMethodQuote | '';
  taquillas?: ShippingMethodQuote | '';
  pickupPointsData: string;
  pickupPointsShops: PickupPoint[] | '';
  /** Id of the selected pickup point. 0 means none, also in `dataTaquillaSelect` and `shop`. */
  pickupPointsSelect: Id;
  dataTaquillaSelect: Id;
  postalCode: string;
  province: Id;
  door: string;
  floor: string;
  number: string;
  rewards: Reward[];
  rewardsCurrentSelection: Reward[];
  /** True if the customer wants to save the new address. False again once it is saved. */
  safeAddress: boolean;
  /** True while the payment gateway's page for saving a card is open. */
  safeCard: boolean;
  surname: string;
  shop: Id;
  shippingMethod: Shipping | '';
  /** True if a shipping step got no response: the backend may still receive it, after the next one. */
  isShippingUnsure: boolean;
  /** Delivery method that the customer has tapped. The next checkout selects it again. */
  tappedMethod: Shipping | '';
  /** The customer's usual shop when the checkout opened, 0 for none. If it changes, it replaces the selected `shop`. */
  usualShop: Id;
  /** The cart's subtotal when the delivery methods were fetched: their prices depend on it. */
  quotedSubtotal: string;
  /** A time slot of the selected day. The calendar shows the day as selected only while this slot is offered. */
  scheduleDays?: TimeSlot | '';
  scheduleHours?: TimeSlot | '';
  /** The customer's points, including those that this cart earns. */
  totalVemitosInCheckout: number;
  /** Points that are left after the selected rewards. */
  totalVemitosUpdated: number;
  error: FormError[] | null;
  errorOnRewards: ErrorResponse | null;
  errorOnTotalVemitosInCheckout: ErrorResponse | null;
  checkboxAddress: boolean;
  checkBoxHomeDelivery: boolean;
  checkBoxTaquillas: boolean;
  checkBoxStorePickup: boolean;
  checkBoxStorePickupPoints: boolean;
  isLoading: boolean;
  isLoadingCoupon: boolean;
  isLoadingCouponVM: boolean;
  isLoadingDoNotForget: boolean;
  isLoadingGiftCard: boolean;
  isLoadingPoints: boolean;
  isLoadingRewards: boolean;
  isLoadingTotalVemitosInCheckout: boolean;
  isLoadingTaquillas?: boolean;
  isLoadingPickupPoints?: boolean;
};

const emptyCard = {
  cardCVV: '',
  cardDefault: false,
  cardExpireDate: '',
  cardHolder: '',
  cardNumber: '',
  cardSelected: '',
  safeAddress: false,
  safeCard: false,
};

const initial: CheckoutState = {
  ...emptyCard,
  visit: 0,
  isCardSent: false,
  page: { is: 'steps' },
  sentOrders: [],
  areOrdersResumed: false,
  existingOrders: undefined,
  agreedCart: null,
  addressSelected: '',
  address: '',
  checkoutStep: Step.ONE,
  city: '',
  code: '',
  comments: '',
  coupon: '',
  couponVM: '',
  dataDoNotForget: '',
  dataTaquilla: '',
  delivery: '',
  message: '',
  name: '',
  namePickupOrder: '',
  idIslandSelect: '',
  password: '',
  isPasswordDoubted: false,
  paymentRedirectUrl: '',
  phone: '',
  pickup: '',
  pickupPoints: '',
  taquillas: '',
  pickupPointsData: '',
  pickupPointsShops: '',
  pickupPointsSelect: 0,
  dataTaquillaSelect: 0,
  postalCode: '',
  province: '',
  door: '',
  floor: '',
  number: '',
  rewards: [],
  rewardsCurrentSelection: [],
  surname: '',
  shop: 0,
  shippingMethod: '',
  isShippingUnsure: false,
  tappedMethod: '',
  usualShop: 0,
  quotedSubtotal: '',
  scheduleDays: '',
  scheduleHours: '',
  totalVemitosInCheckout: 0,
  totalVemitosUpdated: 0,
  error: null,
  errorOnRewards: null,
  errorOnTotalVemitosInCheckout: null,
  checkboxAddress: false,
  checkBoxHomeDelivery: false,
  checkBoxTaquillas: false,
  checkBoxStorePickup: false,
  checkBoxStorePickupPoints: false,
  isLoading: false,
  isLoadingCoupon: false,
  isLoadingCouponVM: false,
  isLoadingDoNotForget: false,
  isLoadingGiftCard: false,
  isLoadingPoints: false,
  isLoadingRewards: false,
  isLoadingTotalVemitosInCheckout: false,
};

/**
 * What customers type and select in the shipping step, except for a saved address and the time slot. They may return to
 * the cart and continue later.
 */
const shippingChoices = [
  'address',
  'city',
  'comments',
  'dataTaquillaSelect',
  'door',
  'floor',
  'idIslandSelect',
  'name',
  'namePickupOrder',
  'number',
  'phone',
  'pickupPointsSelect',
  'postalCode',
  'province',
  'shop',
  'surname',
  'tappedMethod',
  'usualShop',
] as const satisfies (keyof CheckoutState)[];

const getShippingChoices = (state: CheckoutState): Partial<CheckoutState> => ({
  ...Object.fromEntries(shippingChoices.map((field) => [field, state[field]])),
  addressSelected: state.addressSelected === '0' ? '0' : '',
});

/** Resets the state for a new checkout. Keeps the sent orders, and the shipping choices until an order was made. */
export const clearDataCheckout = createAction(CheckoutTypes.CLEAR_DATA_CHECKOUT);
/** Clears the selected card and the typed card data. Also resets `safeAddress`. */
export const clearDataCardsCheckout = createAction(CheckoutTypes.CLEAR_DATA_CARDS_CHECKOUT);
export const setCheckoutState = createAction<Field<CheckoutState>>(CheckoutTypes.SET_CHECKOUT_STATE);
/**
 * Remembers the cart that the next order may contain, and what the wallet cards pay for it. Call it after the customer's
 * own changes, and when a message says that the price has changed. Other refetches must not change it.
 */
export const agreeToCart = (cart: Cart, cardPayments?: WalletCheckoutInfo) =>
  setCheckoutState({ prop: 'agreedCart', value: { ...cart, cardPayments } });
export const setCheckoutStep = createAction<Step>(CheckoutTypes.SET_CHECKOUT_STEP);
export const getCartShippingSuccess = createAction<ShippingQuote>(CheckoutTypes.GET_CART_SHIPPING_SUCCESS);
export const getTotalVemitosSuccess = createAction<{ vemitos?: NumberLike }>(
  CheckoutTypes.GET_TOTAL_VEMITOS_IN_CHECKOUT_SUCCESS,
);
export const getTotalVemitosFailed = createAction<ErrorResponse>(CheckoutTypes.GET_TOTAL_VEMITOS_IN_CHECKOUT_FAILED);
export const getRewardsSuccess = createAction<{ items?: Reward[] }>(CheckoutTypes.GET_REWARDS_SUCCESS);
export const getRewardsFailed = createAction<ErrorResponse>(CheckoutTypes.GET_REWARDS_FAILED);
export const postCartCouponSuccess = createAction<string>(CheckoutTypes.POST_CART_COUPON_SUCCESS);
export const postCartCouponCredioraSuccess = createAction<string>(CheckoutTypes.POST_CART_COUPON_CREDIORA_SUCCESS);
export const delGiftCardStart = createAction(CheckoutTypes.DEL_GIFT_CARD_START);
export const delGiftCardFailed = createAction(CheckoutTypes.DEL_GIFT_CARD_FAILED);
export const delGiftCardSuccess = createAction(CheckoutTypes.DEL_GIFT_CARD_SUCCESS);

const setGiftCardLoading = (value: boolean) => (state: CheckoutState) => {
  state.isLoadingGiftCard = value;
};

export const CheckoutReducer = slice({
  key: 'CheckoutReducer',
  owner: 'customer',
  saved: ['sentOrders'],
  keptAtLogout: ['sentOrders'],
  keptAfterCrash: ['sentOrders'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(clearDataCardsCheckout, (state) => ({ ...state, ...emptyCard }))
      // Keep the rewards and the lockers: other screens may already have loaded them.
      .addCase(clearDataCheckout, (state) => ({
        ...initial,
        ...(state.page.is !== 'result' && getShippingChoices(state)),
        dataTaquilla: state.dataTaquilla,
        isLoadingRewards: state.isLoadingRewards,
        isLoadingTotalVemitosInCheckout: state.isLoadingTotalVemitosInCheckout,
        sentOrders: state.sentOrders,
        areOrdersResumed: state.areOrdersResumed,
        rewards: state.rewards,
        totalVemitosUpdated: state.totalVemitosUpdated,
        visit: state.visit + 1,
      }))
      .addCase(getCartShippingSuccess, (state, { payload }) => ({
        ...state,
        code: payload.code,
        message: payload.message,
        delivery: payload.delivery,
        pickup: payload.pickup,
        pickupPoints: payload.pickup_point,
        taquillas: payload.taquillas,
        ...createMethodSelection(getMethodToSelect(state, payload)),
      }))
      .addCase(getTotalVemitosSuccess, (state, { payload }) => {
        state.totalVemitosInCheckout = Number(payload.vemitos ?? 0);
      })
      .addCase(getTotalVemitosFailed, (state, { payload }) => {
        state.errorOnTotalVemitosInCheckout = payload;
      })
      .addCase(getRewardsSuccess, (state, { payload }) => {
        state.rewards = payload.items ?? [];
      })
      .addCase(getRewardsFailed, (state, { payload }) => {
        state.errorOnRewards = payload;
      })
      .addCase(postCartCouponSuccess, (state, { payload }) => {
        state.coupon = payload;
      })
      .addCase(postCartCouponCredioraSuccess, (state, { payload }) => {
        state.couponVM = payload;
      })
      .addCase(setCheckoutState, setField)
      .addCase(setCheckoutStep, (state, { payload }) => {
        state.checkoutStep = payload;
        state.safeCard = false;
        // The store may have changed. The question about the last order can still be open then.
        if (payload === Step.ONE) state.agreedCart = null;
      })
      .addCase(delGiftCardStart, setGiftCardLoading(true))
      .addCase(delGiftCardFailed, setGiftCardLoading(false))
      .addCase(delGiftCardSuccess, setGiftCardLoading(false)),
  ),
});
