/*
 * Lists the earlier search terms from the store while no search is active. Tapping a term passes
 * it to `onPress`, with which the search screen fills its field and submits the term. The header
 * offers to delete the whole history, and appears only if there is one; otherwise, a message takes
 * its place.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { deleteDataSearchHistory } from './productsList.state';

/**
 * The list gets this as a component and renders it without props, so it fetches `dispatch` itself.
 */
function HistoryHeader() {
  const dispatch = useAppDispatch();
  // The tap only opens the dialog. The history is deleted in the callback that runs on
  // confirmation.
  const askToDelete = () =>
    AlertManager.confirm('', strings('search.deleteHistoryMessage'), () => dispatch(deleteDataSearchHistory()));
  return (
    <View style={styles.header}>
      <VemoText accessibilityRole="header" fontWeight="700">
        {strings('search.recentSearch')}
      </VemoText>
      <Touchable accessibilityRole="button" onPress={askToDelete} style={styles.delete}>
        <VemoText color={Colors.primary} fontWeight="600" size="small">
          {strings('search.deleteHistory')}
        </VemoText>
      </Touchable>
    </View>
  );
}

const EmptyHistory = () => (
  <VemoText center color={TextColors.quiet} styles={styles.empty}>
    {strings('search.emptySearchHistory')}
  </VemoText>
);

/** Earlier search terms, newest first. */
export function SearchHistory({ onPress }: { onPress: (term: string) => void }) {
  const history = useAppSelector(({ ProductsListReducer }) => ProductsListReducer.dataSearchHistory);
  // The term itself is the key, so the history must not contain a term twice. Taps are handled
  // while the keyboard is open: otherwise, the first tap would only close it.
  return (
    <FlatList
      ListEmptyComponent={EmptyHistory}
      ListHeaderComponent={history.length > 0 ? HistoryHeader : undefined}
      data={history}
      keyExtractor={(term) => term}
      keyboardShouldPersistTaps="handled"
      renderItem={({ item }) => (
        <Touchable accessibilityRole="button" onPress={() => onPress(item)} style={styles.row}>
          <Glyph color={TextColors.quiet} name="clock" size={16} />
          <VemoText numberOfLines={1} styles={styles.term}>
            {item}
          </VemoText>
        </Touchable>
      )}
      style={styles.list}
    />
  );
}

/**
 * The header has no padding on the right because the delete button brings its own. Its touch area
 * therefore reaches the edge of the screen.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingLeft: Style.PADDING },
  delete: { height: 44, justifyContent: 'center', paddingHorizontal: Style.PADDING },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 48, paddingHorizontal: Style.PADDING },
  term: { flex: 1 },
  empty: { padding: Style.PADDING3 },
});
