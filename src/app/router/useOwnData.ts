import { NavigationContext, useIsFocused } from '@react-navigation/native';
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
 * When the scene gets the focus back and another scene has changed the field, calls `restore`.
 */
export function useOwnChoice<Choice>(choice: Choice, restore: (own: Choice) => void): void {
  const scene = useContext(NavigationContext);
  const isFocused = useIsFocused();
  const own = useRef(choice);
  const onFocused = useEffectEvent(() => {
    if (choice !== own.current) restore(own.current);
  });
  const isOnTop = useEffectEvent(() => scene?.isFocused() !== false);

  useLayoutEffect(() => {
    if (isFocused) onFocused();
  }, [isFocused]);

  useLayoutEffect(() => {
    if (isFocused && isOnTop()) own.current = choice;
  }, [choice, isFocused]);
}
