import { openLoginLink } from '@/account/login/loginToken.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { set360StoreCode, userLocalized } from '@/instore/presence/presence.actions';
import { getShopByOfflineStoreCode, getShopVemoTurnEnabled, getW540Enable } from '@/instore/shops/shops.rules';
import { settings } from '@/platform/settings';
import { choosePurchase, openPurchaseScene } from './purchase';
import { waitForShopsOrTimeout } from './waitUntilReady';
import { UniversalLinksManager, getLinkKey, parseLinkQuery } from './universalLink.rules';

/** Opens the services of the shop with the given code, if it has any. */
const openInShopPresence =
  (code: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(waitForShopsOrTimeout());
    const shop = getShopByOfflineStoreCode(code, getState().ShopReducer.data);
    if (!getW540Enable(shop)) return;
    dispatch(userLocalized());
    dispatch(set360StoreCode(code));
    const hasTurns = getShopVemoTurnEnabled(shop);
    RouteManager.route(hasTurns ? RouteManager.vemoTurn : RouteManager.tabShop, { type: 'interrupt' });
  };

/** Opens the purchase whose delivery the customer is asked to rate. */
const openPurchaseToRate =
  (id: string, isTicket: boolean): AppThunk =>
  (dispatch, getState) => {
    if (!isLoggedIn(getState())) return RouteManager.route(RouteManager.register, { type: 'interrupt' });
    if (!id) return;
    dispatch(choosePurchase({ id, isTicket }));
    openPurchaseScene(isTicket ? 'digitalTicketGroup' : 'ordersGroup');
  };

/** Any app can send a deep link. Only those of the company's site are allowed. */
const isCompanyUrl = (url: string) =>
  url
    .toLowerCase()
    .replace(/^http:/, 'https:')
    .startsWith(`https://${settings.LINK_HOST}/`);

/** Handles a deep link of the company's site. Ignores all other URLs. */
export const getUniversalLink =
  (url: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (!isCompanyUrl(url)) return;
    const { offline_store_code: code = '', id = '', type, hash = '', user = '' } = parseLinkQuery(url);
    switch (getLinkKey(url)) {
      case UniversalLinksManager.VEMO_TURN:
        return dispatch(openInShopPresence(code));
      case UniversalLinksManager.RATE_SAD:
        return dispatch(openPurchaseToRate(id, type === '1'));
      case UniversalLinksManager.VM_LOGIN:
        return dispatch(openLoginLink({ hash, user }));
    }
  };
