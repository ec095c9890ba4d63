import { lazyScreen, scene } from '@/app/router/scene';
import type { VemoTurnItem } from './queueTurn/vemoTurn.state';
import type { Shop } from './shops/shop.state';

export type FastPassAffluenceParams = {
  /** The shop to show if `loadOtherShop` is true. Otherwise the screen shows the current shop. */
  otherShop?: Shop;
  loadOtherShop?: boolean;
};

export type ScanParams = {
  /** True if the camera reads EAN-13 barcodes. Otherwise it reads QR codes. */
  isProduct?: boolean;
  /** Called with the scanned code. Without a callback, the app opens the product with this barcode. */
  callback?: (code: string) => void;
  /**
   * True if the screen explains how to scan a paper ticket. Leave it out to show the button for recently scanned
   * products.
   */
  modalInfo?: boolean;
  descriptionText?: string;
  /** True if the screen has no navigation bar, and needs a close button of its own. */
  hasClose?: boolean;
};

export type ShopMapParams = {
  /** True if the customer wants to change the current shop. The screen ignores this parameter. */
  changeShop?: boolean;
};

export type ShopMapDetailParams = {
  /**
   * True if the customer chooses a shop to see how crowded it is. Otherwise the chosen shop becomes the current one.
   */
  isFastPass?: boolean;
  /** Only with `isFastPass`: true for shops near the customer, false for those of the chosen island or town. */
  isCurrentPosition?: boolean;
};

export type VemoTurnFullViewParams = { item?: VemoTurnItem };

export type ShopInfoParams = {
  text: string;
  /** Called by the button that changes the shop. Without a callback, this button is hidden. */
  callbackSuccess?: () => void;
  callbackCancel?: () => void;
};

export type WifiInfoParams = { title: string; longDescription: string };

export const instoreScenes = {
  shopHome: scene(lazyScreen('ShopHomeScreen'), {
    forCustomers: { openShopHome: true },
    title: 'shopHome.shopHomeTop.shopPurchase',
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
