import { useCallback } from 'react';
import { useLoad } from '@/api/useLoad';
import { useAppDispatch } from '@/app/store';
import { type CardSaveOrigin, apiGetUrlCardSave, endCardSaving } from './paymentData.actions';

/**
 * Has a page ready on which the customer can save a card, and a new one after each that has ended:
 * `const saving = useCardSaving('account', close)`, and `<CardSavePage {...saving} />` while the customer saves one.
 */
export function useCardSaving(origin: CardSaveOrigin, close: () => void) {
  const dispatch = useAppDispatch();
  const load = useCallback(() => apiGetUrlCardSave(origin), [origin]);
  const loading = useLoad(load);
  const onEnd = (isSaved: boolean) => {
    close();
    dispatch(endCardSaving(isSaved));
    loading.onRetry();
  };
  return { ...loading, onEnd };
}
