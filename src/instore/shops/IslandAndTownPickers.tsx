/*
 * Lets the customer narrow the shops down by island, then by town. The choices live in
 * `ShopReducer`: an island goes through `chooseIsland`, while a town is written directly to the
 * field that its picker names.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { setShopState } from './shop.state';
import { chooseIsland } from './shopSearch.actions';

/** Pickers for an island and one of its towns. */
export function IslandAndTownPickers() {
  const dispatch = useAppDispatch();
  // The islands may not be loaded yet; the picker then gets an empty list.
  const islands = useAppSelector(({ AppReducer }) => AppReducer.shopIslands) ?? [];
  const { idIslandSelect, idCitySelect, shopCities } = useAppSelector(({ ShopReducer }) => ShopReducer);
  return (
    <>
      <TextInputLayoutPickerItem
        data={islands}
        field="idIslandSelect"
        idSelect={idIslandSelect}
        onChange={(_, id) => {
          // The picker reports only an id, but `chooseIsland` needs the whole entry. An id without
          // an entry changes nothing.
          const island = islands.find(({ value }) => value === id);
          if (island) dispatch(chooseIsland(island));
        }}
      />
      <TextInputLayoutPickerItem
        data={shopCities}
        disabled={idIslandSelect === ''}
        field="idCitySelect"
        idSelect={idCitySelect}
        onChange={(prop, value) => dispatch(setShopState({ prop, value }))}
      />
    </>
  );
}
