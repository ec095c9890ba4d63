import { CouponsReducer } from './coupons/coupons.state';
import { GiftCardReducer } from './giftCards/giftCards.state';
import { MyVemitosReducer } from './vemitos/myVemitos.state';
import { VemoBPReducer } from './vemoBP/vemoBP.state';
import { WalletReducer } from './wallet/wallet.state';

export const loyaltySlices = [WalletReducer, GiftCardReducer, CouponsReducer, MyVemitosReducer, VemoBPReducer] as const;
