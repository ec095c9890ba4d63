import type { Shop } from './shop.state';

/** The last shop of the list that has the code. */
export const getShopByOfflineStoreCode = (code: string, shops: readonly Shop[]): Shop | null =>
  shops.findLast(({ offline_store_code }) => offline_store_code === code) ?? null;

/** The shop runs the in-shop service platform. */
export const getW540Enable = (shop?: Shop | null): boolean => shop?.w540_enabled ?? false;

/** The shop's counters hand out queue turns. */
export const getShopVemoTurnEnabled = (shop?: Shop | null): boolean => shop?.vemoturno_enabled ?? false;
