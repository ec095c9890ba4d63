import { load, scene } from '@/app/router/scene';
import type { PickupShop } from './postalCode/postalCode.state';

export type PostalCodeParams = {
  /** False leaves the login button out for a customer who is logged in. */
  showLoginButton?: boolean;
  onPressLogin?: () => void;
  /** Asks for the restricted delivery mode. */
  isCorrivela?: boolean;
} & (
  | {
      onlySelectDeliveryZoneEnd?: false;
      /** Runs once the store has changed, with the shop when the customer chose one. */
      onSelectDeliveryZoneEnd?: (shop?: PickupShop) => void;
    }
  | {
      /** Hands the typed postal code back as it is, and changes nothing. */
      onlySelectDeliveryZoneEnd: true;
      onSelectDeliveryZoneEnd: (postalCode: string) => void;
    }
);

/** A wallet card beside what it pays of this purchase; the amounts are texts, empty when there is none. */
export type AssignedCard = {
  cardAppliedAmount: string;
  cardAppliedAmountFormatted: string;
  cardBalanceAmount: string;
  cardId: string | number;
  cardName: string;
  cardNumber: string;
  hasRestrict: boolean;
  isVemoBP: boolean;
  isDiscount: boolean;
};

export const checkoutScenes = {
  checkout: scene(load('CheckoutScreen'), { forCustomers: true, title: 'title.checkout', bar: 'logoClose' }),
  listGifCar: scene<{ totalPrice?: string }>(load('CheckoutListGiftCardScreen'), {
    forCustomers: true,
    title: 'title.giftCard',
    bar: 'close',
  }),
  myAccountWalletAssignCardForm: scene<{ cardProps: AssignedCard }>(load('MyAccountWalletAssignCardFormScreen'), {
    title: 'title.applyOnThisPurchase',
    bar: 'standard',
    back: 'labelled',
  }),
  myAccountWalletAssignCardList: scene(load('MyAccountWalletAssignCardListScreen'), {
    forCustomers: true,
    title: 'title.applyOnThisPurchase',
    bar: 'standard',
    back: 'labelled',
  }),
  myAccountWalletItemRestrictions: scene(load('MyAccountWalletItemRestrictionsScreen'), {
    title: 'title.cardRestrictions',
    bar: 'standard',
    back: 'labelled',
  }),
  paymentData: scene(load('PaymentDataScreen'), { forCustomers: true, title: 'title.myPaymentData', flat: true }),
  postalCode: scene<PostalCodeParams>(load('PostalCodeScreen'), {
    title: 'title.introduceYourPostalCode',
    bar: 'close',
  }),
  replacementCriteria: scene(load('ReplacementCriteriaScreen'), {
    forCustomers: true,
    title: 'title.replacementCriteria',
    flat: true,
  }),
  scheduleReservation: scene(load('ScheduleReservationScreen'), {
    title: 'title.scheduleReservation',
    bar: 'standard',
    back: 'labelled',
  }),
  lightBoxPassword: scene<{ description?: string; callBackSuccess?: () => void }>(load('PasswordLightBox')),
  lightBoxScheduleReservationInfo: scene(load('ScheduleReservationInfoLightBox')),
  lightBoxScheduleReservationRenew: scene(load('ScheduleReservationRenewLightBox')),
  lightBoxShops: scene(load('LightBoxShops')),
};
