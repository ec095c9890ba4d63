import { useCallback, useRef } from 'react';
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent, ViewInstance } from 'react-native';

/**
 * Returns the distance to scroll until a view is completely visible. A view that is taller than the frame starts at the
 * frame's top.
 */
const getScrollDistance = (top: number, height: number, frameTop: number, frameHeight: number) => {
  const above = top - frameTop;
  const below = top + height - frameTop - frameHeight;
  return above < 0 ? above : Math.min(above, Math.max(below, 0));
};

/**
 * Returns `reveal`, which scrolls a list to an expanded section, no further than needed. `frame` is the ref of the view
 * around the list.
 */
export function useScrollToExpanded<Item>() {
  const list = useRef<FlatList<Item>>(null);
  const frame = useRef<ViewInstance>(null);
  const offset = useRef(0);

  const onScroll = useCallback(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y;
  }, []);
  const reveal = useCallback((view: ViewInstance | null) => {
    frame.current?.measureInWindow((_, frameTop, __, frameHeight) =>
      view?.measureInWindow((_, top, __, height) => {
        const distance = getScrollDistance(top, height, frameTop, frameHeight);
        if (distance !== 0) list.current?.scrollToOffset({ offset: offset.current + distance });
      }),
    );
  }, []);
  return { list, frame, onScroll, reveal };
}
