import { popIfShown, openPurchaseScene } from '@/app/links/purchase';
import { RouteManager } from '@/app/router/RouteManager';
import { type SceneKey, sceneKeys } from '@/app/router/sceneKeys';
import type { NeedsParams } from '@/app/router/scenes';
import { lightBoxes } from '@/app/router/tree';
import { isShopPurchase } from './notification';

type Target = { entityId?: string; purchaseType?: string; title: string };

type Row = {
  open: (target: Target) => void;
  /** The one on show may be another purchase's. */
  opensAgain?: boolean;
};

const rows: Partial<Record<SceneKey, Row>> = {
  rating: {
    open: ({ entityId }) => {
      RouteManager.route(RouteManager.shopHome);
      RouteManager.route(RouteManager.ratingGroup, { idRating: entityId });
    },
    opensAgain: true,
  },
  digitalTicketGroup: { open: () => openPurchaseScene('digitalTicketGroup') },
  digitalTicketTrackingDelivery: {
    open: () => openPurchaseScene('digitalTicketTrackingDelivery'),
    opensAgain: true,
  },
  ordersGroup: { open: () => openPurchaseScene('ordersGroup') },
  orderTrackingDelivery: {
    open: () => openPurchaseScene('orderTrackingDelivery'),
    opensAgain: true,
  },
  ratingHomeService: {
    open: ({ entityId = '', purchaseType }) => {
      const isTicket = isShopPurchase(purchaseType);
      popIfShown(RouteManager.mapsTrackingDelivery);
      popIfShown(RouteManager.ratingHomeService);
      popIfShown(RouteManager.digitalTicketTrackingDelivery, RouteManager.orderTrackingDelivery);
      popIfShown(RouteManager.ordersDetail, RouteManager.digitalTicketDetail);
      RouteManager.route(isTicket ? RouteManager.digitalTicketGroup : RouteManager.ordersGroup);
      RouteManager.route(RouteManager.ratingGroupRatingHomeService, { purchase: { id: entityId, isTicket } });
    },
    opensAgain: true,
  },
  // It begins there.
  checkout: { open: () => RouteManager.route(RouteManager.cart) },
  // A guest may look at an empty one, but isn't called to it.
  cart: { open: () => RouteManager.afterLogin(RouteManager.checkout, () => RouteManager.route(RouteManager.cart)) },
  myAccountCoupons: {
    open: ({ entityId }) => RouteManager.route(RouteManager.myAccountCoupons, { couponsId: entityId }),
  },
  anniversaryContainer: {
    open: ({ title }) => RouteManager.route(RouteManager.anniversaryContainer, { title: title || 'Aniversario' }),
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

const isSceneKey = (key: string): key is SceneKey => Object.values<string>(sceneKeys).includes(key);
const isLightBox = (key: SceneKey): key is LightBox =>
  key !== RouteManager.lightBoxTrackingDelivery && lightBoxes.some((name) => name === key);
const opensByName = (key: SceneKey): key is Exclude<SceneKey, LightBox | NeedsParams> =>
  !(key in needsOpener) && !isLightBox(key);

/** Where a message about a purchase leads that doesn't say which one: to the list of them. */
function withoutId(sceneKey: string, purchaseType?: string): string {
  switch (sceneKey) {
    case 'rating':
    case 'digitalTicketGroup':
    case 'digitalTicketTrackingDelivery':
      return 'digitalTicket';
    case 'ordersGroup':
    case 'orderTrackingDelivery':
      return 'orders';
    case 'ratingHomeService':
      return isShopPurchase(purchaseType) ? 'digitalTicket' : 'orders';
    default:
      return sceneKey;
  }
}

/** Opens the scene that a push message or an alert names, unless it is shown already or doesn't exist. */
export function routingViewPushNotification(named: string, entityId?: string, purchaseType?: string, title = '') {
  const sceneKey = entityId ? named : withoutId(named, purchaseType);
  if (!isSceneKey(sceneKey) || !opensByName(sceneKey)) return;
  const row = rows[sceneKey];
  if (RouteManager.sceneBeneath() === sceneKey && !row?.opensAgain) return;
  if (row) RouteManager.afterLogin(sceneKey, () => row.open({ entityId, purchaseType, title }));
  else RouteManager.route(sceneKey);
}
