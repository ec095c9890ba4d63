import { useMemo } from 'react';
import { useOwnChoice } from '@/app/router/useOwnData';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { chooseCardType } from './wallet.actions';
import { WalletHelper } from './wallet.rules';
import type { WalletCardType } from './wallet.state';

/**
 * Returns the details of the chosen card type, or an empty object while they are unknown. Another scene's choice doesn't
 * change it.
 */
export function useChosenCardType(): Partial<WalletCardType> {
  const dispatch = useAppDispatch();
  const wallet = useAppSelector(({ WalletReducer }) => WalletReducer);
  const { cardId, cardName, cardType, isVemoBP } = wallet;
  const chosen = useMemo(() => ({ cardId, cardName, cardType, isVemoBP }), [cardId, cardName, cardType, isVemoBP]);
  useOwnChoice(chosen, (own) => dispatch(chooseCardType(own)));
  return WalletHelper.getCardTypesDataById(wallet.cardTypesData, cardId);
}
