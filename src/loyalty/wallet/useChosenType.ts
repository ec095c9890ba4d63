import { useAppSelector } from '@/app/store';
import { WalletHelper } from './wallet.rules';
import type { WalletCardType } from './wallet.state';

/** What the chain says of the kind of card that is being added. */
export const useChosenType = (): Partial<WalletCardType> =>
  useAppSelector(({ WalletReducer }) =>
    WalletHelper.getCardTypesDataById(WalletReducer.cardTypesData, WalletReducer.cardId),
  );
