/*
 * Lists the movements of a card. `CardMovements` hands the loading state and the header on to
 * `LoadedList`, which renders a `CardMovement` for each entry. The optional fields of an entry
 * decide how its row looks and whether it can be pressed.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { useLoad } from '@/api/useLoad';
import { Glyph } from '@/ui/assets';
import { LoadedList } from '@/ui/kit/LoadedList';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type Movement = {
  /** Shop, or reason for the movement. */
  name?: string;
  /** Reference number, if there is one. */
  id?: string;
  date?: string;
  amount?: string;
  /** Opens the details. */
  onPress?: () => void;
};

const GreyText = ({ children }: { children?: string }) => (
  <VemoText color={TextColors.quiet} size="small">
    {children}
  </VemoText>
);

function CardMovement({ name, id, date, amount, onPress }: Movement) {
  // Only `undefined` counts as no reference number. With a number, the row gets an extra line,
  // smaller text, a bold name and a minimum height of 100 instead of 80.
  const hasId = id !== undefined;
  const size = hasId ? 'small' : 'p';
  const style = [styles.row, hasId && styles.high];
  const content = (
    <>
      <View style={styles.about}>
        <VemoText fontWeight={hasId ? '700' : undefined} size={size}>
          {name}
        </VemoText>
        {hasId && <GreyText>{id}</GreyText>}
        <GreyText>{date}</GreyText>
      </View>
      <VemoText alignRight fontWeight="700" size={size}>
        {amount}
      </VemoText>
    </>
  );
  // `accessible` groups the texts, so a screen reader reads the row as one element. It gets no
  // button role or arrow, as there is nothing to open.
  if (!onPress) {
    return (
      <View accessible style={style}>
        {content}
      </View>
    );
  }
  return (
    <Touchable accessibilityRole="button" onPress={onPress} style={style}>
      {content}
      <Glyph color={TextColors.quiet} name="arrow-right" size={10} />
    </Touchable>
  );
}

type CardMovementsProps = {
  movements: readonly Movement[];
  loading: ReturnType<typeof useLoad>;
  /** Content above the list, which scrolls together with the list. */
  header?: ReactNode;
};

/**
 * The keys are positions in the list, because `id` is optional and can't identify every row. This
 * works as long as rows keep no state of their own.
 */
export const CardMovements = ({ movements, ...list }: CardMovementsProps) => (
  <LoadedList
    {...list}
    data={movements}
    empty={strings('vemoBP.emptyMovements')}
    keyExtractor={(_, index) => String(index)}
    renderItem={({ item }) => <CardMovement {...item} />}
  />
);

/**
 * Heights are minimums, so rows can grow with large text. `high` has to come after `row` in the
 * style array to override its height.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 80,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: Style.PADDING,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayInputBorder,
  },
  high: { minHeight: 100 },
  about: { flex: 1, gap: 2 },
});
