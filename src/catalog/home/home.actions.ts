import { LightBoxRGPD, RGPDInfoHelper } from '@/account/consent/rgpd.rules';
import { addPopupLogin } from '@/account/login/popupLogin.actions';
import { apiGetCustomerModalAlerts } from '@/account/modalAlerts/modalAlerts.actions';
import { checkShowModalPolitics } from '@/account/session/extraInfo.actions';
import { isLoggedIn, selectStoreCode } from '@/account/session/session.rules';
import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchQuery } from '@/api/fetchQuery';
import { isFailed } from '@/api/result';
import { retryLater } from '@/api/retryLater';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics';
import { setAppData } from '@/app/configuration/app.state';
import { RouteManager } from '@/app/router/RouteManager';
import { loadScreens } from '@/app/router/lazyScreen';
import type { AppThunk } from '@/app/store';
import { clearDataAnniversary } from '@/campaigns/anniversary/anniversary.state';
import { showDeliveryBarAgain } from '@/orders/tracking/trackingDelivery.actions';
import { openBannerProductList, openBannerUrl, prepareBannerProduct } from '../banners/banners.actions';
import {
  type Banner,
  BannerType,
  bannerCategories,
  bannerTitle,
  bannerType,
  bannerValue,
} from '../banners/banners.rules';
import { apiGetCart } from '../cart/cart.actions';
import { apiGetCategories } from '../categories/categories.actions';
import { refetchOpenProduct } from '../product/product.actions';
import { resumePendingOrders } from '@/checkout/checkout/pendingOrders.actions';
import { apiGetCorrivelaCheck } from '@/checkout/corrivela/corrivela.actions';
import { apiGetTaquilla } from '@/checkout/shipping/pickupPlaces.actions';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { apiGetFastPassBook } from '@/instore/fastPass/fastPass.actions';
import { calculateDiffTimeUserLocalizated } from '@/instore/presence/presenceEnd.actions';
import { apiGetShop } from '@/instore/shops/shop.actions';
import { getHomes } from '../catalog.endpoints';
import { getHomesFailed, getHomesStart, getHomesSuccess, setHomeDataState, setLoadingState } from './home.state';

/** Refetches the home in the background. Shows neither the loading state nor an error. */
export const refetchHome = () =>
  fetchAndStore(getHomes(), { staleIfChanged: selectStoreCode, succeeded: getHomesSuccess });

/** Fetches the home's blocks. After a failure, the earlier ones stay, and the app retries in the background. */
export const apiGetHome =
  (showsError = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(getHomesStart());
    const result = await dispatch(
      fetchQuery(getHomes(), { staleIfChanged: selectStoreCode, busy: setLoadingState, showsError }),
    );
    if (result.is === 'done') {
      dispatch(getHomesSuccess(result.data));
      // At the start, the customer may have opened a product from the saved home, with its old price.
      dispatch(refetchOpenProduct());
    }
    if (!isFailed(result)) return;
    dispatch(getHomesFailed(result.is));
    void dispatch(retryLater('home', async () => !isFailed(await dispatch(refetchHome()))));
  };

/**
 * Fetches the home and the lockers, and a customer's own data, such as the cart. May also open the chain's popup, or
 * ask the customer to accept the privacy policy.
 */
export const fetchHomeData = (): AppThunk => (dispatch, getState) => {
  const state = getState();
  const isCustomer = isLoggedIn(state);
  const email = state.AccessDataReducer.emailOriginal;
  if (isCustomer) {
    void dispatch(apiGetCustomerModalAlerts());
    // The chain's popup is due at intervals, counted for each e-mail address. Without an address, all customers would
    // share one interval.
    if (email) dispatch(addPopupLogin(email));
    dispatch(checkShowModalPolitics());
  }
  void dispatch(apiGetHome());
  if (isCustomer && state.HomeReducer.loadApiCart) {
    void dispatch(apiGetCart());
    void dispatch(apiGetMyScheduleReservation());
  }
  dispatch(setHomeDataState({ prop: 'loadApiCart', value: true }));
  if (isCustomer) void dispatch(resumePendingOrders());
  void dispatch(apiGetTaquilla());
  if (isCustomer) void dispatch(apiGetFastPassBook(true));
};

/** Fetches the app's main data, such as the home, the cart, the categories and the shops. */
const fetchAppData = (): AppThunk => (dispatch) => {
  dispatch(fetchHomeData());
  void dispatch(apiGetCategories());
  void dispatch(apiGetShop());
  void dispatch(apiGetCorrivelaCheck());
  dispatch(calculateDiffTimeUserLocalizated());
};

const askForConsent = () =>
  RouteManager.route(RouteManager.lightBoxConsentMode, {
    typeRGPD: LightBoxRGPD.ACCEPT_POLITICS,
  });

/**
 * Fetches the app's data and asks for consent when the home mounts, not when the customer returns to its tab. From then
 * on, the app opens deep links and push messages.
 */
export const loadHomeScreen = (): AppThunk => (dispatch, getState) => {
  dispatch(showDeliveryBarAgain());
  dispatch(setAppData({ prop: 'appIsReady', value: true }));
  if (!getState().HomeReducer.loadApiHomes) {
    dispatch(setHomeDataState({ prop: 'loadApiHomes', value: true }));
    return;
  }
  dispatch(fetchAppData());
  const { AppReducer, ConsentModeReducer } = getState();
  const hasText = RGPDInfoHelper.getRGPDModalText(AppReducer.rgpdInfo) !== '';
  if (hasText && !ConsentModeReducer.userShownModal) askForConsent();
};

/** Runs `open`, which needs a postal code. Asks for one first if it is missing. */
const withPostalCode =
  (open: () => void): AppThunk =>
  (_, getState) => {
    if (getState().UserReducer.postalCode) return open();
    RouteManager.route(RouteManager.postalCode, {
      showLoginButton: false,
      onSelectDeliveryZoneEnd: () => {
        RouteManager.pop();
        open();
      },
    });
  };

const openAnniversary = (): AppThunk => (dispatch, getState) => {
  const campaign = getState().AppReducer.anniversary2020;
  if (!campaign?.is_active) return AlertManager.singleAlert(campaign?.message_out_promotion ?? '');
  dispatch(clearDataAnniversary());
  RouteManager.route(RouteManager.anniversaryContainer, { title: campaign?.title });
};

/**
 * Opens the list of shops in the tab "More". The shops' own tab is only for customers, and may still show another
 * screen.
 */
function openShopFinder() {
  RouteManager.route(RouteManager.myAccountGroup);
  RouteManager.route(RouteManager.shop);
}

/** Offers to enter or leave the seasonal sale, or to enter the express delivery. Their code is loaded lazily. */
const offerOnlineStore =
  (name: 'checkBlackFriday' | 'openCorrivela'): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const screens = await loadScreens().catch(() => showError({ is: 'networkError' }));
    if (screens) dispatch(screens[name]());
  };

export const pressHomeBanner =
  (banner: Banner): AppThunk =>
  (dispatch, getState) => {
    const [type, value] = [bannerType(banner), bannerValue(banner)];
    if (!type && !value) return;
    const categories = bannerCategories(banner)
      .map(({ name }) => name)
      .join(', ');
    const { storeCode } = getState().UserReducer;
    AnalyticsManager.AnalyticsEventHomeBannerClick(bannerTitle(banner), categories, type, value, storeCode);
    switch (type) {
      case BannerType.BANNER:
        return openBannerUrl(banner);
      case BannerType.BANNER_CATEGORY:
        return dispatch(withPostalCode(() => dispatch(openBannerProductList(banner))));
      case BannerType.BANNER_PRODUCT:
        return dispatch(withPostalCode(dispatch(prepareBannerProduct(banner))));
      case BannerType.BANNER_SECTION:
        return RouteManager.route(RouteManager.recipes);
      case BannerType.BANNER_SPONSORED:
        return RouteManager.route(RouteManager.sponsored);
      case BannerType.BANNER_SHOP:
        return openShopFinder();
      case BannerType.BANNER_CORRIVELA:
        return void dispatch(offerOnlineStore('openCorrivela'));
      case BannerType.BANNER_ANNIVERSARY:
        return dispatch(openAnniversary());
      case BannerType.BANNER_BLACK_FRIDAY:
        return void dispatch(offerOnlineStore('checkBlackFriday'));
      default:
    }
  };
