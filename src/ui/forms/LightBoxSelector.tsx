/*
 * Shows rows as a radio group in a sheet at the bottom of the screen, and gives the id of the
 * chosen one to the caller. A tap on a row only stores its id. "Accept" closes the sheet and
 * reports the stored id, while "Cancel" just closes it. The marked row is the tapped one or, until
 * the first tap, the one in `selectedItem`. Once its content has a size, the list jumps to that
 * row a single time.
 */
import { useEffect, useRef, useState } from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { SelectorRow } from '@/app/scenes';
import { LightBox } from '@/ui/kit/LightBox';
import { Link } from '@/ui/kit/Link';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

export type SelectorParams = {
  data: readonly SelectorRow[];
  /** Id of the current choice. */
  selectedItem?: SelectorRow['id'];
  /** Called after "Accept" with the id of the last tapped row. Not called if no row was tapped. */
  callBackSuccess?: (id: SelectorRow['id']) => void;
};

/**
 * A device height of 800 gives a sheet of 320. The header then takes 48, or `TOUCH_SIZE + 1` if
 * that is more; the extra point is for its bottom border. With 48, a row is at least 272 / 3.5, or
 * about 78 points high.
 */
const SHEET_HEIGHT = Style.DEVICE_HEIGHT / 2.5;
const HEADER_HEIGHT = Math.max(SHEET_HEIGHT * 0.15, TOUCH_SIZE + 1);
/** Three and a half rows fit: the cut row shows that the list scrolls. */
const ROW_HEIGHT = (SHEET_HEIGHT - HEADER_HEIGHT) / 3.5;

type RowProps = { row: SelectorRow; isChosen: boolean; onPress: () => void };

const Row = ({ row, isChosen, onPress }: RowProps) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={onPress}
    style={[styles.row, isChosen && styles.chosenRow]}
  >
    <VemoText styles={[Texts.textNormal, Texts.textColorPrimary, isChosen && Texts.textColorWhite]}>
      {row.name}
    </VemoText>
    <VemoText styles={[Texts.textSmall, Texts.textColorGray, isChosen && Texts.textColorWhite]}>{row.address}</VemoText>
  </Touchable>
);

const HeaderLink = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Link
    containerStyle={styles.link}
    onPress={onPress}
    textStyle={[Texts.textNormal, Texts.textColorPrimary, Texts.alignCenter, styles.plain]}
  >
    {text}
  </Link>
);

/** Bottom sheet to choose one row of a list. */
export function LightBoxSelector({ data, selectedItem, callBackSuccess }: SelectorParams) {
  const { opacity, close } = useLightBoxFade();
  const { bottom } = useSafeAreaInsets();
  // Kept apart from `selectedItem`, so that "Accept" can tell a new choice from the old one.
  const [tapped, setTapped] = useState<SelectorRow['id']>();
  const list = useRef<FlatList<SelectorRow>>(null);
  // Ids are compared as strings, so 3 matches "3". The index is -1 if no row matches, and the
  // first match counts if ids repeat.
  const chosen = data.findIndex(({ id }) => String(id) === String(tapped ?? selectedItem));

  // The keyboard of the form behind this sheet may still be open.
  useEffect(() => Keyboard.dismiss(), []);

  // A ref, because a change to it needn't render the sheet again.
  const hasScrolled = useRef(false);
  /**
   * Scrolls to the current choice. Fails until the rows are measured, and is then called again. A tapped row stays under
   * the finger.
   */
  const scrollToChosen = () => {
    // Later size changes must not move the list again, and without a chosen row there is no
    // target.
    if (hasScrolled.current || chosen < 0 || tapped !== undefined) return;
    // Must be set before the call: a failed scroll resets it in `onScrollToIndexFailed`, and
    // setting it afterwards could undo that and prevent the retry.
    hasScrolled.current = true;
    // The offset leaves a quarter of the sheet's height above the row, about one row, so the
    // customer sees that the list also goes on upwards.
    list.current?.scrollToIndex({ index: chosen, animated: false, viewOffset: SHEET_HEIGHT / 4 });
  };
  const accept = () => {
    // `close` comes first, so the sheet also closes if no row was tapped. Its result keeps a
    // second tap during the fade from reporting again.
    if (close() && tapped !== undefined) callBackSuccess?.(tapped);
  };

  // The first render reaches beyond the chosen row, for example 25 rows for index 20, so that this
  // row can be measured early.
  return (
    <LightBox isSheet name={strings('button.select')} opacity={opacity} style={{ height: SHEET_HEIGHT + bottom }}>
      <View style={styles.header}>
        <HeaderLink onPress={() => close()} text={strings('button.cancel')} />
        <HeaderLink onPress={accept} text={strings('button.accept')} />
      </View>
      <FlatList
        accessibilityRole="radiogroup"
        contentContainerStyle={{ paddingBottom: bottom }}
        data={data}
        initialNumToRender={Math.max(10, chosen + 5)}
        onContentSizeChange={scrollToChosen}
        onScrollToIndexFailed={() => {
          hasScrolled.current = false;
        }}
        keyExtractor={(_, position) => String(position)}
        ref={list}
        renderItem={({ item, index }) => (
          <Row isChosen={index === chosen} onPress={() => setTapped(item.id)} row={item} />
        )}
        style={styles.list}
      />
    </LightBox>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: HEADER_HEIGHT,
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderBottomWidth: 1,
    borderBottomColor: Colors.lightGrey,
  },
  link: { minWidth: '25%', paddingHorizontal: Style.PADDING },
  plain: { textDecorationLine: 'none' },
  list: { flex: 1 },
  row: {
    minHeight: ROW_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: Style.PADDING,
    paddingVertical: Style.PADDING_LESS3,
    backgroundColor: Colors.white,
  },
  chosenRow: { backgroundColor: Colors.primary },
});
