import { FlatList, StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { NoContent } from '@/ui/kit/NoContent';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { CategoryRow, ROW_HEIGHT } from './CategoryRow';
import { ShopContextHeaderBar } from './ShopContextHeaderBar';
import { apiGetCategories, onClickOption } from './categories.actions';
import type { Category } from './categories.state';
import { useReveal } from './useReveal';

function NoCategories() {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(({ CategoriesReducer }) => CategoriesReducer.isLoading);
  const failure = useAppSelector(({ CategoriesReducer }) => CategoriesReducer.loadFailed);
  return (
    <NoContent
      empty={strings('home.emptyList')}
      failure={failure}
      isLoading={isLoading}
      onRetry={() => void dispatch(apiGetCategories())}
    />
  );
}

/** Where an open row begins and ends, with some air below. */
function placeOf(rows: readonly Category[], open: number): [start: number, end: number] {
  if (open < 0) return [0, 0];
  const children = rows[open]?.children ?? [];
  return [open * ROW_HEIGHT, (open + 1) * ROW_HEIGHT + children.length * TOUCH_SIZE + Style.PADDING];
}

/** The shop's departments. */
export function MenuCategoriesScreen() {
  const dispatch = useAppDispatch();
  const { data, showCategories } = useAppSelector(({ CategoriesReducer }) => CategoriesReducer);
  const open = showCategories.indexOf(true);
  const rows = useReveal<Category>(...placeOf(data, open));
  return (
    <View style={styles.screen}>
      <ShopContextHeaderBar />
      <FlatList
        {...rows}
        ItemSeparatorComponent={Line}
        ListEmptyComponent={NoCategories}
        contentContainerStyle={styles.content}
        data={data}
        extraData={open}
        initialNumToRender={12}
        keyExtractor={({ category_id }) => category_id}
        renderItem={({ item, index }) => (
          <CategoryRow
            category={item}
            index={index}
            isOpen={index === open}
            onPress={(...pressed) => dispatch(onClickOption(...pressed))}
          />
        )}
      />
    </View>
  );
}

const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1 },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.grayHeader },
});
