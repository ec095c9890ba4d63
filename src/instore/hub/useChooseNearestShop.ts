import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { useIsAppInBackground } from '@/app/router/useIsVisible';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { chooseNearestShop } from './hub.actions';

/**
 * Runs `chooseNearestShop` when the screen opens, when the app returns from the background, and after the current shop
 * has changed. Waits for the shops and the customer's consent: after a login, both may still be loading. Call the
 * returned function with a search that the customer has started: it replaces a pending one, which would ask for the
 * permission again.
 */
export function useChooseNearestShop(): (search: Promise<unknown>) => void {
  const dispatch = useAppDispatch();
  const isAway = useIsAppInBackground();
  const isShown = useIsFocused();
  const isPossible = useAppSelector(
    ({ ShopReducer, UserExtraInfoReducer }) => UserExtraInfoReducer.acceptLocation && ShopReducer.data.length > 0,
  );
  /** Changes with the current shop, and with each manual choice. */
  const shopKey = useAppSelector(({ ShopHomeReducer: { shop, choice } }) => `${shop?.id} ${choice?.madeAt}`);
  const searchedKey = useRef('');
  /** True if the next search may ask for the permission. */
  const mayAsk = useRef(true);
  const pendingSearches = useRef(0);

  const onSearch = useCallback((search: Promise<unknown>) => {
    mayAsk.current = false;
    pendingSearches.current += 1;
    void search.finally(() => {
      pendingSearches.current -= 1;
    });
  }, []);

  useEffect(() => {
    if (isAway) {
      // Android's permission dialog also sends the app to the background. Without this check, the dialog would appear
      // again after a refusal.
      if (pendingSearches.current === 0) mayAsk.current = true;
    } else if (isShown && isPossible && (mayAsk.current || searchedKey.current !== shopKey)) {
      // A manual choice counts until the customer is somewhere else: find out where they are now. The account may also
      // have changed the shop to another phone's.
      searchedKey.current = shopKey;
      onSearch(dispatch(chooseNearestShop({ asks: mayAsk.current })));
    }
  }, [dispatch, isAway, isPossible, isShown, onSearch, shopKey]);

  return onSearch;
}
