import { load, scene } from '@/app/router/scene';
import type { VemoTurnItem } from './queueTurn/vemoTurn.state';
import type { Shop } from './shops/shop.state';

export type FastPassAffluenceParams = {
  /** Shown in place of the customer's current shop, when `loadOtherShop` is set. */
  otherShop?: Shop;
  loadOtherShop?: boolean;
};

export type ScanParams = {
  /** Reads product barcodes; else QR codes. */
  isProduct?: boolean;
  /** Gets the code, which is looked up as a product's when nobody takes it. */
  callback?: (code: string) => void;
  /** A paper ticket is to be scanned. When it is left out, the recent scans are offered. */
  modalInfo?: boolean;
  descriptionText?: string;
  /** The scene has no bar: it is closed from within. */
  hasClose?: boolean;
};

export type ShopMapParams = {
  /** The customer chooses the shop whose services they use. */
  changeShop?: boolean;
};

export type ShopMapDetailParams = {
  /** The shop is chosen for its affluence, not as the current one. */
  isFastPass?: boolean;
  /** Shops near the customer, not those of an island or a town. */
  isCurrentPosition?: boolean;
};

export type VemoTurnFullViewParams = { item?: VemoTurnItem };

export type ShopInfoParams = {
  text: string;
  /** Without it there is no button to change the shop. */
  callbackSuccess?: () => void;
  callbackCancel?: () => void;
};

export type WifiInfoParams = { title: string; longDescription: string };

export const instoreScenes = {
  shopHome: scene(load('ShopHomeScreen'), {
    forCustomers: { openShopHome: true },
    title: 'shopHome.shopHomeTop.shopPurchase',
    back: 'none',
  }),

  shop: scene(load('ShopScreen'), { title: 'title.ourShops' }),
  shopDetails: scene(load('ShopDetailsScreen'), { title: 'title.storeInformation' }),
  shopMap: scene<ShopMapParams>(load('ShopMapScreen'), { title: 'title.storeSearch' }),
  shopMapDetail: scene<ShopMapDetailParams>(load('ShopMapDetailScreen'), { title: 'title.storeSearch' }),
  shopCheckout: scene(load('ShopCheckoutScreen'), { bar: 'none' }),
  lightBoxShopInfo: scene<ShopInfoParams>(load('ShopInfoLightBox')),

  fastPassAffluence: scene<FastPassAffluenceParams>(load('FastPassAffluenceScreen'), {
    title: 'title.affluence',
    bar: 'title',
  }),
  fastPassShop: scene(load('FastPassShopScreen'), { title: 'title.storeSearch', bar: 'title' }),
  fastPassReservation: scene(load('FastPassReservationScreen'), { title: 'title.fastPass', bar: 'title' }),
  fastPassQR: scene(load('FastPassQRScreen'), { forCustomers: true, title: 'title.fastPass', bar: 'title' }),

  vemoTurn: scene(load('VemoTurnScreen'), {
    forCustomers: { openVemoTurn: true },
    title: 'vemoTurn.title',
    back: 'labelled',
  }),
  vemoTurnFullView: scene<VemoTurnFullViewParams>(load('VemoTurnFullViewScreen'), { forCustomers: true, bar: 'none' }),

  scan: scene<ScanParams>(load('ScanScreen'), { title: 'title.scan' }),
  scanRecent: scene(load('ScanRecentScreen'), { title: 'title.recentlyScanned' }),

  wifi: scene(load('WifiScreen'), { forCustomers: true, title: 'wifi.title', back: 'labelled' }),
  lightBoxWifi: scene<WifiInfoParams>(load('WifiLightBox')),
};
