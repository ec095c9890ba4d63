/*
 * Offers the configured types of movement as checkboxes, of which one value can be chosen. A tap
 * only writes `currentFilter` to the store; the list changes when the customer confirms and
 * `applyTypeFilter` copies that choice into the applied filter. Closing the modal without
 * confirming leaves the list as it was, but the choice stays ticked.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { SimpleCheckbox } from '@/ui/kit/SimpleCheckbox';
import { strings } from '@/ui/texts';
import { CleanFiltersButton } from './CleanFiltersButton';
import { FilterModal, useSetFilterModalOpen } from './FilterModal';
import { applyTypeFilter, removeTypeFilter } from './history.rules';
import { changeFilters } from './myVemitos.actions';
import { setMyVemitosState } from './myVemitos.state';

/** Modal that filters the history by type of movement. */
export function TypeFilterModal() {
  const dispatch = useAppDispatch();
  const setOpen = useSetFilterModalOpen('isFiltersModalOpen');
  const options = useAppSelector(({ AppReducer }) => AppReducer.filterVemitosHistory);
  // This is the choice in progress, while `isFilteredByType` below tells whether a type is
  // applied. They can differ until the customer confirms.
  const currentFilter = useAppSelector(({ MyVemitosReducer }) => MyVemitosReducer.currentFilter);
  const isActive = useAppSelector(({ MyVemitosReducer }) => MyVemitosReducer.isFilteredByType);
  return (
    <FilterModal
      canApply={currentFilter !== ''}
      flag="isFiltersModalOpen"
      name={strings('vemitosAccumulation.filters.buttons.typeFilter')}
      onApply={() => dispatch(changeFilters(applyTypeFilter))}
    >
      {options?.map(({ title_native: value = '', title_custom: title }) => (
        <SimpleCheckbox
          isActive={value === currentFilter}
          key={title}
          onPressCheckbox={() => dispatch(setMyVemitosState({ prop: 'currentFilter', value }))}
          title={title}
        />
      ))}
      {isActive ? (
        <CleanFiltersButton
          buttonText={strings('vemitosAccumulation.filters.buttons.clearType')}
          onWipeFilters={() => {
            // Resets the choice and the applied type, and keeps the dates.
            dispatch(changeFilters(removeTypeFilter));
            // `FilterModal` closes itself only through its own buttons, so this one has to do it.
            setOpen(false);
          }}
        />
      ) : null}
    </FilterModal>
  );
}
