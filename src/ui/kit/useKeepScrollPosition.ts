import { type RefObject, useRef } from 'react';
import type { FlatList, FlatListProps, ViewProps } from 'react-native';

/**
 * Keeps what a list shows where it is on the screen while something comes in above the list, or goes: the list scrolls
 * by as much, and a finger hits what it was aimed at. Gives the properties that this needs: `above` is for the frame of
 * what comes and goes.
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
        const now = nativeEvent.layout.height;
        const grown = now - (height.current ?? now);
        height.current = now;
        if (grown === 0) return;
        offset.current = Math.max(offset.current + grown, 0);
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
