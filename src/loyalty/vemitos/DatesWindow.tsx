import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutDatePickerItem } from '@/ui/forms/TextInputLayoutDatePickerItem';
import { useLargeText } from '@/ui/kit/useLargeText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { CleanFiltersButton } from './CleanFiltersButton';
import { FilterWindow, useFilterWindow } from './FilterWindow';
import { applyDates, clearDateValues, wipeDates } from './history.rules';
import { changeFilters } from './myVemitos.actions';
import { setMyVemitosState } from './myVemitos.state';

/** Modal that filters the history by date. */
export function DatesWindow() {
  const dispatch = useAppDispatch();
  const setOpen = useFilterWindow('isDatesModalOpen');
  const { startDateFilter, endDateFilter, isFilteredByDate } = useAppSelector((state) => state.MyVemitosReducer);
  const isLarge = useLargeText();
  const day = {
    colorBorderLine: Colors.primary,
    containerStyles: isLarge ? undefined : styles.day,
    hasMaxDate: false,
    onValueChange: (prop: 'endDateFilter' | 'startDateFilter', value: string) =>
      dispatch(setMyVemitosState({ prop, value })),
    showIcon: true,
  };
  return (
    <FilterWindow
      canApply={Boolean(startDateFilter && endDateFilter)}
      flag="isDatesModalOpen"
      name={strings('vemitosAccumulation.filters.buttons.dateFilter')}
      onApply={() => dispatch(changeFilters(applyDates))}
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
          onWipeFilters={() => dispatch(changeFilters(clearDateValues))}
        />
      ) : null}
      {isFilteredByDate ? (
        <CleanFiltersButton
          buttonText={strings('vemitosAccumulation.filters.buttons.deleteDatesFilter')}
          onWipeFilters={() => {
            dispatch(changeFilters(wipeDates));
            setOpen(false);
          }}
        />
      ) : null}
    </FilterWindow>
  );
}

const styles = StyleSheet.create({ days: { flexDirection: 'row', gap: 12 }, day: { flex: 1 } });
