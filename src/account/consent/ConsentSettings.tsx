import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoSwitch } from '@/ui/kit/VemoSwitch';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { type ConsentCategory, consentCategories } from './consentCategories';
import type { ConsentChoices } from './consentMode.state';
import { LinkLegalSeparator, removeLinkMarkers } from './rgpd.rules';

const { START, END } = LinkLegalSeparator;
const linkMarkers = { separatorStart: START, separatorEnd: END };

type ChoiceProps = {
  /** Consents that the customer has switched, but not saved yet. */
  choices: Partial<ConsentChoices>;
  onChoose: (choices: Partial<ConsentChoices>) => void;
};

type ConsentSwitchProps = ChoiceProps & { choice: ConsentCategory['choice']; name: string };

function ConsentSwitch({ choice, name, choices, onChoose }: ConsentSwitchProps) {
  const saved = useAppSelector(({ ConsentModeReducer }) => ConsentModeReducer);
  if (!choice) {
    return (
      <VemoText alignRight color={Colors.primary} size="small" styles={styles.fixed}>
        {strings('consentModal.alwaysActive')}
      </VemoText>
    );
  }
  return (
    <VemoSwitch
      aria-label={name}
      onValueChange={(value) => onChoose({ ...choices, [choice]: value })}
      value={choices[choice] ?? saved[choice]}
    />
  );
}

type ConsentCategoryRowProps = ChoiceProps & {
  category: ConsentCategory;
  isOpen: boolean;
  onPress: () => void;
  onLink: (page: string) => void;
};

function ConsentCategoryRow({ category, isOpen, onPress, onLink, ...choiceProps }: ConsentCategoryRowProps) {
  const info = useAppSelector(({ AppReducer }) => AppReducer.rgpdInfo);
  const title = category.title(info);
  const name = removeLinkMarkers(title);
  const openLink = () => onLink(category.page(info));
  return (
    <View style={styles.row}>
      <View style={styles.header}>
        <Touchable
          accessibilityRole="button"
          aria-expanded={isOpen}
          aria-label={name}
          onPress={onPress}
          style={styles.title}
        >
          <LinkLegalBySeparator
            {...linkMarkers}
            legalText={title}
            onPressLink={openLink}
            textStyle={styles.titleText}
          />
        </Touchable>
        <ConsentSwitch {...choiceProps} choice={category.choice} name={name} />
        <Touchable accessibilityRole="button" aria-hidden onPress={onPress} style={styles.arrow} tabIndex={-1}>
          <Glyph color={Colors.primary} name={isOpen ? 'arrow-up' : 'arrow-down'} size={16} />
        </Touchable>
      </View>
      {isOpen && <LinkLegalBySeparator {...linkMarkers} legalText={category.text(info)} onPressLink={openLink} />}
    </View>
  );
}

/** List of the consent categories, with a switch for each optional one. */
export function ConsentSettings(props: ChoiceProps & Pick<ConsentCategoryRowProps, 'onLink'>) {
  const [open, setOpen] = useState<ConsentCategory>();
  return (
    <ScrollView style={styles.list}>
      {consentCategories.map((category, position) => (
        <ConsentCategoryRow
          {...props}
          category={category}
          isOpen={category === open}
          key={category.choice ?? position}
          onPress={() => setOpen(category === open ? undefined : category)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, marginVertical: Style.PADDING_LESS5 },
  row: { borderBottomWidth: 1, borderBottomColor: Colors.grayLineSoft },
  header: { minHeight: 56, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, minHeight: TOUCH_SIZE, justifyContent: 'center' },
  titleText: { marginTop: 0, marginBottom: 0, fontWeight: '600', textAlign: 'left' },
  // Leaves room for the title with a large font size.
  fixed: { maxWidth: '40%' },
  arrow: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
});
