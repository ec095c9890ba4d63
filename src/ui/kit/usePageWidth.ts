import { useEffectEvent, useLayoutEffect, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent } from 'react-native';
import { Style } from '@/ui/theme';

/**
 * Measures a carousel whose pages are as wide as itself. When the width changes, for example because the phone was
 * turned, the carousel returns to the page with the given index: `scrollTo` is called with its offset.
 */
export function usePageWidth(index: number, scrollTo: (offset: number) => void) {
  const [width, setWidth] = useState(Style.DEVICE_WIDTH);
  const showPage = useEffectEvent((pageWidth: number) => scrollTo(index * pageWidth));
  useLayoutEffect(() => showPage(width), [width]);
  return {
    width,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width || Style.DEVICE_WIDTH),
    /** Returns true for a scroll event from before the pages had their new width. Its offset means another page. */
    isStaleScroll: ({ layoutMeasurement }: NativeScrollEvent) => Math.abs(layoutMeasurement.width - width) > 1,
  };
}
