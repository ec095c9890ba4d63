/*
 * Shows the recipes as a grid with category chips. The posts and chips come from `RecipesReducer`,
 * which `useLoadPosts` fills through the actions given to it. Pressing a recipe selects it in the
 * store and goes to its details, and deleting the filter brings back the full list that the
 * reducer has kept.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Breadcrumb, Step } from '@/ui/kit/Breadcrumb';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { PostBadgeData } from '../posts/PostCard';
import { PostGrid } from '../posts/PostGrid';
import { goHome } from '../posts/PostBreadcrumbs';
import { getDateTimeNews } from '../posts/posts.rules';
import { useLoadPosts } from '../posts/useLoadPosts';
import { apiGetRecipes, openRecipe, setRecipesFields } from './recipes.actions';
import { type Recipe, clearDataRecipes, setUncheckDataFilter } from './recipes.state';

/**
 * The hourglass badge stays in the array without a preparation time, but with an empty text. With
 * 30, its text is the translation for 30 minutes.
 */
const getBadges = ({ recipe_preparation_time: min, ...recipe }: Recipe): PostBadgeData[] => [
  { glyph: 'hourglass', text: min ? strings('recipes.min', { min }) : '' },
  { glyph: 'clock', text: getDateTimeNews(recipe) },
];

const RecipesHeader = () => (
  <>
    <View style={styles.path}>
      <Breadcrumb onPressHome={goHome} step={Step.ONE} titleMiddle={strings('title.recipes')} />
    </View>
    <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="700" size="h4" styles={styles.title}>
      {strings('title.recipes')}
    </VemoText>
  </>
);

/** List of recipes. */
export function RecipesScreen() {
  const dispatch = useAppDispatch();
  const state = useAppSelector(({ RecipesReducer }) => RecipesReducer);
  const loading = useLoadPosts({ state, clear: clearDataRecipes, setFields: setRecipesFields, load: apiGetRecipes });
  // Keeps the same function between renders, so that the grid doesn't get a new `onOpen` each
  // time.
  const open = useCallback((recipe: Recipe) => dispatch(openRecipe(recipe)), [dispatch]);
  return (
    <PostGrid
      chips={state.dataRecipesFilter}
      header={<RecipesHeader />}
      loading={loading}
      badgeSide="left"
      getBadges={getBadges}
      onOpen={open}
      onPressDeleteFilter={() => dispatch(setUncheckDataFilter())}
      option="recipes"
      posts={state.dataRecipes}
    />
  );
}

/** Aligns the header with the images in `PostGrid`, whose cells have the same padding. */
const IMAGE_MARGIN = 8;

/**
 * Both styles start from `IMAGE_MARGIN`, so changing it moves the path and the title by the same
 * distance.
 */
const styles = StyleSheet.create({
  path: { marginHorizontal: IMAGE_MARGIN - Style.PADDING_LESS8 },
  title: { paddingHorizontal: IMAGE_MARGIN },
});
