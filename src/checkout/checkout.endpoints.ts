import type { Address } from '@/account/addresses/addresses.state';
import type { Session } from '@/account/session/session.rules';
import type { UserExtraInfoState } from '@/account/session/extraInfo.state';
import type { UserState } from '@/account/session/user.state';
import { endpoint } from '@/api/endpoint';
import { type Id, flag, listOf, record, text } from '@/api/parser';
import { apiPathWithoutVersion, apiPath } from '@/api/path';
import type { StatusBody } from '@/api/statusBody';
import { parseCart } from '@/catalog/cart/cart.parser';
import type { Cart } from '@/catalog/cart/cart.state';
import { type Product, parseProduct } from '@/catalog/product/product.state';
import { type ShippingMethod, shippingMethods } from '@/checkout/checkout/checkout.rules';
import { parseLocker, parseOrderResponse, parseShippingQuote } from '@/checkout/checkout/checkout.parser';
import type { CheckoutState, Locker } from '@/checkout/checkout/checkout.state';
import { type SavedCard, parseCardSavePageUrls, parseSavedCards } from '@/checkout/paymentData/paymentData.state';
import { parseDeliveryZoneResponse } from '@/checkout/postalCode/postalCode.state';
import { type Reward, parseReward } from '@/checkout/rewards/rewards.rules';
import {
  type PickupPoint,
  type TimeSlot,
  type TimeSlotBooking,
  parseReservation,
  parsePickupPoint,
  parseTimeSlotBooking,
  parseTimeSlotOffer,
} from '@/checkout/scheduleReservation/scheduleReservation.state';
import { textLanguage } from '@/ui/texts';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { toBackendStreet } from '@/ui/forms/rules/toBackendStreet';

// Shipping

/** Fetches the shipping methods for the cart, with their prices and time slots. */
export const getCartShipping = endpoint(parseShippingQuote)('GET_CART_SHIPPING', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`cart/shipping`,
  token: UserReducer.accessToken,
}));

type NewAddress = Pick<
  CheckoutState,
  'address' | 'city' | 'door' | 'floor' | 'name' | 'number' | 'province' | 'safeAddress' | 'surname'
>;

/** The address may be missing if the customer collects the order. */
export type ShippingChoice = Partial<NewAddress> &
  Partial<Pick<CheckoutState, ShippingMethod['destinationField']>> &
  Pick<CheckoutState, 'comments' | 'namePickupOrder' | 'phone' | 'postalCode' | 'scheduleHours' | 'shippingMethod'>;

const destinationIdOf = (choice: ShippingChoice) => {
  const chosen = shippingMethods.find(({ method }) => method === choice.shippingMethod);
  return chosen ? choice[chosen.destinationField] : '';
};

/** First step of the checkout: saves the shipping method and the destination. */
export const postCartShipping = endpoint<Cart>(parseCart)(
  'POST_CART_SHIPPING',
  'POST',
  async ({ UserReducer }, choice: ShippingChoice) => {
    const slot = choice.scheduleHours || { id: '', date: '' };
    return {
      path: apiPath(UserReducer.storeCode)`cart/shipping`,
      token: UserReducer.accessToken,
      body: {
        shippingMethodRequest: {
          method: choice.shippingMethod,
          selected_id: destinationIdOf(choice),
          new_address: {
            address_id: '',
            firstname: choice.name,
            lastname: choice.surname,
            street: choice.address && toBackendStreet(choice.address),
            city: choice.city,
            postcode: choice.postalCode,
            region: choice.province,
            region_label: '',
            telephone: await toBackendPhone(choice.phone),
            door: choice.door,
            floor: choice.floor,
            number: choice.number,
            country_id: 'es',
            is_default_billing: false,
            is_default_shipping: false,
          } satisfies Record<keyof Address, unknown>,
          timeslot_booking: { timeslot_id: slot.id, book_date: slot.date },
          pickup_name: choice.namePickupOrder,
          comments: choice.comments,
          save_new_address: choice.safeAddress,
        },
      },
    };
  },
);

export const getPickupPoints = endpoint(
  record<{ pickup_points?: PickupPoint[] }>({}, { pickup_points: listOf(parsePickupPoint) }),
)('GET_PICKUP_POINTS', 'GET', ({ UserReducer }) => ({ path: apiPath(UserReducer.storeCode)`points` }));

export const getTaquillas = endpoint(record<{ taquillas?: Locker[] }>({}, { taquillas: listOf(parseLocker) }))(
  'GET_TAQUILLA',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`taquillas`,
    token: UserReducer.accessToken,
  }),
);

// Payment and order

type TypedCard = Pick<CheckoutState, 'cardCVV' | 'cardExpireDate' | 'cardHolder' | 'cardNumber'>;

const cardBlock = (cardId: Id, { cardCVV, cardExpireDate, cardHolder, cardNumber }: TypedCard) => ({
  card_id: cardId,
  token: '',
  last4: '',
  name: cardHolder,
  type: '',
  number: cardNumber.replaceAll(/\s/g, ''),
  exp_month: cardExpireDate.slice(0, 2),
  exp_year: cardExpireDate.slice(3),
  cvc: cardCVV,
});

type Payment = TypedCard & Pick<CheckoutState, 'cardDefault' | 'cardSelected'>;

const paymentBlock = (payment: Payment) => ({
  payment_card: cardBlock(payment.cardSelected === '0' ? '' : payment.cardSelected, payment),
  save_card: payment.cardDefault,
});

/**
 * Second step of the checkout: saves the payment. `authConfirmed` is true if the request contains the account's
 * password.
 */
export const postCartPayment = endpoint<Cart>(parseCart)(
  'POST_CART_PAYMENT',
  'POST',
  (
    { UserReducer },
    payment: Payment & Pick<CheckoutState, 'password'> & { rewardsCurrentSelection?: readonly Reward[] },
    authConfirmed?: boolean,
  ) => ({
    path: apiPath(UserReducer.storeCode)`cart/payment`,
    token: UserReducer.accessToken,
    body: {
      paymentMethodRequest: {
        ...paymentBlock(payment),
        auth: payment.password,
        auth_req: authConfirmed,
        reward_ids: (payment.rewardsCurrentSelection ?? []).map(({ id }) => id),
      },
    },
  }),
);

/** Third step of the checkout: places the order. */
export const postCartOrder = endpoint(parseOrderResponse)(
  'POST_CART_ORDER',
  'POST',
  ({ UserReducer }, payment: Payment) => ({
    path: apiPath(UserReducer.storeCode)`cart/order`,
    token: UserReducer.accessToken,
    body: { paymentMethodRequest: paymentBlock(payment) },
  }),
);

/** Fetches products that the customer may have forgotten. */
export const getDoNotForget = endpoint(record<{ products?: Product[] }>({}, { products: listOf(parseProduct) }))(
  'GET_DO_NOT_FORGET',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`cart/dontforget`,
    token: UserReducer.accessToken,
  }),
);

// Discounts

const couponBody = (couponCode: string, remove: boolean) => ({ couponRequest: { coupon_code: couponCode, remove } });

/** Applies a discount code to the cart, or removes it. */
export const postCartCoupon = endpoint<Cart>()(
  'POST_CART_COUPON',
  'POST',
  (_state, { accessToken, storeCode }: Session, couponCode: string, remove: boolean) => ({
    path: apiPath(storeCode)`cart/coupon`,
    token: accessToken,
    body: couponBody(couponCode, remove),
  }),
);

/** Like `postCartCoupon`, but for a code of the Crediora card. */
export const postCartCouponVM = endpoint<Cart>()(
  'POST_CART_COUPON_CREDIORA',
  'POST',
  (_state, { accessToken, storeCode }: Session, couponCode: string, remove: boolean) => ({
    path: apiPath(storeCode)`cart/credioracoupon`,
    token: accessToken,
    body: couponBody(couponCode, remove),
  }),
);

/** Pays an amount of the order with a gift card. */
export const postCardShipping = endpoint<StatusBody>()(
  'POST_CART_GIFT',
  'POST',
  ({ UserReducer }, amount: number, cardNumber: string) => ({
    path: apiPath(UserReducer.storeCode)`giftcard/use`,
    token: UserReducer.accessToken,
    body: { cardInfo: { balance: amount, card_number: cardNumber } },
  }),
);

/** Removes the gift card from the cart. */
export const delGiftCar = endpoint<StatusBody>()('DEL_GIFT_CARD', 'DELETE', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`giftcard/remove`,
  token: UserReducer.accessToken,
}));

/** Fetches the customer's Vemitos, including those that the cart earns. */
export const getTotalVemitosInCheckout = endpoint(record({ vemitos: text }))(
  'GET_TOTAL_VEMITOS_IN_CHECKOUT',
  'GET',
  ({ UserReducer }) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`vemitos/customer/totalvemitosplusquote`,
    token: UserReducer.accessToken,
  }),
);

/** Fetches the rewards that Vemitos can buy: those for the cart screen (`firstStep`), or those for the payment step. */
export const getVemitosReward = endpoint(record({ items: listOf(parseReward) }))(
  'GET_VEMITOS_REWARD',
  'GET',
  ({ UserReducer }, firstStep?: boolean) => ({
    path: firstStep
      ? apiPathWithoutVersion(UserReducer.storeCode)`vemitos/rewards?step=0`
      : apiPathWithoutVersion(UserReducer.storeCode)`vemitos/rewards`,
    token: UserReducer.accessToken,
  }),
);

// Reserved time slot

/** Fetches the time slots that can be reserved. */
export const getScheduleReservation = endpoint(parseTimeSlotOffer)(
  'GET_SCHEDULE_RESERVATION',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`timeslots`,
    token: UserReducer.accessToken,
  }),
);

/** Fetches the time slot that the customer has reserved. */
export const getScheduleMyReservation = endpoint(parseReservation)(
  'GET_SCHEDULE_MY_RESERVATION',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`timeslots/book`,
    token: UserReducer.accessToken,
  }),
);

export const postScheduleReservationStart = endpoint(parseTimeSlotBooking)(
  'POST_SCHEDULE_RESERVATION_START',
  'POST',
  ({ UserReducer }, { scheduleSelect }: { scheduleSelect: Pick<TimeSlot, 'date' | 'id'> }) => ({
    path: apiPath(UserReducer.storeCode)`timeslots/book`,
    token: UserReducer.accessToken,
    body: { timeslotBookRequest: { timeslot_id: scheduleSelect.id, book_date: scheduleSelect.date } },
  }),
);

type Hold = { scheduleReservation: Pick<TimeSlotBooking, 'id'> };

export const putRenewScheduleReservation = endpoint(parseTimeSlotBooking)(
  'PUT_RENEW_SCHEDULE_RESERVATION',
  'PUT',
  ({ UserReducer }, { scheduleReservation }: Hold) => ({
    path: apiPath(UserReducer.storeCode)`timeslots/renew?booking_id=${scheduleReservation.id}`,
    token: UserReducer.accessToken,
    body: {},
  }),
);

export const postScheduleReservationCancel = endpoint(record<StatusBody>({ message: text }))(
  'POST_SCHEDULE_RESERVATION_CANCEL',
  'POST',
  ({ UserReducer }, { scheduleReservation }: Hold) => ({
    path: apiPath(UserReducer.storeCode)`timeslots/release?booking_id=${scheduleReservation.id}`,
    token: UserReducer.accessToken,
    body: {},
  }),
);

// Saved cards

export const getCustomerCards = endpoint(parseSavedCards)('GET_CUSTOMER_CARDS', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`customer/cards`,
  token: UserReducer.accessToken,
}));

export type NewCard = TypedCard & { paymentServiceProvider?: string; idUser?: string; tokenUser?: string };

/** Saves a typed card, or one that is already registered at the payment provider. */
export const postCustomerCard = endpoint<StatusBody>()(
  'POST_CUSTOMER_CARDS',
  'POST',
  ({ UserReducer }, card: NewCard) => ({
    path: apiPath(UserReducer.storeCode)`customer/cards`,
    token: UserReducer.accessToken,
    body: {
      card:
        card.paymentServiceProvider === 'paytpv'
          ? { paytpv_id_user: card.idUser, token: card.tokenUser }
          : cardBlock('', card),
    },
  }),
);

export const delCustomerCard = endpoint<StatusBody>()(
  'DEL_CUSTOMER_CARD',
  'DELETE',
  ({ UserReducer }, cardId: SavedCard['card_id']) => ({
    path: apiPath(UserReducer.storeCode)`customer/cards/${cardId}`,
    token: UserReducer.accessToken,
  }),
);

/** Fetches the URL of the web page for saving a card. */
export const getUrlCardSave = endpoint(parseCardSavePageUrls)(
  'GET_URL_CARD_SAVE',
  'GET',
  (_state, { accessToken, storeCode }: Session, context: 'account' | 'checkout') => ({
    path: apiPathWithoutVersion(storeCode)`customer/savecardframe?context=${context}`,
    token: accessToken,
  }),
);

// Store and delivery zone

export const getDeliveryZone = endpoint(parseDeliveryZoneResponse)(
  'GET_DELIVERY_ZONE',
  'GET',
  ({ UserReducer }, { postalCode }: Pick<UserState, 'postalCode'>) => ({
    path: apiPath(UserReducer.storeCode)`config/deliveryzone?postcode=${postalCode}&lang=${textLanguage}`,
  }),
);

type ChosenZone = Pick<UserState, 'postalCode' | 'storeCodeId' | 'storeDescription'> &
  Pick<UserExtraInfoState, 'defaultPickupShop' | 'defaultTaquillaShop'>;

/** Saves the account's delivery zone. The response's message is the new store code. */
export const postCustomerDeliverZone = endpoint(record<StatusBody>({ message: text }))(
  'POST_CUSTOMER_DELIVERY_ZONE',
  'POST',
  ({ UserReducer }, zone: ChosenZone) => ({
    path: apiPath(UserReducer.storeCode)`customer/deliveryzone`,
    token: UserReducer.accessToken,
    body: {
      deliveryZone: {
        id: zone.storeCodeId,
        description: zone.storeDescription,
        store_code: UserReducer.storeCode,
        pickup_shop_id: zone.defaultPickupShop,
        taquilla_shop_id: zone.defaultTaquillaShop,
        postcode: zone.postalCode,
      },
    },
  }),
);

/** Fetches how the last change of store has affected the cart. */
export const getCartModifications = endpoint<StatusBody>()('GET_CART_MODIFICATIONS', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`customer/cart/modifications?old_store_code=${UserReducer.oldStoreCode}`,
  token: UserReducer.accessToken,
}));

/** Checks whether Corrivela delivers to a postal code. */
export const getCorrivelaCheck = endpoint(record({ valid_postcode: flag }))(
  'GET_CORRIVELA_CHECK',
  'GET',
  ({ UserReducer }, postcode: string) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`corrivela/check/${postcode}`,
  }),
);
