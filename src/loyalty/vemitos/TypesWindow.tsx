/*
 * Lists the configured types of movement in a `FilterWindow` and keeps the chosen one in the
 * store. Choosing only changes `currentFilter`; confirming dispatches `applyType` through
 * `changeFilters`, after which `FilterWindow` closes itself. It opens through
 * `isFiltersModalOpen`, the flag that `TypeFilterModal` also uses, so the two would open together
 * if both were mounted.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { SimpleCheckbox } from '@/ui/kit/SimpleCheckbox';
import { strings } from '@/ui/texts';
import { CleanFiltersButton } from './CleanFiltersButton';
import { FilterWindow, useFilterWindow } from './FilterWindow';
import { applyType, isTypeActive, wipeType } from './history.rules';
import { changeFilters } from './myVemitos.actions';
import { setMyVemitosState } from './myVemitos.state';

/** Modal that filters the history by type of movement. */
export function TypesWindow() {
  const dispatch = useAppDispatch();
  const setOpen = useFilterWindow('isFiltersModalOpen');
  // Without a configured list the window still opens, but has no checkboxes.
  const options = useAppSelector(({ AppReducer }) => AppReducer.filterVemitosHistory);
  // One value holds the choice, so ticking another option replaces it. It outlives the window,
  // which doesn't reset it on closing.
  const currentFilter = useAppSelector(({ MyVemitosReducer }) => MyVemitosReducer.currentFilter);
  const isActive = useAppSelector(({ MyVemitosReducer }) => isTypeActive(MyVemitosReducer));
  return (
    <FilterWindow
      canApply={currentFilter !== ''}
      flag="isFiltersModalOpen"
      name={strings('vemitosAccumulation.filters.buttons.typeFilter')}
      onApply={() => dispatch(changeFilters(applyType))}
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
            dispatch(changeFilters(wipeType));
            // Wiping doesn't go through the confirm button, so the window has to be closed here.
            setOpen(false);
          }}
        />
      ) : null}
    </FilterWindow>
  );
}
