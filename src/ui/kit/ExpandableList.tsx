/*
 * Connects a `FlatList` to `useScrollToExpanded`: the hook gets the list, the frame around it and
 * the scroll events, and its `reveal` is handed to every rendered entry.
 */
import { type ReactElement, useCallback } from 'react';
import { FlatList, type FlatListProps, type ListRenderItem, StyleSheet, View, type ViewInstance } from 'react-native';
import { KeyboardAvoidingArea } from './KeyboardAvoidingArea';
import { useScrollToExpanded } from './useScrollToExpanded';

/**
 * The omitted props are set by the component itself, so a caller can't replace them.
 */
type ExpandableListProps<Item> = Omit<FlatListProps<Item>, 'onScroll' | 'renderItem' | 'scrollEventThrottle'> & {
  /** Renders an entry. Pass `reveal` to its `ExpandedSection`. */
  renderEntry: (entry: Item, reveal: (view: ViewInstance | null) => void, index: number) => ReactElement;
};

/** List whose entries expand. Scrolls expanded content into view. */
export function ExpandableList<Item>({ renderEntry, ...props }: ExpandableListProps<Item>) {
  const { list, frame, onScroll, reveal } = useScrollToExpanded<Item>();
  // Stays the same function while `renderEntry` does, so callers should keep `renderEntry` stable
  // to spare renders.
  const renderItem = useCallback<ListRenderItem<Item>>(
    ({ item, index }) => renderEntry(item, reveal, index),
    [renderEntry, reveal],
  );
  // `collapsable={false}` keeps Android from dropping the plain wrapper view that `frame` refers
  // to.
  return (
    <KeyboardAvoidingArea>
      <View collapsable={false} ref={frame} style={styles.frame}>
        <FlatList
          {...props}
          automaticallyAdjustKeyboardInsets
          keyboardShouldPersistTaps="handled"
          onScroll={onScroll}
          ref={list}
          renderItem={renderItem}
          scrollEventThrottle={16}
        />
      </View>
    </KeyboardAvoidingArea>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
