import { lazyScreen, scene } from '@/app/router/scene';
import type { VemoTurnItem } from './queueTurn/vemoTurn.state';
import type { Shop } from './shops/shop.state';

export type FastPassAffluenceParams = {
  /** The shop to show if `loadOtherShop` is true. Otherwise the current one is shown. */
  otherShop?: Shop;
  loadOtherShop?: boolean;
};

export type ScanParams = {
  /** Reads product barcodes. Otherwise QR codes. */
  isProduct?: boolean;
  /** Gets the code. Without it, the product with this barcode opens. */
  callback?: (code: string) => void;
  /** Explains how to scan a paper ticket. `undefined` shows the button for recent scans. */
  modalInfo?: boolean;
  descriptionText?: string;
  /** Shows a close button, because the screen has no navigation bar. */
  hasClose?: boolean;
};

export type ShopMapParams = {
  /** Chooses the current shop. */
  changeShop?: boolean;
};

export type ShopMapDetailParams = {
  /** Chooses a shop to see how crowded it is. Otherwise it becomes the current shop. */
  isFastPass?: boolean;
  /** Shows the shops near the customer. Otherwise those of the chosen island or town. */
  isCurrentPosition?: boolean;
};

export type VemoTurnFullViewParams = { item?: VemoTurnItem };

export type ShopInfoParams = {
  text: string;
  /** Called by the button that changes the shop. Without it, there is no button. */
  callbackSuccess?: () => void;
  callbackCancel?: () => void;
};

export type WifiInfoParams = { title: string; longDescription: string };

export const instoreScenes = {
  shopHome: scene(lazyScreen('ShopHomeScreen'), {
    forCustomers: { openShopHome: true },
    title: 'shopHome.shopHomeTop.shopPurchase',
    back: 'none',
  }),

  shop: scene(lazyScreen('ShopScreen'), { title: 'title.ourShops' }),
  shopDetails: scene(lazyScreen('ShopDetailsScreen'), { title: 'title.storeInformation' }),
  shopMap: scene<ShopMapParams>(lazyScreen('ShopMapScreen'), { title: 'title.storeSearch' }),
  shopMapDetail: scene<ShopMapDetailParams>(lazyScreen('ShopMapDetailScreen'), { title: 'title.storeSearch' }),
  shopCheckout: scene(lazyScreen('ShopCheckoutScreen'), { bar: 'none' }),
  lightBoxShopInfo: scene<ShopInfoParams>(lazyScreen('ShopInfoLightBox')),

  fastPassAffluence: scene<FastPassAffluenceParams>(lazyScreen('FastPassAffluenceScreen'), {
    title: 'title.affluence',
    bar: 'title',
  }),
  fastPassShop: scene(lazyScreen('FastPassShopScreen'), { title: 'title.storeSearch', bar: 'title' }),
  fastPassReservation: scene(lazyScreen('FastPassReservationScreen'), { title: 'title.fastPass', bar: 'title' }),
  fastPassQR: scene(lazyScreen('FastPassQRScreen'), { forCustomers: true, title: 'title.fastPass', bar: 'title' }),

  vemoTurn: scene(lazyScreen('VemoTurnScreen'), {
    forCustomers: { openVemoTurn: true },
    title: 'vemoTurn.title',
    back: 'labelled',
  }),
  vemoTurnFullView: scene<VemoTurnFullViewParams>(lazyScreen('VemoTurnFullViewScreen'), {
    forCustomers: true,
    bar: 'none',
  }),

  scan: scene<ScanParams>(lazyScreen('ScanScreen'), { title: 'title.scan' }),
  scanRecent: scene(lazyScreen('ScanRecentScreen'), { title: 'title.recentlyScanned' }),

  wifi: scene(lazyScreen('WifiScreen'), { forCustomers: true, title: 'wifi.title', back: 'labelled' }),
  lightBoxWifi: scene<WifiInfoParams>(lazyScreen('WifiLightBox')),
};
