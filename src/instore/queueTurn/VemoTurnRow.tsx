import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { isSameId } from '@/api/parser';
import { getVemoTurnImageById, getVemoTurnSectionNameById } from '@/app/configuration/app.parsers';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useAppSelector } from '@/app/store';
import { focusField } from '@/platform/focus';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { ScreenReaderText } from '@/ui/kit/ScreenReaderText';
import { useBusy } from '@/ui/kit/useBusy';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { hasOwnNumber } from './vemoTurn.rules';
import type { VemoTurnItem } from './vemoTurn.state';

const removeLineBreak = (text: string) => text.replace('\n', ' ');

export const VemoTurnHeaderRow = () => (
  <View aria-hidden style={styles.row}>
    <View style={!useIsLargeText() && styles.section} />
    {[strings('vemoTurn.currentTurn'), strings('vemoTurn.yourTurn')].map((caption) => (
      <View key={caption} style={styles.column}>
        <VemoText center color={TextColors.quiet} fontWeight="600" size="smaller">
          {caption}
        </VemoText>
      </View>
    ))}
  </View>
);

type NumberProps = { caption: string; value: VemoTurnItem['turn_value']; color: string };

const LargeNumber = ({ caption, value, color }: NumberProps) => (
  <VemoText center color={color} fontWeight="800" maxFontSizeMultiplier={1.3} size="h1">
    <ScreenReaderText>{`${removeLineBreak(caption)} `}</ScreenReaderText>
    {value}
  </VemoText>
);

function CounterName({ item, name }: { item: VemoTurnItem; name: string }) {
  const icon = useAppSelector(({ AppReducer }) => {
    const path = getVemoTurnImageById(AppReducer.w540Sections, item.section_id);
    return path && `${AppReducer.imagesBaseHost}${path}`;
  });
  return (
    <View style={useIsLargeText() ? styles.wideSection : styles.section}>
      <AsyncImage
        placeholderColor={Colors.white}
        placeholderImage={localAssets.icVemo}
        source={{ uri: icon }}
        style={styles.icon}
      />
      <VemoText center fontWeight="600" size="small">
        {name}
      </VemoText>
    </View>
  );
}

type OwnTurnProps = { name: string; number: VemoTurnItem['user_turn_value']; onTake: () => Promise<unknown> };

/** The customer's number, or the button to take one. */
function OwnTurn({ name, number, onTake }: OwnTurnProps) {
  const [isTaking, during] = useBusy();
  const caption = strings('vemoTurn.yourTurn');
  const [firstNumber] = useState(number);
  const isNew = number !== undefined && number !== firstNumber;
  useScreenReaderMessage(isNew ? `${name}, ${removeLineBreak(caption)} ${number}` : undefined);

  const numberView = useRef<ViewInstance>(null);
  const hasPressed = useRef(false);
  useEffect(() => {
    // The number has replaced the pressed button: move the focus to the number.
    if (isNew && hasPressed.current && numberView.current) focusField(numberView.current);
  }, [isNew]);
  const takeNumber = () => {
    hasPressed.current = true;
    void during(onTake());
  };

  if (number === undefined) {
    return (
      <VemoButton
        accessibilityLabel={`${removeLineBreak(strings('vemoTurn.takeTurn'))}, ${name}`}
        buttonText={strings('vemoTurn.takeTurn')}
        loading={isTaking}
        onPress={takeNumber}
      />
    );
  }
  return (
    <View accessible ref={numberView} tabIndex={0}>
      <LargeNumber caption={caption} color={TextColors.accent} value={number} />
    </View>
  );
}

type VemoTurnRowProps = { item: VemoTurnItem; onTake: (item: VemoTurnItem) => Promise<unknown> };

/** One counter: the number that is being served, and the customer's own number. */
export function VemoTurnRow({ item, onTake }: VemoTurnRowProps) {
  const name = useAppSelector(({ AppReducer }) => getVemoTurnSectionNameById(AppReducer.w540Sections, item.section_id));
  const isCalled = hasOwnNumber(item) && isSameId(item.user_turn_value, item.turn_value);
  useScreenReaderMessage(isCalled ? strings('vemoTurn.called', { name }) : undefined);
  return (
    <View style={styles.row}>
      <CounterName item={item} name={name} />
      <View style={styles.column}>
        <LargeNumber caption={strings('vemoTurn.currentTurn')} color={TextColors.text} value={item.turn_value ?? 0} />
      </View>
      <View style={styles.column}>
        <OwnTurn name={name} number={item.user_turn_value} onTake={() => onTake(item)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Style.PADDING_LESS5, paddingVertical: 12 },
  section: { flex: 1, alignItems: 'center', gap: 4 },
  wideSection: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 48, height: 48 },
  column: { flex: 1 },
});
