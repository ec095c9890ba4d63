import type { LoginParams } from '@/account/scenes';
import { leave, openPurchaseScene } from '@/app/links/purchase';
import { RouteManager } from '@/app/router/RouteManager';
import { type SceneKey, sceneKeys } from '@/app/router/sceneKeys';
import type { NeedsParams } from '@/app/router/scenes';
import { lightBoxes } from '@/app/router/tree';
import { isShopPurchase } from './notification';

type Target = { entityId?: string; purchaseType?: string; title: string };

type Row = {
  open: (target: Target) => void;
  /** What the login is to open for a guest, where that isn't the same. */
  login?: LoginParams;
  isForGuests?: boolean;
  /** The one on show may be another purchase's. */
  opensAgain?: boolean;
};

const ticketLogin: LoginParams = { openDigitalTicketGroup: true };
const orderLogin: LoginParams = { openOrdersGroup: true };

const rows: Partial<Record<SceneKey, Row>> = {
  rating: {
    open: ({ entityId }) => {
      RouteManager.route(RouteManager.shopHome);
      RouteManager.route(RouteManager.ratingGroup, { idRating: entityId });
    },
    opensAgain: true,
  },
  shopHome: { open: () => RouteManager.route(RouteManager.shopHome), login: { openShopHome: true } },
  vemoTurn: { open: () => RouteManager.route(RouteManager.vemoTurn), login: { openVemoTurn: true } },
  digitalTicketGroup: { open: () => openPurchaseScene('digitalTicketGroup'), login: ticketLogin },
  digitalTicketTrackingDelivery: {
    open: () => openPurchaseScene('digitalTicketTrackingDelivery'),
    login: ticketLogin,
    opensAgain: true,
  },
  ordersGroup: { open: () => openPurchaseScene('ordersGroup'), login: orderLogin },
  orderTrackingDelivery: {
    open: () => openPurchaseScene('orderTrackingDelivery'),
    login: orderLogin,
    opensAgain: true,
  },
  ratingHomeService: {
    open: ({ entityId = '', purchaseType }) => {
      const isTicket = isShopPurchase(purchaseType);
      leave(RouteManager.mapsTrackingDelivery);
      leave(RouteManager.ratingHomeService);
      leave(RouteManager.digitalTicketTrackingDelivery, RouteManager.orderTrackingDelivery);
      leave(RouteManager.ordersDetail, RouteManager.digitalTicketDetail);
      RouteManager.route(isTicket ? RouteManager.digitalTicketGroup : RouteManager.ordersGroup);
      RouteManager.route(RouteManager.ratingGroupRatingHomeService, { purchase: { id: entityId, isTicket } });
    },
    opensAgain: true,
  },
  // It begins there.
  checkout: { open: () => RouteManager.route(RouteManager.cart) },
  myAccountCoupons: {
    open: ({ entityId }) => RouteManager.route(RouteManager.myAccountCoupons, { couponsId: entityId }),
  },
  anniversaryContainer: {
    open: ({ title }) => RouteManager.route(RouteManager.anniversaryContainer, { title: title || 'Aniversario' }),
    isForGuests: true,
  },
};

/** What these show comes from their opener, too. */
type LightBox = Exclude<(typeof lightBoxes)[number], 'lightBoxTrackingDelivery'>;

/** A name alone can't fill these scenes. The compiler asks for each whose parameters can't be left out. */
const needsOpener: Record<Exclude<NeedsParams, LightBox>, true> & Partial<Record<SceneKey, true>> = {
  addressRegister: true,
  brochureDetails: true,
  cmsFullScreen: true,
  codePin: true,
  listDetail: true,
  myAccountGiftCardMovements: true,
  myAccountVemoBPCardMovements: true,
  myAccountVemoBPCardMovementsDetail: true,
  myAccountWalletAssignCardForm: true,
  myAccountWalletCardQrDetail: true,
  productGallery: true,
  productsFilters: true,
  ratingGallery: true,
  requestInvoice: true,
  requestInvoiceForm: true,
  requestInvoiceGroup: true,
  // They show what their opener has put in place before, or say what was done there.
  anniversaryWinModal: true,
  blackFridayListShop: true,
  contactSuccess: true,
  digitalTicketDetail: true,
  listShare: true,
  loginPassword: true,
  myAccountCouponsAddCouponSuccess: true,
  myAccountGiftCardDetail: true,
  myAccountWalletAddCardData: true,
  myAccountWalletAddCardSuccess: true,
  myAccountWalletItemRestrictions: true,
  newsDetails: true,
  ordersDetail: true,
  paperTicket: true,
  productDetail: true,
  productsLists: true,
  ratingGroup: true,
  ratingGroupRatingHomeService: true,
  ratingHomeServiceResult: true,
  ratingResult: true,
  ratingShowResult: true,
  recipesDetails: true,
  rememberPasswordMessage: true,
  requestInvoiceResult: true,
  shopCheckout: true,
  shopDetails: true,
  shopMapDetail: true,
  tabsDigitalTicket: true,
  tabsOrders: true,
  user: true,
  vemoTurnFullView: true,
};

/** What they show is a customer's own. */
const forCustomers: readonly SceneKey[] = [
  'accessData',
  'address',
  'addresses',
  'alert',
  'appliedCoupons',
  'cart',
  'couponsGroup',
  'digitalTicket',
  'fastPassQR',
  'listGifCar',
  'mapsTrackingDelivery',
  'myAccountActiveCoupons',
  'myAccountCouponsAddCouponData',
  'myAccountCouponsAddCouponSelect',
  'myAccountDeleteAccount',
  'myAccountDisableCoupons',
  'myAccountGiftCard',
  'myAccountGiftCardAdd',
  'myAccountGiftCards',
  'myAccountMyVemitos',
  'myAccountSecurity',
  'myAccountVemoBP',
  'myAccountVemoBPCard',
  'myAccountWallet',
  'myAccountWalletAddCardType',
  'myAccountWalletAssignCardList',
  'myAccountWalletMyCardList',
  'notifications',
  'orders',
  'paymentData',
  'replacementCriteria',
  'vemoBP',
];

const isSceneKey = (key: string): key is SceneKey => Object.values<string>(sceneKeys).includes(key);
const isLightBox = (key: SceneKey): key is LightBox =>
  key !== RouteManager.lightBoxTrackingDelivery && lightBoxes.some((name) => name === key);
const opensByName = (key: SceneKey): key is Exclude<SceneKey, LightBox | NeedsParams> =>
  !(key in needsOpener) && !isLightBox(key);

/**
 * How to open the scene that a push message or an alert names; nothing when it is shown already or doesn't exist.
 * A guest is sent to the login first, unless that is where the guest is.
 */
export function routingViewPushNotification(
  sceneKey: string,
  entityId: string | undefined,
  purchaseType: string | undefined,
  accessToken: string,
  title = '',
): (() => void) | undefined {
  const shown = RouteManager.sceneBeneath();
  if (!isSceneKey(sceneKey) || !opensByName(sceneKey)) return undefined;
  const row = rows[sceneKey];
  if (shown === sceneKey && !row?.opensAgain) return undefined;
  const open = () => (row ? row.open({ entityId, purchaseType, title }) : RouteManager.route(sceneKey));
  const isForGuests = row ? row.isForGuests : !forCustomers.includes(sceneKey);
  if (accessToken || isForGuests) return open;
  if (shown === RouteManager.login || shown === RouteManager.register) return undefined;
  return () => RouteManager.route(RouteManager.authScene, row?.login ?? { goOn: open });
}
