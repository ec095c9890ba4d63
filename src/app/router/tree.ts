/*
 * Describes as plain data where each scene is, and answers questions about it. The three factories
 * turn short rows into nodes; the tabs in `drawer` become part of `main`, and `main` and the light
 * boxes become `root`. A scene may have several places with different options, so a key alone
 * doesn't tell its position: `findPath` searches from a given container, and `getFirstScene`
 * follows a container down to the scene it opens with.
 */
import type { SceneOptions } from './scene';
import type { SceneKey } from './sceneKeys';
import type { LeafSceneKey } from './scenes';

// The tree of all scenes. A container opens with its first child, unless `initial` names another.

export type Leaf = { key: LeafSceneKey; options: SceneOptions };
export type Container = {
  kind: 'stack' | 'tabs' | 'topTabs';
  key: SceneKey;
  children: readonly Node[];
  /**
   * Must be the key of a direct child: `getFirstScene` doesn't look deeper.
   */
  initial?: SceneKey;
  /**
   * `back`, `right` and `animated` are also the defaults for the scenes directly inside. The container's own bar, if it
   * has one, is above the bars of these scenes.
   */
  options: SceneOptions;
};
export type Node = Leaf | Container;

type Child = LeafSceneKey | Node;

/**
 * A bare key becomes a leaf without options of its own. A finished node stays the same object, so
 * `coupons` is shared by the two tabs that contain it.
 */
const toNode = (child: Child): Node => (typeof child === 'string' ? { key: child, options: {} } : child);

/** Adds options that a scene has only at this position in the tree. */
const withOptions = (key: LeafSceneKey, options: SceneOptions): Leaf => ({ key, options });

const createContainerFactory =
  (kind: Container['kind']) =>
  (key: SceneKey, options: SceneOptions & { initial?: SceneKey }, ...children: Child[]): Container => {
    // `initial` belongs to the container, so it is kept out of the options, which also serve as
    // defaults for the scenes inside.
    const { initial, ...rest } = options;
    return { kind, key, initial, options: rest, children: children.map(toNode) };
  };

const createStack = createContainerFactory('stack');
const createTabs = createContainerFactory('tabs');
const createTopTabs = createContainerFactory('topTabs');

const coupons = createTopTabs(
  'myAccountCoupons',
  { title: 'title.myCoupons', bar: 'standard', right: 'addCoupon', animated: true },
  'myAccountActiveCoupons',
  'myAccountDisableCoupons',
);

/**
 * `as const` keeps the exact keys and `satisfies` checks them, so a misspelt scene fails to
 * compile.
 */
const addCoupon = [
  'myAccountCouponsAddCouponData',
  'myAccountCouponsAddCouponSelect',
  'myAccountCouponsAddCouponSuccess',
] as const satisfies Child[];

/**
 * Part of two tabs, so these scenes can open in either without a change of tab.
 */
const wallet = [
  'myAccountWallet',
  'myAccountWalletAddCardType',
  'myAccountWalletAddCardSelect',
  'myAccountWalletAddCardData',
  'myAccountWalletAddCardSuccess',
  'myAccountWalletMyCardList',
  'myAccountWalletCardQrDetail',
] as const satisfies Child[];

/**
 * Without `initial`, `drawer` would open with `menuCategories`, the first scene of its first tab.
 * With it, `getFirstScene` goes through `mainGroup` to `home`.
 */
export const drawer = createTabs(
  'drawer',
  { initial: 'mainGroup', bar: 'none' },
  createStack(
    'navigationGroup',
    { title: 'title.toBuy', right: 'shopping' },
    'menuCategories',
    'search',
    'productsLists',
    'scan',
    'scanRecent',
  ),
  createStack('listsBrochure', { title: 'drawer.brochure', right: 'shopping' }, 'brochure', 'brochureDetails'),
  createStack('mainGroup', { title: 'title.home' }, 'home', withOptions('sponsored', { bar: 'home' })),
  createStack(
    'tabShop',
    { title: 'title.store' },
    'shopHome',
    'shop',
    'shopDetails',
    'shopMap',
    'shopMapDetail',
    coupons,
    ...addCoupon,
    ...wallet,
  ),
  createStack(
    'myAccountGroup',
    { title: 'title.more', animated: false },
    'myAccount',
    'alert',
    'anniversaryWinModal',
    'anniversaryContainer',
    'pendingScratches',
    'scratchesList',
    'registerCoderForRaffle',
    'myAccountMyVemitos',
    'myAccountUserLogged',
    'accessData',
    'addresses',
    'address',
    'contactSuccess',
    ...wallet,
    'myAccountVemoBP',
    'myAccountVemoBPCard',
    'myAccountVemoBPCardMovements',
    'myAccountVemoBPCardMovementsDetail',
    'myAccountGiftCard',
    'myAccountGiftCardAdd',
    'myAccountGiftCardDetail',
    'myAccountGiftCardMovements',
    'myAccountGiftCards',
    'notifications',
    'paymentData',
    'orders',
    'ordersDetail',
    'replacementCriteria',
    withOptions('brochure', { back: 'labelled' }),
    'brochureDetails',
    'cms',
    'job',
    'news',
    'newsDetails',
    'scan',
    'shop',
    'shopDetails',
    'shopMap',
    'shopMapDetail',
    withOptions('sponsored', { bar: 'standard' }),
    'contact',
    'appVersion',
    coupons,
    ...addCoupon,
    'myAccountDeleteAccount',
  ),
);

const noBar = { bar: 'none' } as const;

/**
 * Opens with `app`, its first child. Scenes such as `shopMapDetail` are here and also in tabs, so
 * that they can open above the tab bar as well as within a tab. Options belong to the place:
 * `listSelect` has a bar with a close button here, but none in `listsGroup`, which has its own.
 */
export const main = createStack(
  'main',
  { back: 'arrow' },
  'app',
  createStack('authScene', noBar, 'login', 'loginPassword', 'register', 'rememberPassword'),
  'rememberPasswordMessage',
  'vemoBP',
  'myAccountVemoBPCardMovements',
  'myAccountVemoBPCardMovementsDetail',
  'anniversary',
  'anniversaryOtherRasca',
  'anniversaryTerms',
  'blackFriday',
  'blackFridayListShop',
  'shopDetails',
  'cart',
  'listGifCar',
  'checkout',
  'fastPassAffluence',
  'fastPassReservation',
  'fastPassQR',
  'fastPassShop',
  drawer,
  withOptions('listSelect', { bar: 'close' }),
  createStack(
    'listsGroup',
    { bar: 'lists' },
    'lists',
    'listShare',
    'listsVM',
    'listDetail',
    withOptions('listSelect', noBar),
  ),
  'recipes',
  'recipesDetails',
  'options',
  'mapsTrackingDelivery',
  'notices',
  'postalCode',
  'productDetail',
  'productGallery',
  'productsFilters',
  'scheduleReservation',
  'shopCheckout',
  'cmsFullScreen',
  'orders',
  'ordersDetail',
  'couponsGroup',
  'appliedCoupons',
  'myAccountCouponsAddCouponData',
  'myAccountCouponsAddCouponSelect',
  withOptions('myAccountCouponsAddCouponSuccess', { back: 'none', options: { isOutOfMyAccountStack: true } }),
  'digitalTicket',
  'paperTicket',
  'digitalTicketDetail',
  createStack(
    'digitalTicketGroup',
    { title: 'title.myShopping', bar: 'standard', back: 'labelled' },
    createTopTabs('tabsDigitalTicket', noBar, 'digitalTicketDetail', 'digitalTicketTrackingDelivery'),
  ),
  createStack(
    'ordersGroup',
    { title: 'title.myOrderDetail', bar: 'standard', back: 'labelled' },
    createTopTabs('tabsOrders', noBar, 'ordersDetail', 'orderTrackingDelivery'),
  ),
  'vemoTurn',
  'vemoTurnFullView',
  'onBoardingDigitalTicket',
  'onBoardingCoupons',
  'sustainabilityConsent',
  createStack(
    'ratingGroup',
    { title: 'title.ratingShop', bar: 'standard', back: 'labelled' },
    'rating',
    'ratingResult',
  ),
  createStack(
    'ratingGroupRatingHomeService',
    { title: 'title.rateTheHomeService', bar: 'standard', back: 'labelled' },
    'ratingHomeService',
    'ratingHomeServiceResult',
  ),
  withOptions('ratingHomeServiceResult', { title: 'title.rateTheHomeService', bar: 'standard', back: 'labelled' }),
  'ratingGallery',
  'ratingShowResult',
  createStack(
    'requestInvoiceGroup',
    { title: 'requestInvoice.title', bar: 'standard', back: 'labelled' },
    'requestInvoice',
    'requestInvoiceForm',
    'requestInvoiceResult',
  ),
  withOptions('scan', { bar: 'none', options: { hasClose: true } }),
  'scanRecent',
  'shopMap',
  'shopMapDetail',
  'user',
  'myAccountWalletAssignCardList',
  'myAccountWalletAssignCardForm',
  'myAccountWalletItemRestrictions',
  'myAccountVemoBPCardAdd',
  'myAccountSecurity',
  'wifi',
  'customerModalAlerts',
  'codePin',
  'addressRegister',
);

/**
 * Both `isLightBox` and `root` use this list, so a light box added here is known to both.
 */
export const lightBoxes = [
  'lightBoxDeleteCardModal',
  'lightBoxCouponConditions',
  'lightBoxNotification',
  'lightBoxPassword',
  'lightBoxProduct',
  'lightBoxScheduleReservationInfo',
  'lightBoxRGPD',
  'LightBoxConsentMode',
  'lightBoxPromotionCart',
  'lightBoxQrCode',
  'lightBoxScheduleReservationRenew',
  'lightBoxSelector',
  'lightBoxShops',
  'lightBoxSubscribeList',
  'lightBoxUniversalLinks',
  'lightBoxTrackingDelivery',
  'lightBoxShopInfo',
  'lightBoxWifi',
] as const satisfies LeafSceneKey[];

/**
 * Accepts any string. `includes` on this list would accept only the light boxes' own keys as its
 * argument.
 */
export const isLightBox = (key: string) => lightBoxes.some((name) => name === key);

/** The whole tree: the light boxes are above the main stack. */
export const root = createStack('lightBoxMain', noBar, main, ...lightBoxes);

/**
 * A leaf has no `kind`, so the presence of `children` tells the two apart.
 */
export const isContainer = (node: Node): node is Container => 'children' in node;

/**
 * Undefined only for a container with neither `initial` nor children.
 */
export const getInitialKey = ({ initial, children }: Container): SceneKey | undefined => initial ?? children[0]?.key;

/** Returns the key of the scene that a container opens with. */
export function getFirstScene(node: Node): SceneKey {
  if (!isContainer(node)) return node.key;
  // Follows nested containers: `ordersGroup` leads to `tabsOrders` and then to `ordersDetail`. If
  // no direct child matches, the container's own key is the result.
  const first = node.children.find(({ key }) => key === getInitialKey(node));
  return first ? getFirstScene(first) : node.key;
}

/** Returns the containers between `from` and a scene, and the scene itself. Searches direct children first. */
export function findPath(key: SceneKey, from: Container = main): readonly Node[] | undefined {
  // A direct child wins over a deeper one that comes earlier. From `main`, `ordersDetail` gives a
  // path of one node, although `drawer` contains that scene, too.
  for (const child of from.children) {
    if (child.key === key) return [child];
  }
  // Takes the first child that contains the key at any depth, so the order of children matters.
  // From `drawer`, `scan` is found in `navigationGroup`, not in `myAccountGroup`. From `main`,
  // `myAccountActiveCoupons` gives `drawer`, `tabShop`, `myAccountCoupons` and the scene; `from`
  // itself is never part of the path.
  for (const child of from.children) {
    const path = isContainer(child) ? findPath(key, child) : undefined;
    if (path) return [child, ...path];
  }
  return undefined;
}
