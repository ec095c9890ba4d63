import { lazyScreen, scene } from '@/app/router/scene';
import type { PickupShop } from './postalCode/postalCode.state';

export type PostalCodeParams = {
  /** If false, `onPressLogin` is ignored: guests still see a login button, logged-in customers don't. */
  showLoginButton?: boolean;
  onPressLogin?: () => void;
  /** If true, shows the instructions of the restricted delivery mode instead of the usual ones. */
  isCorrivela?: boolean;
} & (
  | {
      onlySelectDeliveryZoneEnd?: false;
      /** Called after the shopping place has changed, with the selected shop if there is one. */
      onSelectDeliveryZoneEnd?: (shop?: PickupShop) => void;
    }
  | {
      /** If true, the scene passes the typed postal code to the caller, and doesn't change the store. */
      onlySelectDeliveryZoneEnd: true;
      onSelectDeliveryZoneEnd: (postalCode: string) => void;
    }
);

/**
 * Wallet card with the amount that it pays of this order. `cardId` is the id of the card's type. A missing amount is an
 * empty string.
 */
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
  checkout: scene(lazyScreen('CheckoutScreen'), { forCustomers: true, title: 'title.checkout', bar: 'logoClose' }),
  listGifCar: scene<{ totalPrice?: string }>(lazyScreen('CheckoutListGiftCardScreen'), {
    forCustomers: true,
    title: 'title.giftCard',
    bar: 'close',
  }),
  myAccountWalletAssignCardForm: scene<{ cardProps: AssignedCard }>(lazyScreen('MyAccountWalletAssignCardFormScreen'), {
    title: 'title.applyOnThisPurchase',
    bar: 'standard',
    back: 'labelled',
  }),
  myAccountWalletAssignCardList: scene(lazyScreen('MyAccountWalletAssignCardListScreen'), {
    forCustomers: true,
    title: 'title.applyOnThisPurchase',
    bar: 'standard',
    back: 'labelled',
  }),
  myAccountWalletItemRestrictions: scene(lazyScreen('MyAccountWalletItemRestrictionsScreen'), {
    title: 'title.cardRestrictions',
    bar: 'standard',
    back: 'labelled',
  }),
  paymentData: scene(lazyScreen('PaymentDataScreen'), { forCustomers: true, title: 'title.myPaymentData', flat: true }),
  postalCode: scene<PostalCodeParams>(lazyScreen('PostalCodeScreen'), {
    title: 'title.introduceYourPostalCode',
    bar: 'close',
  }),
  replacementCriteria: scene(lazyScreen('ReplacementCriteriaScreen'), {
    forCustomers: true,
    title: 'title.replacementCriteria',
    flat: true,
  }),
  scheduleReservation: scene(lazyScreen('ScheduleReservationScreen'), {
    title: 'title.scheduleReservation',
    bar: 'standard',
    back: 'labelled',
  }),
  lightBoxPassword: scene<{ description?: string; callBackSuccess?: () => void }>(lazyScreen('PasswordLightBox')),
  lightBoxScheduleReservationInfo: scene(lazyScreen('ScheduleReservationInfoLightBox')),
  lightBoxScheduleReservationRenew: scene(lazyScreen('ScheduleReservationRenewLightBox')),
  lightBoxShops: scene(lazyScreen('LightBoxShops')),
};
