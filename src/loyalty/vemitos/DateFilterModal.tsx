import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutDatePickerItem } from '@/ui/forms/TextInputLayoutDatePickerItem';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { CleanFiltersButton } from './CleanFiltersButton';
import { FilterModal, useSetFilterModalOpen } from './FilterModal';
import { applyDateFilter, removeDateFilter } from './history.rules';
import { changeFilters } from './myVemitos.actions';
import { setMyVemitosState } from './myVemitos.state';

/** Modal that filters the history by date. */
export function DateFilterModal() {
  const dispatch = useAppDispatch();
  const setOpen = useSetFilterModalOpen('isDatesModalOpen');
  const { startDateFilter, endDateFilter, isFilteredByDate } = useAppSelector((state) => state.MyVemitosReducer);
  const isLarge = useIsLargeText();
  const day = {
    colorBorderLine: Colors.primary,
    containerStyles: isLarge ? undefined : styles.day,
    hasMaxDate: false,
    onValueChange: (prop: 'endDateFilter' | 'startDateFilter', value: string) =>
      dispatch(setMyVemitosState({ prop, value })),
    showIcon: true,
  };
  return (
    <FilterModal
      canApply={Boolean(startDateFilter && endDateFilter)}
      flag="isDatesModalOpen"
      name={strings('vemitosAccumulation.filters.buttons.dateFilter')}
      onApply={() => dispatch(changeFilters(applyDateFilter))}
    >
      <View style={isLarge ? undefined : styles.days}>
        <TextInputLayoutDatePickerItem
          {...day}
          field="startDateFilter"
          label={`${strings('vemitosAccumulation.filters.placeholders.fromDate')} *`}
          placeholder={strings('vemitosAccumulation.filters.placeholders.noDate')}
          value={startDateFilter}
        />
        <TextInputLayoutDatePickerItem
          {...day}
          field="endDateFilter"
          label={`${strings('vemitosAccumulation.filters.placeholders.toDate')} *`}
          placeholder={strings('vemitosAccumulation.filters.placeholders.noDate')}
          value={endDateFilter}
        />
      </View>
      {startDateFilter || endDateFilter ? (
        <CleanFiltersButton
          buttonText={strings('vemitosAccumulation.filters.buttons.clearDates')}
          onWipeFilters={() => dispatch(changeFilters(removeDateFilter))}
        />
      ) : null}
      {isFilteredByDate ? (
        <CleanFiltersButton
          buttonText={strings('vemitosAccumulation.filters.buttons.deleteDatesFilter')}
          onWipeFilters={() => {
            dispatch(changeFilters(removeDateFilter));
            setOpen(false);
          }}
        />
      ) : null}
    </FilterModal>
  );
}

const styles = StyleSheet.create({
  days: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  // In a very narrow window, one date is below the other.
  day: { flexGrow: 1, flexBasis: 145 },
});
