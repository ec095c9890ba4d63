import { type RefObject, useEffect, useRef } from 'react';
import type { FlatList } from 'react-native';

/** Browser version of `useKeepScrollPosition`: corrects the scroll position before the change is painted. */
export function useKeepScrollPosition<Item>(list: RefObject<FlatList<Item> | null>) {
  const above = useRef<HTMLElement>(null);
  useEffect(() => {
    const page: HTMLElement | null = list.current?.getScrollableNode();
    const frame = above.current;
    if (!page || !frame) return;
    let height = frame.offsetHeight;
    const observer = new ResizeObserver(() => {
      // A scene in the background has no height.
      if (page.clientHeight === 0) return;
      page.scrollTop += frame.offsetHeight - height;
      height = frame.offsetHeight;
    });
    observer.observe(frame);
    return () => observer.disconnect();
  }, [list]);
  return { above: { ref: above }, list: {} };
}
