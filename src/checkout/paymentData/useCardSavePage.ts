import { useCallback } from 'react';
import { useLoad } from '@/api/useLoad';
import { useAppDispatch } from '@/app/store';
import { type CardSaveOrigin, apiGetUrlCardSave, showCardSavingResult } from './paymentData.actions';

/**
 * Fetches the URL of the gateway's page for saving a card. When the customer has finished, calls `close`, shows whether
 * the card was saved, and fetches a new URL: each page can be used once. The returned object contains the props of
 * `CardSavePage`.
 */
export function useCardSavePage(origin: CardSaveOrigin, close: () => void) {
  const dispatch = useAppDispatch();
  const load = useCallback(() => apiGetUrlCardSave(origin), [origin]);
  const loading = useLoad(load);
  const onEnd = (isSaved: boolean) => {
    close();
    dispatch(showCardSavingResult(isSaved));
    loading.onRetry();
  };
  return { ...loading, onEnd };
}
