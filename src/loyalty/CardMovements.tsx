import { StyleSheet, View } from 'react-native';
import { type Load, useLoad } from '@/api/useLoad';
import { Glyph } from '@/ui/assets';
import { LoadedList } from '@/ui/kit/LoadedList';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';

type Movement = {
  /** Where it was. */
  name?: string;
  id?: string;
  date?: string;
  amount?: string;
  /** Opens what there is to know of it. */
  onPress?: () => void;
};

function CardMovement({ name, id, date, amount, onPress }: Movement) {
  const content = (
    <>
      <View style={styles.about}>
        <VemoText fontWeight="700" size="small">
          {name}
        </VemoText>
        <VemoText color={Ink.quiet} size="small">
          {id}
        </VemoText>
        <VemoText color={Ink.quiet} size="small">
          {date}
        </VemoText>
      </View>
      <VemoText alignRight fontWeight="700" size="small">
        {amount}
      </VemoText>
    </>
  );
  if (!onPress) {
    return (
      <View accessible style={styles.row}>
        {content}
      </View>
    );
  }
  return (
    <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
      {content}
      <Glyph color={Ink.quiet} name="arrow-right" size={10} />
    </Touchable>
  );
}

/** What a card was used for. */
export const CardMovements = ({ movements, load }: { movements: readonly Movement[]; load: Load }) => (
  <LoadedList
    data={movements}
    empty={strings('vemoBP.emptyMovements')}
    keyExtractor={(_, index) => String(index)}
    loading={useLoad(load)}
    renderItem={({ item }) => <CardMovement {...item} />}
  />
);

const styles = StyleSheet.create({
  row: {
    minHeight: 100,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: Style.PADDING,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayInputBorder,
  },
  about: { flex: 1, gap: 2 },
});
