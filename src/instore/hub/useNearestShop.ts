import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useIsAppInBackground } from '@/app/router/useIsVisible';
import { useAppDispatch } from '@/app/store';
import { chooseNearestShop } from './hub.actions';

/** Looks for the nearest shop when the scene opens, and when it is shown after the app was away: a shop may be, too. */
export function useNearestShop(): void {
  const dispatch = useAppDispatch();
  const isAway = useIsAppInBackground();
  const isShown = useIsFocused();
  const isDue = useRef(true);
  const isSearching = useRef(false);

  useEffect(() => {
    if (isAway) {
      // Android's questions about the position hide the app, too: who says no isn't asked again and again.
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
