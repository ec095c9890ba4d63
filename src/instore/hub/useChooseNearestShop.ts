import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { useIsAppInBackground } from '@/app/router/useIsVisible';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { chooseNearestShop } from './hub.actions';

/**
 * Runs `chooseNearestShop` when the screen opens, when the app returns from the background, and after a manual choice.
 * Waits for the shops and the customer's consent: after a login, both may still be loading. Call the returned function
 * with a search that the customer has started: it replaces a pending one, which would ask for the permission again.
 */
export function useChooseNearestShop(): (search: Promise<unknown>) => void {
  const dispatch = useAppDispatch();
  const isAway = useIsAppInBackground();
  const isShown = useIsFocused();
  const isPossible = useAppSelector(
    ({ ShopReducer, UserExtraInfoReducer }) => UserExtraInfoReducer.acceptLocation && ShopReducer.data.length > 0,
  );
  const chosenAt = useAppSelector(({ ShopHomeReducer }) => ShopHomeReducer.choice?.madeAt);
  const isDue = useRef(true);
  const isSearching = useRef(false);

  const onSearch = useCallback((search: Promise<unknown>) => {
    isDue.current = false;
    isSearching.current = true;
    void search.finally(() => {
      isSearching.current = false;
    });
  }, []);

  useEffect(() => {
    // Find out where the customer is at the time of the choice: it counts until they are somewhere else.
    if (chosenAt) isDue.current = true;
  }, [chosenAt]);

  useEffect(() => {
    if (isAway) {
      // Android's permission dialog also sends the app to the background. Without this check, the dialog would appear
      // again after a refusal.
      if (!isSearching.current) isDue.current = true;
    } else if (isShown && isPossible && isDue.current) {
      onSearch(dispatch(chooseNearestShop()));
    }
  }, [dispatch, isAway, isPossible, isShown, onSearch]);

  return onSearch;
}
