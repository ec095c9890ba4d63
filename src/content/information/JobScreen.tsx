/*
 * Shows an introduction to working for the chain and a picker of islands, which reveals a button
 * to the job portal. The choice is kept in the component's own state and is lost when the screen
 * closes. The portal's address comes from the store, and the button passes it to `openUrl`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openUrl } from '@/account/menu/menu.actions';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { ScrollIntoView } from '@/ui/forms/ScrollIntoView';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';

/**
 * Value of the picker's placeholder row. It must differ from the values of all islands.
 */
const NO_ISLAND = 0;
/**
 * An island's value is its index plus 1, which leaves 0 to the placeholder: "Gran Canaria" gets 1
 * and "La Palma" 5.
 */
const islands = ['Gran Canaria', 'Tenerife', 'Fuerteventura', 'Lanzarote', 'La Palma'];

/**
 * Asks for an island, then links to the job portal. The choice makes no difference: the link is the same for all
 * islands.
 */
export function JobScreen() {
  const dispatch = useAppDispatch();
  const portal = useAppSelector(({ AppReducer }) => AppReducer.employeeUrl) ?? '';
  const [island, setIsland] = useState(NO_ISLAND);
  // The button is mounted only after a choice, below the picker, so it is wrapped in
  // `ScrollIntoView` to be noticed on a small screen. Going back to the placeholder removes it
  // again.
  return (
    <FormPage>
      <View style={styles.content}>
        <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="600" size="h4">
          {strings('title.job')}
        </VemoText>
        <VemoText color={TextColors.text}>{strings('job.firstParagraphDescription')}</VemoText>
        <VemoText color={TextColors.text}>{strings('job.secondParagraphDescription')}</VemoText>
        <TextInputLayoutPickerItem
          data={[
            { value: NO_ISLAND, label: strings('job.selectAnIsland') },
            ...islands.map((label, index) => ({ value: index + 1, label })),
          ]}
          field="island"
          idSelect={island}
          onChange={(_, value) => setIsland(value)}
        />
        {island === NO_ISLAND ? null : (
          <ScrollIntoView>
            <VemoButton
              buttonText={strings('button.accessPortalWork')}
              onPress={() => dispatch(openUrl(portal))}
              type={ButtonType.OUTLINED}
            />
          </ScrollIntoView>
        )}
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  content: { gap: Style.PADDING, paddingTop: Style.PADDING },
});
