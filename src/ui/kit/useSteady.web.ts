import { type RefObject, useEffect } from 'react';
import type { FlatList } from 'react-native';

/** The same in a browser, which can scroll before it draws what has moved. */
export function useSteady<Item>(list: RefObject<FlatList<Item> | null>) {
  useEffect(() => {
    const page: HTMLElement | null = list.current?.getScrollableNode();
    if (!page) return;
    let top: number | undefined;
    const observer = new ResizeObserver(() => {
      // Behind another scene, a list has no place.
      if (page.clientHeight === 0) return;
      const before = top;
      top = page.getBoundingClientRect().top;
      page.scrollTop += top - (before ?? top);
    });
    observer.observe(page);
    return () => observer.disconnect();
  }, [list]);
  return {};
}
