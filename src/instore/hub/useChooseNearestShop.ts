import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useIsAppInBackground } from '@/app/router/useIsVisible';
import { useAppDispatch } from '@/app/store';
import { chooseNearestShop } from './hub.actions';

/** Runs `chooseNearestShop` when the screen opens, and when the app returns from the background. */
export function useChooseNearestShop(): void {
  const dispatch = useAppDispatch();
  const isAway = useIsAppInBackground();
  const isShown = useIsFocused();
  const isDue = useRef(true);
  const isSearching = useRef(false);

  useEffect(() => {
    if (isAway) {
      // Android's permission dialog also sends the app to the background. Without this check, the dialog would appear
      // again after a refusal.
      if (!isSearching.current) isDue.current = true;
    } else if (isShown && isDue.current) {
      isDue.current = false;
      isSearching.current = true;
      void dispatch(chooseNearestShop()).finally(() => {
        isSearching.current = false;
      });
    }
  }, [dispatch, isAway, isShown]);
}
