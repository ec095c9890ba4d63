/*
 * Shows the search form as the header of a list, with the results below it. One load runs at a
 * time: first `loadShopFinder`, which resets the form and refetches the shops, then a new load for
 * each search. A search passes its shops to `setFound`, and the list draws them in pages of five.
 * The state of the load decides when the results are announced and when the list scrolls to them.
 */
import { useEffect, useRef, useState } from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Load, useLoad } from '@/api/useLoad';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { KeyboardAvoidingArea } from '@/ui/kit/KeyboardAvoidingArea';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { ShopListRow } from './ShopListRow';
import { ShopSearchForm } from './ShopSearchForm';
import { useOwnSearch } from './useOwnSearch';
import type { Shop } from './shop.state';
import { createShopFormSearch, loadShopFinder } from './shopSearch.actions';

const PAGE_SIZE = 5;

/**
 * Delay in milliseconds before the screen scrolls to the results. Leaves time to close the keyboard and to render the
 * list.
 */
const SCROLL_DELAY = 500;

/** Finds shops by island, town, name, street or postal code. */
export function ShopScreen() {
  const { bottom } = useSafeAreaInsets();
  // A load is itself a function, so it's wrapped in another one. Otherwise React would call it as
  // an initialiser and store what it returns.
  const [load, setLoad] = useState<Load>(() => loadShopFinder);
  const [found, setFound] = useState<Shop[]>([]);
  const [pages, setPages] = useState(1);
  const loading = useLoad(load);
  useOwnSearch();
  const hasSearched = load !== loadShopFinder;
  // False until the first search, so that the initial load neither scrolls the list nor announces
  // anything.
  const searchState = hasSearched && (loading.isLoading ? 'searching' : 'done');

  // `found` keeps the previous shops during a new search, so their count must wait until the
  // search is done.
  const hasResults = searchState === 'done' && found.length > 0;
  useScreenReaderMessage(hasResults ? strings('shop.found', { count: found.length }) : undefined);

  const list = useRef<FlatList<Shop>>(null);
  const formHeight = useRef(0);
  // Runs at the start and at the end of a search. If a search takes 200 ms, its end cancels the
  // first timer, and the list scrolls once, after 700 ms.
  useEffect(() => {
    if (!searchState) return undefined;
    const reveal = () => list.current?.scrollToOffset({ offset: formHeight.current });
    const timer = setTimeout(reveal, SCROLL_DELAY);
    return () => clearTimeout(timer);
  }, [searchState]);

  const search = () => {
    Keyboard.dismiss();
    // Start again with five rows, even if the customer had scrolled through several pages of the
    // last results.
    setPages(1);
    setLoad(() => createShopFormSearch(setFound));
  };

  return (
    <View style={styles.page}>
      <KeyboardAvoidingArea>
        <FlatList
          ListEmptyComponent={hasSearched ? <LoadStatus {...loading} empty={strings('shop.emptyList')} /> : undefined}
          ListHeaderComponent={
            <View onLayout={({ nativeEvent }) => (formHeight.current = nativeEvent.layout.height)}>
              <ShopSearchForm onSearch={search} />
            </View>
          }
          automaticallyAdjustKeyboardInsets
          contentContainerStyle={{ paddingBottom: bottom }}
          data={found.slice(0, pages * PAGE_SIZE)}
          keyExtractor={({ id }) => String(id)}
          keyboardShouldPersistTaps="handled"
          onEndReached={() => setPages(pages + 1)}
          onEndReachedThreshold={1}
          ref={list}
          renderItem={({ item }) => <ShopListRow shop={item} />}
          // Keeps only a few rows rendered: their maps need much memory.
          windowSize={3}
        />
      </KeyboardAvoidingArea>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white } });
