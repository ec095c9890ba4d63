import { type RefObject, useRef } from 'react';
import type { FlatList, FlatListProps, ViewProps } from 'react-native';

/**
 * Keeps list rows in place on the screen when content above them appears or disappears, so that nobody taps the wrong
 * one. Returns props for the container of that content (`above`) and for the list.
 */
export function useKeepScrollPosition<Item>(list: RefObject<FlatList<Item> | null>): {
  above: Pick<ViewProps, 'onLayout'>;
  list: Pick<FlatListProps<Item>, 'onScroll'>;
} {
  const height = useRef<number>(undefined);
  const offset = useRef(0);
  return {
    above: {
      onLayout: ({ nativeEvent }) => {
        const newHeight = nativeEvent.layout.height;
        const growth = newHeight - (height.current ?? newHeight);
        height.current = newHeight;
        if (growth === 0) return;
        offset.current = Math.max(offset.current + growth, 0);
        list.current?.scrollToOffset({ offset: offset.current, animated: false });
      },
    },
    list: {
      onScroll: ({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      },
    },
  };
}
