/*
 * Shows the category menu: the header bar on top, and below it the categories as rows that can
 * open in place. Which row is open and what a tap does are both decided in the store, so the
 * screen only passes taps on to `onClickOption` and renders the new state.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { ExpandedSection } from '@/ui/kit/ExpandedSection';
import { ExpandableList } from '@/ui/kit/ExpandableList';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { CategoryRow } from './CategoryRow';
import { ShopContextHeaderBar } from './ShopContextHeaderBar';
import { apiGetCategories, onClickOption } from './categories.actions';

/**
 * Fills the list while it has no categories, whether they are loading, failed to load or don't
 * exist. It reads the store itself because the list renders it without props.
 */
function NoCategories() {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(({ CategoriesReducer }) => CategoriesReducer.isLoading);
  const failure = useAppSelector(({ CategoriesReducer }) => CategoriesReducer.loadFailed);
  return (
    <LoadStatus
      empty={strings('home.emptyList')}
      failure={failure}
      isLoading={isLoading}
      onRetry={() => void dispatch(apiGetCategories())}
    />
  );
}

export function MenuCategoriesScreen() {
  const dispatch = useAppDispatch();
  const { data, showCategories } = useAppSelector(({ CategoriesReducer }) => CategoriesReducer);
  // `showCategories` has one flag per category: `[false, true, false]` gives 1. If none is open
  // the result is -1, which matches no row, so no section gets `reveal`.
  const openIndex = showCategories.indexOf(true);
  return (
    <View style={styles.screen}>
      <ShopContextHeaderBar />
      <ExpandableList
        ItemSeparatorComponent={Separator}
        ListEmptyComponent={NoCategories}
        contentContainerStyle={styles.content}
        data={data}
        initialNumToRender={12}
        keyExtractor={({ category_id }) => String(category_id)}
        renderEntry={(category, reveal, index) => (
          <ExpandedSection reveal={index === openIndex ? reveal : undefined}>
            <CategoryRow
              category={category}
              index={index}
              isOpen={index === openIndex}
              onPress={(...pressed) => dispatch(onClickOption(...pressed))}
            />
          </ExpandedSection>
        )}
      />
    </View>
  );
}

/**
 * Defined outside the screen, so it stays the same component between renders and the lines aren't
 * mounted again.
 */
const Separator = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1 },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.grayHeader },
});
