import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { apiGetGiftCards } from './giftCards.actions';

/** Fetches the gift cards each time the screen appears. Returns them with the props of `LoadStatus`. */
export const useGiftCards = () => ({
  cards: useAppSelector(({ GiftCardReducer }) => GiftCardReducer.dataGiftCards),
  ...useLoadOnFocus(apiGetGiftCards),
});
