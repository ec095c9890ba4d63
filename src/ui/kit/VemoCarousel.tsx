import { type ReactElement, useEffect, useRef, useState } from 'react';
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { enableDragScroll } from '@/platform/dragScroll';
import { strings } from '@/ui/texts';
import { getKeyboardPagingProps } from './keyboardProps';
import { inertProps } from './inertProps';
import { usePageWidth } from './usePageWidth';
import { VemoText } from './VemoText';

type VemoCarouselProps<Item> = {
  data: readonly Item[];
  renderItem: (item: Item) => ReactElement | null;
  /**
   * Shows the position below the pages, such as "1 of 5". Keyboards and screen readers need it to turn the pages.
   * Default: false.
   */
  hasPagination?: boolean;
  /** Called with the index of the visible page whenever the carousel scrolls, and if removed pages change the index. */
  getCurrentIndex?: (index: number) => void;
  /** Height of the pages, in percent of the parent. Default: 32. */
  carouselHeigth?: number;
  /** Height of the pages in points, for a parent without a fixed height. Overrides `carouselHeigth`. */
  pageHeight?: number;
  /** Text before the position, such as "Offer" before "1 of 5". */
  indicatorName?: string;
};

type PageIndicatorProps = { name?: string; index: number; count: number; onTurn: (pages: 1 | -1) => void };

/** Shows the position, such as "1 of 5". Keyboards and screen readers turn the pages with this control. */
function PageIndicator({ name, index, count, onTurn }: PageIndicatorProps) {
  const position = strings('paginator.byIndex', { currentIndex: index + 1, arrayLength: count });
  return (
    <View
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      accessibilityRole="adjustable"
      accessible
      aria-label={name ?? position}
      aria-valuemax={count}
      aria-valuemin={1}
      aria-valuenow={index + 1}
      aria-valuetext={position}
      onAccessibilityAction={({ nativeEvent }) => onTurn(nativeEvent.actionName === 'increment' ? 1 : -1)}
      style={styles.pager}
      {...getKeyboardPagingProps(onTurn)}
    >
      {name ? <VemoText>{name} </VemoText> : null}
      <VemoText>{position}</VemoText>
    </View>
  );
}

/** Pages to swipe horizontally, each as wide as the carousel. */
export function VemoCarousel<Item extends { readonly id: string | number }>({
  data,
  renderItem,
  hasPagination = false,
  getCurrentIndex,
  carouselHeigth = 32,
  pageHeight,
  indicatorName,
}: VemoCarouselProps<Item>) {
  const list = useRef<FlatList<Item>>(null);
  const [index, setIndex] = useState(0);
  const { width, onLayout, isStaleScroll } = usePageWidth(index, (offset) =>
    list.current?.scrollToOffset({ offset, animated: false }),
  );
  const reported = useRef(0);
  const last = Math.max(data.length - 1, 0);

  useEffect(() => enableDragScroll(list.current?.getScrollableNode()), []);

  // The current page may have been removed.
  if (index > last) setIndex(last);

  const report = (page: number) => {
    reported.current = page;
    getCurrentIndex?.(page);
  };

  const followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (isStaleScroll(nativeEvent)) return;
    const page = Math.min(Math.max(Math.round(nativeEvent.contentOffset.x / width), 0), last);
    setIndex(page);
    report(page);
  };

  useEffect(() => {
    if (reported.current <= last) return;
    list.current?.scrollToOffset({ offset: last * width, animated: false });
    report(last);
  });

  const turn = (pages: 1 | -1) =>
    list.current?.scrollToOffset({ offset: Math.min(Math.max(index + pages, 0), last) * width });

  return (
    <>
      <View onLayout={onLayout} style={{ height: pageHeight ?? `${carouselHeigth}%` }}>
        <FlatList
          data={data}
          extraData={index}
          getItemLayout={(_, page) => ({ length: width, offset: page * width, index: page })}
          horizontal
          keyExtractor={({ id }) => String(id)}
          onScroll={followScroll}
          pagingEnabled
          ref={list}
          renderItem={({ item, index: page }) => (
            // Only the visible page can have the focus: focusing the next one would scroll to it.
            <View style={{ width }} {...(page === index ? undefined : inertProps)}>
              {renderItem(item)}
            </View>
          )}
          scrollEventThrottle={16}
          showsHorizontalScrollIndicator={false}
        />
      </View>
      {hasPagination && data.length > 0 && (
        <PageIndicator count={data.length} index={index} name={indicatorName} onTurn={turn} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  pager: { width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginTop: '3%' },
});
