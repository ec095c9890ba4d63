import { useLoadWhenShown } from '@/api/useLoadWhenShown';
import { useAppSelector } from '@/app/store';
import { apiGetGiftCards } from './giftCards.actions';

/** The customer's gift cards, read whenever a screen shows them, and what `NoContent` says of them. */
export function useGiftCards() {
  const { isLoading, onRetry } = useLoadWhenShown(apiGetGiftCards);
  const { dataGiftCards, ...state } = useAppSelector(({ GiftCardReducer }) => GiftCardReducer);
  return { cards: dataGiftCards, isLoading: isLoading || state.isLoading, failure: state.failure, onRetry };
}
