import type { ImageSourcePropType } from 'react-native';
import type { Id } from '@/api/parser';
import { load, scene } from '@/app/router/scene';
import type { VemoBPCardMovement } from './vemoBP/vemoBP.state';

export type WalletCardQrDetailParams = {
  cardLength: number;
  cardDescription: string;
  /** Masked number, from `encodeCardNumber`. */
  encodeCardNumber: string[];
  qrFilename: string;
};

/** Both are set if the card will pay part of the current cart. */
export type VemoBPCardAddParams = { isLoginFromWallet?: boolean; numberVemoBP?: string };

export type QrCodeParams = {
  imageQr: string;
  qrAccessToken: string;
  /** Drawn by the app if the image can't be loaded. */
  offlineQrId: string | null;
  placeholderImage: ImageSourcePropType;
};

/** Code of a coupon to scroll to. */
export type CouponsParams = { couponsId?: Id };

export const loyaltyScenes = {
  myAccountWallet: scene(load('MyAccountWalletScreen'), { forCustomers: true, title: 'title.myCards' }),
  myAccountWalletAddCardType: scene(load('MyAccountWalletAddCardTypeScreen'), {
    forCustomers: true,
    title: 'title.myCards',
  }),
  myAccountWalletAddCardSelect: scene(load('MyAccountWalletAddCardSelectScreen'), { title: 'title.myCards' }),
  myAccountWalletAddCardData: scene(load('MyAccountWalletAddCardDataScreen'), {
    forCustomers: true,
    title: 'title.myCards',
  }),
  myAccountWalletAddCardSuccess: scene(load('MyAccountWalletAddCardSuccessScreen'), { title: 'title.myCards' }),
  myAccountWalletMyCardList: scene(load('MyAccountWalletMyCardListScreen'), {
    forCustomers: true,
    title: 'title.myCards',
    right: 'addCard',
  }),
  myAccountWalletCardQrDetail: scene<WalletCardQrDetailParams>(load('MyAccountWalletCardQrDetailScreen'), {
    title: 'title.cardDetail',
  }),

  myAccountGiftCard: scene(load('MyAccountGiftCardScreen'), { forCustomers: true, title: 'title.giftCard' }),
  myAccountGiftCardAdd: scene(load('MyAccountGiftCardAddScreen'), { forCustomers: true, title: 'title.giftCardAdd' }),
  myAccountGiftCardDetail: scene(load('MyAccountGiftCardDetailScreen'), { title: 'title.giftCard' }),
  myAccountGiftCardMovements: scene<{ cardNumber: string }>(load('MyAccountGiftCardMovementsScreen'), {
    forCustomers: true,
    title: 'title.giftCardMovements',
  }),
  myAccountGiftCards: scene(load('MyAccountGiftCardsScreen'), { forCustomers: true, title: 'title.giftCards' }),

  myAccountActiveCoupons: scene<CouponsParams>(load('MyAccountActiveCouponsScreen'), {
    forCustomers: true,
    title: 'coupon.current',
    bar: 'none',
  }),
  myAccountDisableCoupons: scene<CouponsParams>(load('MyAccountDisableCouponsScreen'), {
    forCustomers: true,
    title: 'coupon.consumed',
    bar: 'none',
  }),
  couponsGroup: scene<CouponsParams>(load('MyAccountActiveCouponsScreen'), {
    forCustomers: true,
    title: 'title.myCoupons',
    bar: 'standard',
    back: 'labelled',
    right: 'addCoupon',
    options: { checkout: true },
  }),
  appliedCoupons: scene<{ fromCheckout?: boolean }>(load('AppliedCouponsScreen'), {
    forCustomers: true,
    title: 'title.myCoupons',
    bar: 'standard',
    back: 'labelled',
    right: 'addCoupon',
  }),
  myAccountCouponsAddCouponSelect: scene(load('MyAccountCouponsAddCouponSelectScreen'), {
    forCustomers: true,
    title: 'title.myCoupons',
  }),
  myAccountCouponsAddCouponData: scene(load('MyAccountCouponsAddCouponDataScreen'), {
    forCustomers: true,
    title: 'title.myCoupons',
  }),
  myAccountCouponsAddCouponSuccess: scene(load('MyAccountCouponsAddCouponSuccessScreen'), {
    title: 'title.myCoupons',
    back: 'none',
  }),
  onBoardingCoupons: scene(load('OnBoardingCouponsScreen'), {
    forCustomers: true,
    title: 'title.myCoupons',
    bar: 'standard',
    back: 'labelled',
  }),

  myAccountMyVemitos: scene(load('MyAccountMyVemitosScreen'), {
    forCustomers: true,
    title: 'title.myVemitos',
    animated: true,
  }),

  vemoBP: scene(load('MyAccountVemoBPScreen'), { forCustomers: true, title: 'title.vemoBPPlan', bar: 'close' }),
  myAccountVemoBP: scene(load('MyAccountVemoBPScreen'), { forCustomers: true, title: 'title.vemoBPPlan' }),
  // A deep link can open this scene at any time, so its screen fetches the card first.
  myAccountVemoBPCard: scene(load('MyAccountVemoBPScreen'), { forCustomers: true, title: 'title.vemoBPPlan' }),
  myAccountVemoBPCardAdd: scene<VemoBPCardAddParams>(load('MyAccountVemoBPCardAddScreen'), {
    title: 'title.addCard',
    bar: 'standard',
    back: 'labelled',
  }),
  myAccountVemoBPCardMovements: scene<{ cardId: Id }>(load('MyAccountVemoBPMovementsScreen'), {
    forCustomers: true,
    title: 'title.vemoBPMovements',
  }),
  myAccountVemoBPCardMovementsDetail: scene<{ item: VemoBPCardMovement }>(load('MyAccountVemoBPMovementsDetailScreen')),

  lightBoxDeleteCardModal: scene<{ deleteCard: () => void | Promise<void> }>(load('DeleteCardModalLightBox')),
  lightBoxCouponConditions: scene<{ title: string; longDescription: string }>(load('CouponConditionsLightBox')),
  lightBoxQrCode: scene<QrCodeParams>(load('QrCodeLightBox')),
};
