/*
 * Shows the three filter buttons of a product list, and a button that clears the filters while one
 * is active. It takes no props: choices and products come from the store, so it describes the list
 * that the state currently contains.
 */
import { StyleSheet, View } from 'react-native';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { FilterButton, ClearFiltersButton } from '../filters/FilterButton';
import { uncheckAllFilter } from '../filters/filters.actions';
import { getFilterIsActive } from '../filters/filters.rules';

/**
 * The sort order in `dataOrder` isn't checked here, so changing only the order doesn't bring up
 * the clear button.
 */
const hasActiveFilter = ({ FiltersReducer: { dataCategories, dataFilter, dataBrand } }: RootState) =>
  [dataCategories, dataFilter, dataBrand].some(getFilterIsActive);

/** Buttons that open the filters of a product list. A button is disabled if there is nothing to choose. */
export function ProductsFilterBar() {
  const dispatch = useAppDispatch();
  const { dataCategories, dataFilter, dataBrand } = useAppSelector(({ FiltersReducer }) => FiltersReducer);
  // Counts the products before filtering. If filters leave 1 of 20 products, the button must stay
  // usable, or the customer couldn't change them there.
  const loaded = useAppSelector(({ ProductsListReducer }) => ProductsListReducer.dataParent.length);
  const isFiltered = useAppSelector(hasActiveFilter);
  // A single category or brand can't narrow the list, so these buttons need at least two entries.
  return (
    <View>
      <View style={styles.row}>
        <FilterButton
          isActive={getFilterIsActive(dataCategories)}
          isUsable={dataCategories.length > 1}
          label="button.categories"
          option="categories"
        />
        <FilterButton
          isActive={getFilterIsActive(dataFilter)}
          isUsable={loaded > 1}
          label="button.filter"
          option="filter"
        />
        <FilterButton
          isActive={getFilterIsActive(dataBrand)}
          isUsable={dataBrand.length > 1}
          label="button.brand"
          option="brand"
        />
      </View>
      {isFiltered && (
        <View style={styles.remove}>
          <ClearFiltersButton onPress={() => dispatch(uncheckAllFilter())} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, paddingHorizontal: 8 },
  remove: { alignSelf: 'center' },
});
