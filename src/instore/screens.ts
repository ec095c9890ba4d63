export { FastPassAffluenceScreen } from './fastPass/FastPassAffluenceScreen';
export { FastPassQRScreen } from './fastPass/FastPassQRScreen';
export { FastPassReservationScreen } from './fastPass/FastPassReservationScreen';
export { VemoTurnFullViewScreen } from './queueTurn/VemoTurnFullViewScreen';
export { VemoTurnScreen } from './queueTurn/VemoTurnScreen';
export { ScanRecentScreen } from './scan/ScanRecentScreen';
export { ScanScreen } from './scan/ScanScreen';
export { ShopCheckoutScreen } from './shops/ShopCheckoutScreen';
