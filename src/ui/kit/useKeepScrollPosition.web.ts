import { type RefObject, useEffect, useRef } from 'react';
import type { FlatList } from 'react-native';

/** The same in a browser, which can scroll before it draws what has moved. */
export function useKeepScrollPosition<Item>(list: RefObject<FlatList<Item> | null>) {
  const above = useRef<HTMLElement>(null);
  useEffect(() => {
    const page: HTMLElement | null = list.current?.getScrollableNode();
    const frame = above.current;
    if (!page || !frame) return;
    let height = frame.offsetHeight;
    const observer = new ResizeObserver(() => {
      // Behind another scene, nothing has a height.
      if (page.clientHeight === 0) return;
      page.scrollTop += frame.offsetHeight - height;
      height = frame.offsetHeight;
    });
    observer.observe(frame);
    return () => observer.disconnect();
  }, [list]);
  return { above: { ref: above }, list: {} };
}
