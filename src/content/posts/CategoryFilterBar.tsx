import { StyleSheet, View } from 'react-native';
import { FilterButton, ClearFiltersButton } from '@/catalog/filters/FilterButton';
import { getFilterIsActive } from '@/catalog/filters/filters.rules';
import type { CategoryChip } from './categoryChips.rules';

export type CategoryFilterBarProps = {
  /** Decides which categories the filter screen lists. */
  option: 'news' | 'recipes';
  chips: readonly CategoryChip[];
  onPressDeleteFilter: () => void;
};

/** Buttons to filter posts by category, and to remove that filter. */
export function CategoryFilterBar({ option, chips, onPressDeleteFilter }: CategoryFilterBarProps) {
  const isActive = getFilterIsActive(chips);
  return (
    <View style={styles.bar}>
      <View style={styles.button}>
        <FilterButton isActive={isActive} isUsable={chips.length > 1} label="button.categories" option={option} />
      </View>
      {isActive && <ClearFiltersButton onPress={onPressDeleteFilter} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingHorizontal: 8 },
  button: { minWidth: '50%', flexDirection: 'row' },
});
