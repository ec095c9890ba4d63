import { StyleSheet, View } from 'react-native';
import { useStoreLook } from '@/app/bars/useStoreLook';
import { RouteManager } from '@/app/router/RouteManager';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { useLargeText } from '@/ui/kit/useLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { type PlainTextKey, strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import { uncheckAllFilter } from '../filters/filters.actions';
import { type FilterOption, getFilterIsActive } from '../filters/filters.rules';

type FilterButtonProps = { option: FilterOption; label: PlainTextKey; isUsable: boolean; isActive: boolean };

function FilterButton({ option, label, isUsable, isActive }: FilterButtonProps) {
  const { ink } = useStoreLook();
  const isLarge = useLargeText();
  const main = isUsable ? ink : Ink.quiet;
  const color = isActive ? Colors.white : main;
  return (
    <Touchable
      accessibilityRole="button"
      aria-disabled={!isUsable}
      disabled={!isUsable}
      onPress={() => RouteManager.route(RouteManager.productsFilters, { type: 'push', option })}
      style={[styles.touch, isLarge && styles.wide]}
    >
      <View style={[styles.button, { borderColor: main, backgroundColor: isActive ? main : Colors.white }]}>
        <VemoText color={color} fontWeight="600" numberOfLines={1} size="smaller">
          {strings(label)}
        </VemoText>
        <Glyph color={color} name="arrow-down" size={10} />
      </View>
    </Touchable>
  );
}

const hasActive = ({ FiltersReducer: { dataCategories, dataFilter, dataBrand } }: RootState) =>
  [dataCategories, dataFilter, dataBrand].some(getFilterIsActive);

/** What narrows the list. A choice of one is no choice. */
export function ProductsFilterBar() {
  const dispatch = useAppDispatch();
  const { dataCategories, dataFilter, dataBrand } = useAppSelector(({ FiltersReducer }) => FiltersReducer);
  const loaded = useAppSelector(({ ProductsListReducer }) => ProductsListReducer.dataParent.length);
  const isFiltered = useAppSelector(hasActive);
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
        <Touchable accessibilityRole="button" onPress={() => dispatch(uncheckAllFilter())} style={styles.remove}>
          <VemoText color={Colors.primary} fontWeight="600" size="smaller">
            {strings('button.removeFilter')}
          </VemoText>
          <Glyph color={Colors.primary} name="close" size={14} />
        </Touchable>
      )}
    </View>
  );
}

export const FILTER_BAR_HEIGHT = TOUCH_SIZE + 4;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, paddingHorizontal: 8 },
  touch: { flex: 1, minHeight: FILTER_BAR_HEIGHT, justifyContent: 'center' },
  wide: { flexBasis: 'auto', paddingVertical: 4 },
  button: {
    minHeight: 34,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 17,
  },
  remove: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 6,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 12,
  },
});
