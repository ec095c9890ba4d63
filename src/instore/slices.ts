/*
 * Gathers the slices of the in-store features in one list. `as const` makes it a read-only tuple,
 * which keeps the type of each slice by position.
 */
import { FastPassReducer } from './fastPass/fastPass.state';
import { BeaconsReducer } from './presence/beacons.state';
import { VemoTurnReducer } from './queueTurn/vemoTurn.state';
import { ScanReducer } from './scan/scan.state';
import { ShopReducer } from './shops/shop.state';
import { ShopHomeReducer } from './shops/shopHome.state';
import { WifiReducer } from './wifi/wifi.state';

export const instoreSlices = [
  BeaconsReducer,
  FastPassReducer,
  ScanReducer,
  ShopHomeReducer,
  ShopReducer,
  VemoTurnReducer,
  WifiReducer,
] as const;
