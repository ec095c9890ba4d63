import { type RefObject, useRef } from 'react';
import type { FlatList, FlatListProps, View } from 'react-native';

/**
 * Keeps what a list shows where it is on the screen while something comes in above the list, or goes: the list scrolls
 * by as much, and a finger hits what it was aimed at. Gives the list's properties that this needs.
 */
export function useSteady<Item>(
  list: RefObject<FlatList<Item> | null>,
): Pick<FlatListProps<Item>, 'onLayout' | 'onScroll'> {
  const top = useRef<number>(undefined);
  const offset = useRef(0);
  return {
    onScroll: ({ nativeEvent }) => {
      offset.current = nativeEvent.contentOffset.y;
    },
    onLayout: () => {
      const page = list.current?.getNativeScrollRef() as View | undefined;
      page?.measureInWindow((_x, y) => {
        const before = top.current ?? y;
        top.current = y;
        if (y === before) return;
        offset.current = Math.max(offset.current + y - before, 0);
        list.current?.scrollToOffset({ offset: offset.current, animated: false });
      });
    },
  };
}
