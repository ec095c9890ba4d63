import { useEffect, useRef } from 'react';
import { Image, StyleSheet, View, type ViewInstance } from 'react-native';
import { useAppSelector } from '@/app/store';
import { focusField } from '@/platform/focus';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { LoadedList } from '@/ui/kit/LoadedList';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { CurrentShopBar } from '../hub/CurrentShopBar';
import { useQueues } from './useQueues';
import { VemoTurnHeaderRow, VemoTurnRow } from './VemoTurnRow';
import { hasOwnNumber } from './vemoTurn.rules';
import type { VemoTurnItem } from './vemoTurn.state';

const RowSeparator = () => <View style={styles.line} />;

function Queues() {
  const { turns, loading, takeNumber } = useQueues();
  const isTaking = useAppSelector(({ VemoTurnReducer }) => VemoTurnReducer.isLoadingButton);
  const hasAll = turns.every(hasOwnNumber);

  const panel = useRef<ViewInstance>(null);
  const isTakingAll = useRef(false);
  useEffect(() => {
    // The button for all counters is now disabled and has lost the focus: move the focus to the numbers.
    if (hasAll && isTakingAll.current && panel.current) focusField(panel.current);
  }, [hasAll]);
  const press = (item?: VemoTurnItem) => {
    isTakingAll.current = item === undefined;
    return takeNumber(item);
  };

  return (
    <>
      <View ref={panel} style={styles.panel}>
        <LoadedList
          ItemSeparatorComponent={RowSeparator}
          contentStyle={styles.list}
          data={turns}
          empty={strings('vemoTurn.emptyList')}
          header={turns.length > 0 && <VemoTurnHeaderRow />}
          keyExtractor={({ section_id }) => String(section_id)}
          loading={loading}
          renderItem={({ item }) => <VemoTurnRow item={item} onTake={press} />}
        />
      </View>
      <StickyFooter>
        <VemoButton
          buttonText={strings('vemoTurn.button')}
          disabled={hasAll}
          loading={isTaking}
          onPress={() => void press()}
        />
      </StickyFooter>
    </>
  );
}

/** Queues at the counters of the current shop. Large numbers, to be readable at a glance. */
export function VemoTurnScreen() {
  const background = useAppSelector(({ AppReducer }) => AppReducer.vemoTurnBackground);
  const shopCode = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.w540StoreCode);
  return (
    <View style={styles.screen}>
      {background ? <Image aria-hidden source={{ uri: background }} style={styles.background} /> : null}
      <CurrentShopBar />
      <Queues key={shopCode} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  background: { position: 'absolute', width: '100%', height: '100%', resizeMode: 'stretch' },
  panel: { flex: 1, margin: 12, borderRadius: 8, overflow: 'hidden', backgroundColor: Colors.white },
  list: { paddingHorizontal: Style.PADDING_LESS5 },
  line: { height: 1, backgroundColor: Colors.grayInputBorder },
});
