import { Children, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
  View,
  type ScrollViewInstance,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { enableDragScroll } from '@/platform/dragScroll';
import { useIsLowWindow } from '@/ui/kit/useIsLowWindow';
import { usePageWidth } from '@/ui/kit/usePageWidth';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type Props = ScrollViewProps & { children: ReactNode; onPageChanged?: (index: number) => void };

export const DOT_SIZE = 10;
/** Space below the dots in a low window, in points. */
export const LOW_PAGER_BOTTOM = 8;

/** Scrolling has ended when there was no event for this time, in milliseconds. */
const SCROLL_END_DELAY = 80;

/** Pages with a dot for each. A swipe or a tap opens the next page: mouse users expect to click. */
export function OnBoardingSwiper({ children, onPageChanged, ...scrollProps }: Props) {
  const [position, setPosition] = useState(0);
  const [height, setHeight] = useState(Style.DEVICE_HEIGHT);
  const scroller = useRef<ScrollViewInstance>(null);
  const { width, onLayout, isStaleScroll } = usePageWidth(position, (x) =>
    scroller.current?.scrollTo({ x, animated: false }),
  );
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const pages = Children.toArray(children);
  const { bottom } = useSafeAreaInsets();
  const isLow = useIsLowWindow();

  const onScrollEnd = (offset: number) => {
    const next = Math.round(offset / width);
    if (next === position) return;
    setPosition(next);
    onPageChanged?.(next);
  };

  const scroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (isStaleScroll(nativeEvent)) return;
    const { x } = nativeEvent.contentOffset;
    clearTimeout(timer.current);
    timer.current = setTimeout(() => onScrollEnd(x), SCROLL_END_DELAY);
  };

  useEffect(() => () => clearTimeout(timer.current), []);

  const attach = useCallback((view: ScrollViewInstance | null) => {
    scroller.current = view;
    return enableDragScroll(view?.getScrollableNode());
  }, []);
  const measure = (event: LayoutChangeEvent) => {
    onLayout(event);
    setHeight(event.nativeEvent.layout.height);
  };
  const turnFrom = (page: number) => scroller.current?.scrollTo({ x: (page + 1) * width });

  return (
    <View onLayout={measure} style={styles.frame}>
      <ScrollView
        bounces={false}
        horizontal
        onScroll={scroll}
        pagingEnabled
        ref={attach}
        scrollEventThrottle={16}
        scrollsToTop={false}
        showsHorizontalScrollIndicator={false}
        {...scrollProps}
      >
        {pages.map((page, index) => (
          // The index is a stable key: the pages usually don't change.
          <Pressable
            accessible={false}
            key={index}
            onPress={() => turnFrom(index)}
            style={{ width, height }}
            tabIndex={-1}
          >
            {page}
          </Pressable>
        ))}
      </ScrollView>
      <View
        aria-hidden
        pointerEvents="none"
        style={[styles.pager, { bottom: (isLow ? LOW_PAGER_BOTTOM : 30) + bottom }]}
      >
        {Array.from({ length: Math.max(pages.length, 1) }, (_, index) => (
          <View key={index} style={[styles.dot, index === position && styles.current]} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: Colors.primary },
  pager: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 10,
  },
  dot: { width: DOT_SIZE, height: DOT_SIZE, borderRadius: DOT_SIZE / 2, borderWidth: 1.5, borderColor: Colors.white },
  current: { backgroundColor: Colors.white },
});
