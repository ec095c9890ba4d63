/*
 * Shows cards as pages side by side, with arrows and dots below when there are several. The parent
 * owns the selection: the carousel reports a card's number, and gets the index back. Arrows and
 * finished drags go through one function that scrolls and selects, while other scrolling selects
 * the card it passes. Two refs tell these cases apart, since both cause the same scroll events.
 */
import { type ReactElement, useEffect, useRef } from 'react';
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { os } from '@/api/deviceInfo';
import { enableDragScroll } from '@/platform/dragScroll';
import { IconButton } from '@/ui/kit/IconButton';
import { usePageWidth } from '@/ui/kit/usePageWidth';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { WalletUserCard } from './wallet.state';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

type WalletCardCarouselProps = {
  data: readonly WalletUserCard[];
  renderItem: (card: WalletUserCard) => ReactElement;
  /** Index of the visible card. */
  index: number;
  /**
   * Gets a number, because an index would point to another card after the list changes.
   */
  setCurrentCardShowing: (cardNumber: string) => void;
};

/** Speed of a swipe, positive towards the next card. iOS reports it with the opposite sign. */
const getSwipeSpeed = ({ velocity }: NativeScrollEvent) => (os === 'ios' ? 1 : -1) * (velocity?.x ?? 0);

/** Returns the index of the card at which a drag ends: the next one in the direction of a swipe, else the nearest one. */
function getTargetPosition(event: NativeScrollEvent, width: number): number {
  // Counted in pages: an offset of 507 at a width of 390 is 1.3. The result isn't limited to
  // existing cards, so the caller has to check it.
  const position = event.contentOffset.x / width;
  const speed = getSwipeSpeed(event);
  // Without speed the nearest page wins: 1.4 gives 1, and 1.6 gives 2.
  if (speed === 0) return Math.round(position);
  // From 1.3 a swipe forward gives 2, and a swipe back gives 1.
  return speed > 0 ? Math.floor(position) + 1 : Math.ceil(position) - 1;
}

/**
 * `position` is the index that the arrow leads to, not the current one.
 */
type ArrowProps = { sign: string; position: number; count: number; onPress: (position: number) => void };

/**
 * The label counts from 1, so index 2 of three cards reads "3 of 3".
 */
const Arrow = ({ sign, position, count, onPress }: ArrowProps) => (
  <IconButton
    accessibilityLabel={strings('paginator.byIndex', { currentIndex: position + 1, arrayLength: count })}
    onPress={() => onPress(position)}
  >
    <VemoText color={TextColors.accent} fontWeight="600" size="h4">
      {sign}
    </VemoText>
  </IconButton>
);

/** Carousel of the customer's cards. */
export function WalletCardCarousel({ data, renderItem, index, setCurrentCardShowing }: WalletCardCarouselProps) {
  const list = useRef<FlatList<WalletUserCard>>(null);
  // Refs and not state, as a change must be seen by the very next scroll event and needs no
  // render.
  const isDragged = useRef(false);
  /** Index that the carousel is scrolling to. The cards that pass by aren't selected. */
  const target = useRef<number>(undefined);
  // The arrows wrap around with it. For three cards, back from index 0 is (0 + 3 - 1) % 3 = 2, and
  // forward from 2 is 0. Adding the count keeps the remainder from being negative.
  const count = data.length;
  const { width, onLayout, isStaleScroll } = usePageWidth(index, (offset) =>
    list.current?.scrollToOffset({ offset, animated: false }),
  );

  useEffect(() => enableDragScroll(list.current?.getScrollableNode()), []);

  // Ignores an index without a card, which can occur when scrolling goes beyond either end.
  const select = (position: number) => {
    const card = data[position];
    if (card) setCurrentCardShowing(card.number);
  };
  const scrollTo = (position: number) => {
    // Set before the scroll starts, so that its first events already find the target.
    target.current = position;
    list.current?.scrollToOffset({ offset: position * width });
    // Selects at once instead of at the end of the animation, so that the dots and the parent
    // respond to the tap right away.
    select(position);
  };
  const endDrag = ({ nativeEvent }: ScrollEvent) => {
    isDragged.current = false;
    const position = getTargetPosition(nativeEvent, width);
    // With three cards, a swipe on from the last one gives 3, which has no card; the carousel then
    // scrolls back to the current one.
    scrollTo(data[position] ? position : index);
  };
  const selectPassing = ({ nativeEvent }: ScrollEvent) => {
    // During a drag nothing is selected, because endDrag decides where it ends.
    if (isDragged.current || isStaleScroll(nativeEvent)) return;
    const position = Math.round(nativeEvent.contentOffset.x / width);
    // Without a target the scroll came from elsewhere, and the card in view is selected. With one,
    // passing cards are ignored until the rounded position matches it: on the way from 0 to 2,
    // card 1 isn't selected. The target is then cleared, so that later scrolling selects again.
    if (target.current === undefined) select(position);
    else if (target.current === position) target.current = undefined;
  };

  return (
    <View onLayout={onLayout}>
      <FlatList
        data={data}
        getItemLayout={(_, position) => ({ length: width, offset: position * width, index: position })}
        horizontal
        initialScrollIndex={index}
        keyExtractor={({ number }) => number}
        onScroll={selectPassing}
        onScrollBeginDrag={() => (isDragged.current = true)}
        onScrollEndDrag={endDrag}
        pagingEnabled
        ref={list}
        renderItem={({ item }) => <View style={{ width }}>{renderItem(item)}</View>}
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
      />
      {count > 1 && (
        <View style={styles.pager}>
          <Arrow count={count} onPress={scrollTo} position={(index + count - 1) % count} sign="<" />
          {data.map(({ number }, position) => (
            <View key={number} style={[styles.dot, position === index && styles.current]} />
          ))}
          <Arrow count={count} onPress={scrollTo} position={(index + 1) % count} sign=">" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pager: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Style.PADDING_LESS5 },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: Colors.third },
  current: { backgroundColor: Colors.primary },
});
