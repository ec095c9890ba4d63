import { useLoad } from '@/api/useLoad';
import { useAppSelector } from '@/app/store';
import { apiGetGiftCards } from './giftCards.actions';

/** The customer's gift cards, read when a screen opens and after each change, and what `NoContent` says of them. */
export function useGiftCards() {
  const { isLoading, onRetry } = useLoad(apiGetGiftCards);
  const { dataGiftCards, ...state } = useAppSelector(({ GiftCardReducer }) => GiftCardReducer);
  return { cards: dataGiftCards, isLoading: isLoading || state.isLoading, failure: state.failure, onRetry };
}
