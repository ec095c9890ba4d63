import { NavigationContext, NavigationRouteContext, useIsFocused } from '@react-navigation/native';
import { useContext, useEffectEvent, useLayoutEffect, useRef } from 'react';

/**
 * Restores a scene's data after another scene has replaced it in their common slice. `isOwn` is true while the slice
 * contains the scene's own `data`. When the customer returns and it doesn't, `restore` is called with the last own data,
 * before the other scene's data becomes visible. There is none yet when the scene opens: load it then.
 */
export function useOwnData<Data>(data: Data, isOwn: boolean, restore: (own: Data | undefined) => void): void {
  const scene = useContext(NavigationContext);
  const isFocused = useIsFocused();
  const own = useRef<Data>(undefined);
  const onReplaced = useEffectEvent(() => restore(own.current));
  // `isFocused` still has its old value while the next scene is opening, which may already have replaced the data.
  const isOnTop = useEffectEvent(() => scene?.isFocused() !== false);

  useLayoutEffect(() => {
    if (isFocused && isOwn && isOnTop()) own.current = data;
  }, [data, isFocused, isOwn]);

  useLayoutEffect(() => {
    if (isFocused && !isOwn && isOnTop()) onReplaced();
  }, [isFocused, isOwn]);
}

/**
 * Restores a scene's choice, such as the selected list, after another scene has changed it in their common field. Calls
 * `restore` when the customer goes back to the scene. If the scene was opened again instead, the new choice counts.
 */
export function useOwnChoice<Choice>(choice: Choice, restore: (own: Choice) => void): void {
  const scene = useContext(NavigationContext);
  const isFocused = useIsFocused();
  // The router replaces the parameters when it opens a scene again.
  const params = useContext(NavigationRouteContext)?.params;
  const own = useRef({ choice, params });
  const onFocused = useEffectEvent(() => {
    if (choice !== own.current.choice && params === own.current.params) restore(own.current.choice);
  });
  const isOnTop = useEffectEvent(() => scene?.isFocused() !== false);

  useLayoutEffect(() => {
    if (isFocused) onFocused();
  }, [isFocused]);

  useLayoutEffect(() => {
    if (isFocused && isOnTop()) own.current = { choice, params };
  }, [choice, isFocused, params]);
}
