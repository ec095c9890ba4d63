import { useEffect, useRef } from 'react';
import type { FlatList, LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Scrolls a list as little as it takes to show the part between two heights. What unfolds may lie below the screen, and
 * what folds away above it may have moved it.
 */
export function useReveal<Item>(start: number, end: number) {
  const list = useRef<FlatList<Item>>(null);
  const seen = useRef({ top: 0, height: 0 });

  useEffect(() => {
    const { top, height } = seen.current;
    const offset = Math.min(start, Math.max(top, end - height));
    if (end > start && offset !== top) list.current?.scrollToOffset({ offset });
  }, [start, end]);

  return {
    ref: list,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      seen.current.height = nativeEvent.layout.height;
    },
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      seen.current.top = nativeEvent.contentOffset.y;
    },
    scrollEventThrottle: 50,
  };
}
