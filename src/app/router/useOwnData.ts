import { NavigationContext, NavigationRouteContext, useIsFocused } from '@react-navigation/native';
import { useContext, useEffectEvent, useLayoutEffect, useRef } from 'react';

/**
 * For a scene that shows one thing of a slice which other scenes fill, too. While the scene has the focus and `isOwn`,
 * remembers `data`. If the scene has the focus and the slice contains another scene's data, calls `restore` with the
 * remembered data before the wrong data becomes visible. There is none yet when the scene opens: load it.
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
 * For a choice that several scenes store in the same field, such as the selected list. Remembers the scene's own choice.
 * When the customer goes back to the scene and another one has changed the field, calls `restore`. If the scene was
 * opened again instead, the new choice counts.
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
