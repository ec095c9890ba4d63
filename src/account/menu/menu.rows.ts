/*
 * Builds the account menu as plain data: texts, images and the actions to dispatch on a press.
 * `getMenuEntries` takes the conditions read from the store, lets one function per section create
 * its rows, and drops what is hidden. Nothing is opened while the menu is built, because each
 * `open` is a thunk that runs only when dispatched. The functions keep no state, so the same
 * conditions give the same entries, and a changed configuration takes effect when the menu is
 * built again.
 */
import type { Configuration } from '@/app/configuration/configuration.fields';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import type { SceneKeyNeedingParams } from '@/app/router/scenes';
import type { AppThunk } from '@/app/store';
import { PagesCms, openCmsPage } from '@/content/cms/openCmsPage';
import { openOwnLists } from '@/content/lists/openLists';
import { CouponHelper } from '@/loyalty/coupons/coupons.rules';
import { openCoupons } from '@/loyalty/coupons/openCoupons';
import { settings } from '@/platform/settings';
import type { GlyphName, localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { AccountConfigHelper } from '../AccountConfigHelper';
import { RGPDInfoHelper } from '../consent/rgpd.rules';
import { openUrl } from './menu.actions';

/**
 * Wider than `GlyphName`: some names refer to local image assets, and `deliveryConditions` is
 * listed separately, so code that draws an image must handle all three cases.
 */
export type MenuImageName = GlyphName | keyof typeof localAssets | 'deliveryConditions';

/**
 * Titles of rows may repeat, since configured social networks supply their own. The screen
 * therefore adds the index to a row's key.
 */
export type MenuRow = {
  title: string;
  image: MenuImageName;
  /** URL of an image that replaces `image`. */
  imageUrl?: string;
  /** Undefined for a row that can't be opened. */
  open?: AppThunk<unknown>;
  /** Number in the row's badge. */
  unread?: number;
  /**
   * Left out means visible. Hiding happens only where a list is filtered with `isEntryVisible`.
   */
  hidden?: boolean;
};

/**
 * Has `rows` in place of `open`. The screen tells the two kinds of entry apart by that property,
 * so a `MenuRow` must never get one.
 */
export type MenuSection = Pick<MenuRow, 'title' | 'image' | 'hidden'> & { rows: readonly MenuRow[] };
export type MenuEntry = MenuRow | MenuSection;

/** State that the menu's entries depend on. */
export type MenuConditions = {
  config: Configuration;
  isLoggedIn: boolean;
  unreadAlerts: number;
  /** True if the phone lets the app track the customer across apps. */
  isTracked: boolean;
};

/**
 * The type excludes scenes that need parameters, as this helper passes none. Such scenes call
 * `RouteManager.route` directly in their row. The returned function is the thunk, so the
 * navigation waits for the dispatch.
 */
const openScene = (key: Exclude<SceneKey, SceneKeyNeedingParams>) => () => RouteManager.route(key);

/**
 * Returns hidden rows too; `getMenuEntries` filters them. Several titles come from the
 * configuration and fall back to a built-in text if they are missing or empty.
 */
const UserDrawer = ({ config, isLoggedIn, unreadAlerts }: MenuConditions): MenuRow[] => {
  const { anniversary2020: anniversary, textVemitosHistory: points } = config;
  // Both flags are needed. It decides between two rows that exclude each other: with
  // `walletEnabled` true but `walletShowInAccount` false, `hasWallet` is false, so the wallet row
  // is hidden and the VemoBP row is shown.
  const hasWallet = Boolean(config.walletEnabled && config.walletShowInAccount);
  return [
    { title: strings('title.accessData'), image: 'settings', open: openScene('accessData') },
    {
      title: points?.text_link_sidebar || strings('title.myVemitos'),
      image: 'icMyVemitos',
      imageUrl: points?.icon_sidebar,
      open: openScene('myAccountMyVemitos'),
      hidden: !config.vemitosAccumulatedEnabled,
    },
    {
      title: anniversary?.title || strings('scratchesList.title'),
      image: 'icScratchAnniversary',
      // Passes the configured title as it is, so the scene may receive `undefined` even though the
      // row itself shows a fallback title.
      open: () => RouteManager.route(RouteManager.anniversaryContainer, { title: anniversary?.title }),
      hidden: !anniversary?.is_active,
    },
    {
      title: strings('title.myCoupons'),
      image: 'icCoupon',
      open: openCoupons(),
      hidden: !CouponHelper.getEnabled(config.kuplaConfig),
    },
    {
      title: strings('title.myAlerts'),
      image: 'icBell',
      open: openScene('alert'),
      unread: unreadAlerts,
      hidden: !config.alertConfig?.enabled,
    },
    { title: strings('title.myAddresses'), image: 'location-pin', open: openScene('addresses') },
    { title: strings('title.myShopping'), image: 'basket-loaded', open: openScene('digitalTicket') },
    { title: strings('title.myPaymentData'), image: 'credit-card', open: openScene('paymentData') },
    {
      title: strings('title.myCardsVelmarket'),
      image: 'wallet',
      open: openScene('myAccountWallet'),
      hidden: !hasWallet,
    },
    { title: strings('title.notifications'), image: 'note', open: openScene('notifications') },
    {
      title: strings('title.vemoBPPlan'),
      image: 'icCards',
      open: openScene('myAccountVemoBP'),
      // The wallet also shows the VemoBP card.
      hidden: hasWallet,
    },
    {
      title: strings('title.security'),
      image: 'icSecurity',
      open: openScene('myAccountSecurity'),
      hidden: !isLoggedIn || !AccountConfigHelper.getSecurityMenuEnable(config.securityConfig),
    },
  ];
};

/**
 * These rows depend on no condition, so `getMenuEntries` doesn't filter them. Setting `hidden` on
 * one has no effect unless a filter is added there.
 */
const OnlinePurchaseInfoDrawer = (): MenuRow[] => [
  { title: strings('title.myLists'), image: 'book-open', open: openOwnLists() },
  { title: strings('title.replacementCriteria'), image: 'refresh', open: openScene('replacementCriteria') },
  { title: strings('drawer.recipes'), image: 'cup', open: openScene('recipes') },
  { title: strings('drawer.payment'), image: 'wallet', open: openCmsPage(PagesCms.PAYMENT) },
  { title: strings('drawer.returns'), image: 'reload', open: openCmsPage(PagesCms.RETURNS) },
  {
    title: strings('label.purchaseConditions'),
    image: 'icShoppingCart',
    open: openCmsPage(PagesCms.PURCHARSECONDITIONS),
  },
  { title: strings('drawer.deliveryConditions'), image: 'icCar', open: openCmsPage(PagesCms.DELIVERYCONDITIONS) },
];

/**
 * Like the online shopping rows, these are neither conditional nor filtered.
 */
const CorporateInfoDrawer = (): MenuRow[] => [
  { title: strings('drawer.news'), image: 'icNews', open: openScene('news') },
  { title: strings('drawer.employ'), image: 'briefcase', open: openScene('job') },
  {
    title: strings('drawer.vmCard', { appName: strings('global.appName') }),
    image: 'credit-card',
    open: openCmsPage(PagesCms.VELMARKETCARD),
  },
  { title: strings('title.foundationCorvane'), image: 'share', open: openUrl(settings.FOUNDATION_URL) },
];

/**
 * Only the row about device identifiers is conditional. It appears while tracking is granted, so
 * `getMenuEntries` has to filter this list.
 */
const CustomerServiceDrawer = ({ config, isTracked }: MenuConditions): MenuRow[] => [
  { title: strings('drawer.privacyPolicy'), image: 'icPrivacy', open: openCmsPage(PagesCms.PRIVACYPOLICY) },
  { title: strings('drawer.cookiesPolicy'), image: 'icCookies', open: openCmsPage(PagesCms.COOKIESPOLICY) },
  { title: strings('drawer.legalWarning'), image: 'icOrder', open: openCmsPage(PagesCms.LEGALWARNING) },
  { title: strings('drawer.secureConnection'), image: 'icPadlock', open: openCmsPage(PagesCms.SECURECONNECTION) },
  {
    title: RGPDInfoHelper.getRGPDModalConfigTitle(config.rgpdInfo) || strings('label.deviceIdentifiersNotice'),
    image: 'icWarning',
    // Calls the router directly because this scene takes options, which `openScene` can't pass.
    open: () => RouteManager.route(RouteManager.lightBoxConsentMode, { openOptions: true, hiddenClose: true }),
    hidden: !isTracked,
  },
  { title: strings('drawer.contact'), image: 'bubble', open: openScene('contact') },
];

/** Returns the rows for the configured social networks. */
const createSocialMediaPressableLink = (list: Configuration['footerSocialMedia']): MenuRow[] =>
  (list ?? []).map(({ title = '', image, url = '' }) => ({
    title,
    image: 'globe',
    imageUrl: image,
    open: openUrl(url),
  }));

/**
 * Used only if the configuration lists no social networks. Facebook has two URLs: `openUrl` tries
 * them in order, so the app's URL comes first and the other one is opened if the phone can't open
 * it.
 */
const SocialMediaDrawer = (): MenuRow[] => [
  { title: strings('drawer.twitter'), image: 'social-twitter', open: openUrl(settings.TWITTER_URL) },
  {
    title: strings('drawer.facebook'),
    image: 'social-facebook',
    open: openUrl(settings.FACEBOOK_APP_URL, settings.FACEBOOK_URL),
  },
  { title: strings('drawer.instagram'), image: 'social-instagram', open: openUrl(settings.INSTAGRAM_URL) },
  { title: strings('drawer.pinterest'), image: 'social-pinterest', open: openUrl(settings.PINTEREST_URL) },
  { title: strings('drawer.youtube'), image: 'social-youtube', open: openUrl(settings.YOUTUBE_URL) },
];

/**
 * Works for sections and rows alike. A missing `hidden` counts as false, so entries are visible
 * unless they say otherwise.
 */
const isEntryVisible = ({ hidden = false }: MenuEntry) => !hidden;

/** Returns the visible entries of the menu, from top to bottom. */
export function getMenuEntries(conditions: MenuConditions): MenuEntry[] {
  const { deliveryTopbarConfig: delivery, footerSocialMedia, sectionEcoVemo: eco } = conditions.config;
  // A missing list becomes an empty one, so the length check below covers both cases. One
  // configured network is enough to replace the whole built-in list; the two are never merged.
  const socialLinks = createSocialMediaPressableLink(footerSocialMedia);
  // The array's order is the order on screen. The first entry has no `hidden`, so it is present
  // for guests too, and the screen relies on the first entry to choose the section that is open at
  // the start.
  const entries: MenuEntry[] = [
    { title: strings('placeholder.username'), image: 'user', rows: UserDrawer(conditions).filter(isEntryVisible) },
    { title: strings('title.onlineShopping'), image: 'icShopOnline', rows: OnlinePurchaseInfoDrawer() },
    {
      title: delivery?.text || strings('drawer.deliveryConditions'),
      image: 'deliveryConditions',
      open: delivery?.cms ? openCmsPage(delivery.cms) : undefined,
      hidden: !delivery?.enabled,
    },
    { title: strings('title.ourShops'), image: 'home', open: openScene('shop') },
    { title: strings('title.corporateInformation'), image: 'info', rows: CorporateInfoDrawer() },
    {
      title: strings('title.customerSupport'),
      image: 'icCall',
      rows: CustomerServiceDrawer(conditions).filter(isEntryVisible),
    },
    {
      title: strings('drawer.followUsOn'),
      image: 'globe',
      rows: socialLinks.length > 0 ? socialLinks : SocialMediaDrawer(),
    },
    {
      title: eco?.title || strings('title.sustainability'),
      image: 'icSustainability',
      open: openUrl(eco?.url ?? ''),
      hidden: !eco?.available,
    },
    { title: strings('title.appVersion'), image: 'screen-smartphone', open: openScene('appVersion') },
  ];
  // Removes hidden top-level entries only. The rows inside sections were filtered above, where
  // needed.
  return entries.filter(isEntryVisible);
}
