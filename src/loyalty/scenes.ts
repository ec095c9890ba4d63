import type { ImageSourcePropType } from 'react-native';
import type { Id } from '@/api/parser';
import { lazyScreen, scene } from '@/app/router/scene';
import type { VemoBPCardMovement } from './vemoBP/vemoBP.state';

export type WalletCardQrDetailParams = {
  cardLength: number;
  cardDescription: string;
  /** Masked number, from `encodeCardNumber`. */
  encodeCardNumber: string[];
  qrFilename: string;
};

/**
 * Both are set if the checkout opens the form for one of the customer's cards. The form then doesn't ask for the card's
 * number.
 */
export type VemoBPCardAddParams = { isLoginFromWallet?: boolean; numberVemoBP?: string };

export type QrCodeParams = {
  imageQr: string;
  qrAccessToken: string;
  /** Content of the QR code. The app draws the code itself if the image can't be loaded. */
  offlineQrId: string | null;
  placeholderImage: ImageSourcePropType;
};

/** Code of a coupon to scroll to. */
export type CouponsParams = { couponsId?: Id };

export const loyaltyScenes = {
  myAccountWallet: scene(lazyScreen('MyAccountWalletScreen'), { forCustomers: true, title: 'title.myCards' }),
  myAccountWalletAddCardType: scene(lazyScreen('MyAccountWalletAddCardTypeScreen'), {
    forCustomers: true,
    title: 'title.myCards',
  }),
  myAccountWalletAddCardSelect: scene(lazyScreen('MyAccountWalletAddCardSelectScreen'), {
    forCustomers: true,
    title: 'title.myCards',
  }),
  myAccountWalletAddCardData: scene(lazyScreen('MyAccountWalletAddCardDataScreen'), {
    forCustomers: true,
    title: 'title.myCards',
  }),
  myAccountWalletAddCardSuccess: scene(lazyScreen('MyAccountWalletAddCardSuccessScreen'), { title: 'title.myCards' }),
  myAccountWalletMyCardList: scene(lazyScreen('MyAccountWalletMyCardListScreen'), {
    forCustomers: true,
    title: 'title.myCards',
    right: 'addCard',
  }),
  myAccountWalletCardQrDetail: scene<WalletCardQrDetailParams>(lazyScreen('MyAccountWalletCardQrDetailScreen'), {
    title: 'title.cardDetail',
  }),

  myAccountGiftCard: scene(lazyScreen('MyAccountGiftCardScreen'), { forCustomers: true, title: 'title.giftCard' }),
  myAccountGiftCardAdd: scene(lazyScreen('MyAccountGiftCardAddScreen'), {
    forCustomers: true,
    title: 'title.giftCardAdd',
  }),
  myAccountGiftCardDetail: scene(lazyScreen('MyAccountGiftCardDetailScreen'), {
    forCustomers: true,
    title: 'title.giftCard',
  }),
  myAccountGiftCardMovements: scene<{ cardNumber: string }>(lazyScreen('MyAccountGiftCardMovementsScreen'), {
    forCustomers: true,
    title: 'title.giftCardMovements',
  }),
  myAccountGiftCards: scene(lazyScreen('MyAccountGiftCardsScreen'), { forCustomers: true, title: 'title.giftCards' }),

  myAccountActiveCoupons: scene<CouponsParams>(lazyScreen('MyAccountActiveCouponsScreen'), {
    forCustomers: true,
    title: 'coupon.current',
    bar: 'none',
  }),
  myAccountDisableCoupons: scene<CouponsParams>(lazyScreen('MyAccountDisableCouponsScreen'), {
    forCustomers: true,
    title: 'coupon.consumed',
    bar: 'none',
  }),
  couponsGroup: scene<CouponsParams>(lazyScreen('MyAccountActiveCouponsScreen'), {
    forCustomers: true,
    title: 'title.myCoupons',
    bar: 'standard',
    back: 'labelled',
    right: 'addCoupon',
    options: { checkout: true },
  }),
  appliedCoupons: scene<{ fromCheckout?: boolean }>(lazyScreen('AppliedCouponsScreen'), {
    forCustomers: true,
    title: 'title.myCoupons',
    bar: 'standard',
    back: 'labelled',
    right: 'addCoupon',
  }),
  myAccountCouponsAddCouponSelect: scene(lazyScreen('MyAccountCouponsAddCouponSelectScreen'), {
    forCustomers: true,
    title: 'title.myCoupons',
  }),
  myAccountCouponsAddCouponData: scene(lazyScreen('MyAccountCouponsAddCouponDataScreen'), {
    forCustomers: true,
    title: 'title.myCoupons',
  }),
  myAccountCouponsAddCouponSuccess: scene(lazyScreen('MyAccountCouponsAddCouponSuccessScreen'), {
    title: 'title.myCoupons',
    back: 'none',
  }),
  onBoardingCoupons: scene(lazyScreen('OnBoardingCouponsScreen'), {
    forCustomers: true,
    title: 'title.myCoupons',
    bar: 'standard',
    back: 'labelled',
  }),

  myAccountMyVemitos: scene(lazyScreen('MyAccountMyVemitosScreen'), {
    forCustomers: true,
    title: 'title.myVemitos',
    animated: true,
  }),

  vemoBP: scene(lazyScreen('MyAccountVemoBPScreen'), { forCustomers: true, title: 'title.vemoBPPlan', bar: 'close' }),
  myAccountVemoBP: scene(lazyScreen('MyAccountVemoBPScreen'), { forCustomers: true, title: 'title.vemoBPPlan' }),
  // A push message can open this scene at any time, so its screen fetches the card.
  myAccountVemoBPCard: scene(lazyScreen('MyAccountVemoBPScreen'), { forCustomers: true, title: 'title.vemoBPPlan' }),
  myAccountVemoBPCardAdd: scene<VemoBPCardAddParams>(lazyScreen('MyAccountVemoBPCardAddScreen'), {
    forCustomers: true,
    title: 'title.addCard',
    bar: 'standard',
    back: 'labelled',
  }),
  myAccountVemoBPCardMovements: scene<{ cardId: Id }>(lazyScreen('MyAccountVemoBPMovementsScreen'), {
    forCustomers: true,
    title: 'title.vemoBPMovements',
  }),
  myAccountVemoBPCardMovementsDetail: scene<{ item: VemoBPCardMovement }>(
    lazyScreen('MyAccountVemoBPMovementsDetailScreen'),
  ),

  lightBoxDeleteCardModal: scene<{ deleteCard: () => void | Promise<void> }>(lazyScreen('DeleteCardModalLightBox')),
  lightBoxCouponConditions: scene<{ title: string; longDescription: string }>(lazyScreen('CouponConditionsLightBox')),
  lightBoxQrCode: scene<QrCodeParams>(lazyScreen('QrCodeLightBox')),
};
