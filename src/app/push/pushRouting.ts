import { popIfShown, openPurchaseScene } from '@/app/links/purchase';
import { RouteManager } from '@/app/router/RouteManager';
import { isFormOpen } from '@/app/router/openScene';
import { type SceneKey, sceneKeys } from '@/app/router/sceneKeys';
import type { SceneKeyNeedingParams } from '@/app/router/scenes';
import { lightBoxes } from '@/app/router/tree';
import { isShopPurchase } from './notification';

type Target = { entityId?: string; purchaseType?: string; title: string };

type SceneOpener = {
  open: (target: Target) => void;
  /** True if the scene opens again even while it is visible: it may show another purchase. */
  opensAgain?: boolean;
};

const { myAccountGroup, ratingGroup, ratingGroupRatingHomeService, shop, shopHome, shopMap } = RouteManager;
const interrupt = { type: 'interrupt' } as const;

const showHome = () => {
  if (RouteManager.sceneBehindLightBox() !== RouteManager.home) RouteManager.route(RouteManager.home, interrupt);
};

/** Guests can't use the tab "Store": they find the shops under "More". */
const createShopOpener = (key: typeof shop | typeof shopMap): SceneOpener => ({
  open: () => {
    if (RouteManager.needsLogin(shopHome)) RouteManager.route(myAccountGroup, interrupt);
    RouteManager.route(key, interrupt);
  },
});

const sceneOpeners: Partial<Record<SceneKey, SceneOpener>> = {
  rating: {
    open: ({ entityId }) => {
      const params = { ...interrupt, idRating: entityId };
      if (!isFormOpen(ratingGroup, params)) RouteManager.route(shopHome, interrupt);
      RouteManager.route(ratingGroup, params);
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
      const params = { ...interrupt, purchase: { id: entityId, isTicket } };
      if (isFormOpen(ratingGroupRatingHomeService, params)) {
        return RouteManager.route(ratingGroupRatingHomeService, params);
      }
      popIfShown(RouteManager.mapsTrackingDelivery);
      popIfShown(RouteManager.ratingHomeService);
      popIfShown(RouteManager.digitalTicketTrackingDelivery, RouteManager.orderTrackingDelivery);
      popIfShown(RouteManager.ordersDetail, RouteManager.digitalTicketDetail);
      RouteManager.route(isTicket ? RouteManager.digitalTicketGroup : RouteManager.ordersGroup, interrupt);
      RouteManager.route(ratingGroupRatingHomeService, params);
    },
    opensAgain: true,
  },
  // Opening the start-up checks or the tab bar again would close all scenes, also open forms.
  app: { open: showHome },
  drawer: { open: showHome },
  // The checkout starts from the cart.
  checkout: { open: () => RouteManager.route(RouteManager.cart, interrupt) },
  // Guests can open the cart themselves, but a push message asks them to log in first, as for the checkout.
  cart: {
    open: () => RouteManager.afterLogin(RouteManager.checkout, () => RouteManager.route(RouteManager.cart, interrupt)),
  },
  myAccountCoupons: {
    open: ({ entityId }) => {
      popIfShown(RouteManager.myAccountActiveCoupons, RouteManager.myAccountDisableCoupons);
      RouteManager.route(RouteManager.myAccountCoupons, { ...interrupt, couponsId: entityId });
    },
  },
  anniversaryContainer: {
    open: ({ title }) =>
      RouteManager.route(RouteManager.anniversaryContainer, { ...interrupt, title: title || 'Aniversario' }),
  },
  shop: createShopOpener(shop),
  shopMap: createShopOpener(shopMap),
};

/** Light boxes that can't be the target of a push message. */
type BlockedLightBox = Exclude<(typeof lightBoxes)[number], 'lightBoxTrackingDelivery'>;

/**
 * Scenes that push messages can't open, because they need more than their key. The compiler reports a scene that is
 * missing here only if it has required parameters.
 */
const dependentScenes: Record<Exclude<SceneKeyNeedingParams, BlockedLightBox>, true> & Partial<Record<SceneKey, true>> =
  {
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
    // Most of the following scenes show data from a previous screen, or confirm something that was done there.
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
const isBlockedLightBox = (key: SceneKey): key is BlockedLightBox =>
  key !== RouteManager.lightBoxTrackingDelivery && lightBoxes.some((name) => name === key);
const canOpenByKey = (key: SceneKey): key is Exclude<SceneKey, BlockedLightBox | SceneKeyNeedingParams> =>
  !(key in dependentScenes) && !isBlockedLightBox(key);

/** Without an id, a message about a purchase opens the list of purchases. */
function getSceneWithoutId(sceneKey: string, purchaseType?: string): string {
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

/**
 * Opens the scene with the given key if a push message can open it. If it is already visible, opens it again only if it
 * has `opensAgain`.
 */
export function routingViewPushNotification(
  requestedKey: string,
  entityId?: string,
  purchaseType?: string,
  title = '',
) {
  const sceneKey = entityId ? requestedKey : getSceneWithoutId(requestedKey, purchaseType);
  if (!isSceneKey(sceneKey) || !canOpenByKey(sceneKey)) return;
  const opener = sceneOpeners[sceneKey];
  if (RouteManager.sceneBehindLightBox() === sceneKey && !opener?.opensAgain) return;
  if (opener) RouteManager.afterLogin(sceneKey, () => opener.open({ entityId, purchaseType, title }));
  else RouteManager.route(sceneKey, interrupt);
}
