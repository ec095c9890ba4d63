import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { chooseIsland } from './brochure.actions';
import { type BrochureIsland, findBrochure } from './brochure.rules';
import type { IslandListKey } from './brochure.state';

const noIslands: readonly BrochureIsland[] = [];

/** Returns the island that is chosen in a list, or `undefined` if there is none. */
export const useChosenIsland = (list: IslandListKey): BrochureIsland | undefined =>
  useAppSelector(({ AppReducer, BrochureReducer: { idSelect, islandList } }) =>
    idSelect !== 0 && islandList === list ? findBrochure(AppReducer[list] ?? noIslands, idSelect) : undefined,
  );

/** Picker for an island. `children`, such as the island's brochures, are below the picker. */
export function IslandPage({ list, children }: { list: IslandListKey; children?: ReactNode }) {
  const dispatch = useAppDispatch();
  const islands = useAppSelector(({ AppReducer }): readonly BrochureIsland[] => AppReducer[list] ?? noIslands);
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.page}>
      <Text accessibilityRole="header" style={[Texts.title, Texts.textColorSecond]}>
        {strings('brochure.offerInStores')}
      </Text>
      <TextInputLayoutPickerItem
        data={islands}
        field="idSelect"
        idSelect={useChosenIsland(list)?.value ?? 0}
        onChange={(_, value) => {
          const island = findBrochure(islands, value);
          if (island) dispatch(chooseIsland(list, island));
        }}
      />
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { padding: Style.PADDING },
});
