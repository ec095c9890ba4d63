/*
 * Draws the buttons that open the date and type filter modals and, while a filter is applied, one
 * more that deletes them all. It holds no state of its own: a press writes an open flag to the
 * store, where `FilterModal` reads it. A button looks active according to `isFilteredByDate` or
 * `isFilteredByType`, so it changes when a filter is confirmed or removed, not while the customer
 * is still choosing.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { CleanFiltersButton } from './CleanFiltersButton';
import { useSetFilterModalOpen } from './FilterModal';
import { isHistoryFiltered, removeFilters } from './history.rules';
import { changeFilters } from './myVemitos.actions';

type FilterButtonProps = { name: string; isActive: boolean; onPress: () => void };

/**
 * `styles` is declared further down. That works because it is read when a button renders, not when
 * the module loads.
 */
const FilterButton = ({ name, isActive, onPress }: FilterButtonProps) => (
  <VemoButton
    buttonStyle={styles.button}
    buttonText={name}
    fullWidth={false}
    iconRight={<Glyph color={isActive ? Colors.white : TextColors.accent} name="arrow-down" size={14} />}
    iconRightMargin={0.5}
    onPress={onPress}
    type={isActive ? ButtonType.FULFILLED : ButtonType.OUTLINED}
  />
);

/** Buttons that open and delete the filters of the history. */
export function FilterBar() {
  const dispatch = useAppDispatch();
  const openDates = useSetFilterModalOpen('isDatesModalOpen');
  const openTypes = useSetFilterModalOpen('isFiltersModalOpen');
  const state = useAppSelector(({ MyVemitosReducer }) => MyVemitosReducer);
  // Without configured types the modal would have nothing to offer, so a missing or empty list
  // hides its button.
  const hasTypes = useAppSelector(({ AppReducer }) => Boolean(AppReducer.filterVemitosHistory?.length));
  return (
    <>
      <View style={styles.bar}>
        <FilterButton
          isActive={state.isFilteredByDate}
          name={strings('vemitosAccumulation.filters.buttons.dateFilter')}
          onPress={() => openDates(true)}
        />
        {hasTypes ? (
          <FilterButton
            isActive={state.isFilteredByType}
            name={strings('vemitosAccumulation.filters.buttons.typeFilter')}
            onPress={() => openTypes(true)}
          />
        ) : null}
      </View>
      {isHistoryFiltered(state) ? (
        <CleanFiltersButton
          buttonText={strings('vemitosAccumulation.filters.buttons.delete')}
          onWipeFilters={() => dispatch(changeFilters(removeFilters))}
        />
      ) : null}
    </>
  );
}

/**
 * With `flex: 1` two buttons share the row equally, and a single one takes all of it.
 */
const styles = StyleSheet.create({ bar: { flexDirection: 'row', gap: 12 }, button: { flex: 1 } });
