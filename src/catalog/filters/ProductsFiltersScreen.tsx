/*
 * Shows the filter groups that belong to one `option` and lets the customer select entries in
 * them. A tap dispatches the group's action type with the entry and its index, and the rows redraw
 * from the store. The visible list of products, recipes or news does not change yet: that happens
 * once, when the screen unmounts and dispatches the update for its option. The selection lives in
 * the store, not in the screen, so it must be there before the screen closes.
 */
import { Fragment, useEffect } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { RouteManager } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { type AppThunk, type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { NewsTypes } from '@/content/news/news.state';
import { RecipesTypes } from '@/content/recipes/recipes.state';
import { localAssets } from '@/ui/assets';
import { FullScreenModalHeader } from '@/ui/kit/FullScreenModalHeader';
import { NoData } from '@/ui/kit/NoData';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { type PlainTextKey, strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { FilterCheckRow, FilterTickRow } from './FilterRow';
import { updateProductList } from './filters.actions';
import { type FilterGroupKey, getFilterIsActive } from './filters.rules';
import {
  type AttributeEntry,
  type CategoryEntry,
  FiltersTypes,
  type SortEntry,
  updateValueOption,
} from './filters.state';
import { updateNewsList, updateRecipeList } from './postLists.actions';

/**
 * All shapes have a `label` and `enable`, which is true for a selected entry. The code tells them
 * apart by their keys: those with a `value` use it as the row key, the others use `category_id`.
 */
type FilterEntry = AttributeEntry | CategoryEntry | SortEntry | { category_id: number; label: string; enable: boolean };

type FilterGroup = {
  title: PlainTextKey;
  /**
   * Returns the array as the store holds it. Filtering or sorting here would break taps, because
   * the row's index is sent along with the action.
   */
  entries: (state: RootState) => readonly FilterEntry[];
  /** Action type to dispatch when an entry is tapped. */
  type: string;
  /** True if only one entry can be selected. A tap on an entry then closes the screen. */
  isSingle?: boolean;
};

/**
 * The type demands at least one group for each key, so the screen can rely on a first group for
 * its header and its button. To add a filter key, add its groups here, and an entry in
 * `listUpdateActions` if it does not filter products.
 */
const groupsByOption: Readonly<Record<FilterGroupKey, readonly [FilterGroup, ...FilterGroup[]]>> = {
  categories: [
    {
      title: 'button.categories',
      entries: ({ FiltersReducer }) => FiltersReducer.dataCategories,
      type: FiltersTypes.UPDATE_DATA_CATEGORIES_FILTER,
      isSingle: true,
    },
  ],
  filter: [
    {
      title: 'button.filter',
      entries: ({ FiltersReducer }) => FiltersReducer.dataFilter,
      type: FiltersTypes.UPDATE_DATA_FILTER_FILTER,
    },
    {
      title: 'button.orderBy',
      entries: ({ FiltersReducer }) => FiltersReducer.dataOrder,
      type: FiltersTypes.UPDATE_DATA_FILTER_ORDER,
      isSingle: true,
    },
  ],
  brand: [
    {
      title: 'button.brand',
      entries: ({ FiltersReducer }) => FiltersReducer.dataBrand,
      type: FiltersTypes.UPDATE_DATA_BRAND_FILTER,
    },
  ],
  recipes: [
    {
      title: 'button.categories',
      entries: ({ RecipesReducer }) => RecipesReducer.dataRecipesFilter,
      type: RecipesTypes.UPDATE_DATA_RECIPES_FILTER,
      isSingle: true,
    },
  ],
  news: [
    {
      title: 'button.categories',
      entries: ({ NewsReducer }) => NewsReducer.dataNewsFilter,
      type: NewsTypes.UPDATE_DATA_NEWS_FILTER,
      isSingle: true,
    },
  ],
};

/**
 * Options that are absent here, such as `brand` and `filter`, fall back to `updateProductList`.
 */
const listUpdateActions: Readonly<Partial<Record<FilterGroupKey, () => AppThunk>>> = {
  recipes: updateRecipeList,
  news: updateNewsList,
};

/**
 * An entry whose `is_active` is false holds a text key as its label, which is looked up here. The
 * labels of all other entries are shown as they are.
 */
const getLabel = (entry: FilterEntry): string =>
  'is_active' in entry && !entry.is_active ? strings(entry.label) : entry.label;

/**
 * Used from the second group on, as the first one has its title in the screen's header. For
 * `filter`, the header names the filters and this title the sort orders.
 */
const GroupTitle = ({ text }: { text: string }) => (
  <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="700" size="h5" styles={styles.title}>
    {text}
  </VemoText>
);

/**
 * Subscribes to the entries of one group only, and shows a notice in place of the rows if there
 * are none. An empty group does not get the "radiogroup" role, since it has no radio rows to
 * announce.
 */
function FilterRows({ entries, type, isSingle = false }: FilterGroup) {
  const dispatch = useAppDispatch();
  const shown = useAppSelector(entries);
  const Row = isSingle ? FilterTickRow : FilterCheckRow;
  return (
    <View accessibilityRole={isSingle && shown.length > 0 ? 'radiogroup' : undefined}>
      {shown.length === 0 && <NoData>{strings('filteringOptions.listClear')}</NoData>}
      {shown.map((entry, index) => (
        <Row
          isChosen={entry.enable}
          key={'value' in entry ? entry.value : entry.category_id}
          label={getLabel(entry)}
          onPress={() => {
            // Dispatch before closing: the update that runs on unmount filters by the selection in
            // the store at that moment, and would miss a later one.
            dispatch(updateValueOption(type, entry, index));
            if (isSingle) RouteManager.pop();
          }}
        />
      ))}
    </View>
  );
}

/**
 * Closes the screen without applying anything itself, as the unmount does that. Its filled look
 * depends on the first group alone: for `filter`, a different sort order does not affect it.
 */
function ContinueButton({ entries }: Pick<FilterGroup, 'entries'>) {
  const isActive = getFilterIsActive(useAppSelector(entries));
  const { textColor } = useStoreTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.footer, { paddingBottom: Style.PADDING_LESS8 + bottom }]}>
      <VemoButton
        buttonColor={textColor}
        buttonText={strings('button.continue')}
        buttonTextColor={isActive ? Colors.white : textColor}
        onPress={RouteManager.pop}
        type={isActive ? 'fulfilled' : 'outlined'}
      />
    </View>
  );
}

/** Filters for a list of products, recipes or news. Applies them when the screen unmounts, however it was closed. */
export function ProductsFiltersScreen({ option }: ScreenProps<{ option: FilterGroupKey }>) {
  const dispatch = useAppDispatch();
  const { top } = useSafeAreaInsets();
  const [first, ...others] = groupsByOption[option];
  // The effect does nothing on mount and returns only a cleanup. That covers the close icon, the
  // button, a tap on a single-choice entry and the system's back gesture alike. If `option`
  // changed while mounted, the cleanup would first update the list of the old option.
  useEffect(() => () => dispatch((listUpdateActions[option] ?? updateProductList)()), [dispatch, option]);
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <View style={styles.header}>
        <FullScreenModalHeader
          action={RouteManager.pop}
          headerTitle={strings(first.title)}
          icon={<Image source={localAssets.icClose} style={styles.close} />}
        />
      </View>
      <ScrollView contentContainerStyle={styles.lists} style={styles.scroll}>
        <FilterRows {...first} />
        {others.map((group) => (
          <Fragment key={group.type}>
            <GroupTitle text={strings(group.title)} />
            <FilterRows {...group} />
          </Fragment>
        ))}
      </ScrollView>
      <ContinueButton entries={first.entries} />
    </View>
  );
}

/**
 * `flexGrow` makes the content at least as tall as the scroll view but lets longer lists exceed it
 * and scroll.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  header: { paddingLeft: Style.PADDING, paddingRight: 4, paddingTop: Style.PADDING_LESS5 },
  close: { width: 20, height: 20, tintColor: TextColors.accent },
  scroll: { flex: 1 },
  lists: { flexGrow: 1, paddingBottom: Style.PADDING },
  title: { paddingHorizontal: Style.PADDING, paddingTop: Style.PADDING1, paddingBottom: Style.PADDING_LESS5 },
  footer: {
    paddingHorizontal: Style.PADDING,
    paddingTop: Style.PADDING_LESS8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.lightGrey,
  },
});
