import { useAppSelector } from '@/app/store';
import { WalletHelper } from './wallet.rules';
import type { WalletCardType } from './wallet.state';

/** Details of the chosen card type; an empty object while they are unknown. */
export const useChosenCardType = (): Partial<WalletCardType> =>
  useAppSelector(({ WalletReducer }) =>
    WalletHelper.getCardTypesDataById(WalletReducer.cardTypesData, WalletReducer.cardId),
  );
