import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { apiGetGiftCards } from './giftCards.actions';

/** The customer's gift cards, read whenever a screen shows them, and what `LoadStatus` says of them. */
export const useGiftCards = () => ({
  cards: useAppSelector(({ GiftCardReducer }) => GiftCardReducer.dataGiftCards),
  ...useLoadOnFocus(apiGetGiftCards),
});
