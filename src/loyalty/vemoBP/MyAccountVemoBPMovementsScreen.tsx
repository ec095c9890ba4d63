import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OnFailed } from '@/api/answer';
import { useLoad } from '@/api/useLoad';
import { RouteManager } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { LoadedList } from '@/ui/kit/LoadedList';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import { apiGetVemoBPMovements } from './vemoBP.actions';
import type { VemoBPCardMovement, VemoBPUserCard } from './vemoBP.state';

const VemoBPMovement = ({ item }: { item: VemoBPCardMovement }) => (
  <Touchable
    accessibilityRole="button"
    onPress={() =>
      RouteManager.route(RouteManager.myAccountVemoBPMovementsDetail, { item, title: item.reference ?? '' })
    }
    style={styles.row}
  >
    <View style={styles.about}>
      <VemoText fontWeight="700" size="small">
        {item.store}
      </VemoText>
      <VemoText color={Ink.quiet} size="small">
        {item.reference}
      </VemoText>
      <VemoText color={Ink.quiet} size="small">
        {item.date}
      </VemoText>
    </View>
    <VemoText alignRight fontWeight="700" size="small">
      {item.amount}
    </VemoText>
    <Glyph color={Ink.quiet} name="arrow-right" size={10} />
  </Touchable>
);

/** What was bought with a card of the partner's plan. */
export function MyAccountVemoBPMovementsScreen({ cardId }: ScreenProps<{ cardId: VemoBPUserCard['bp_card_id'] }>) {
  const movements = useAppSelector(({ VemoBPReducer }) => VemoBPReducer.dataCardMovements);
  const load = useCallback((onFailed: OnFailed) => apiGetVemoBPMovements(cardId, onFailed), [cardId]);
  return (
    <LoadedList
      data={movements}
      empty={strings('vemoBP.emptyMovements')}
      keyExtractor={(_, index) => String(index)}
      loading={useLoad(load)}
      renderItem={({ item }) => <VemoBPMovement item={item} />}
    />
  );
}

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
