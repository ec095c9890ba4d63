import { useCallback } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { OnFailed } from '@/api/answer';
import { useLoad } from '@/api/useLoad';
import { RouteManager } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { NoContent } from '@/ui/kit/NoContent';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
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
  const loading = useLoad(load);
  const isEmpty = movements.length === 0;
  return (
    <FlatList
      ListEmptyComponent={<NoContent {...loading} empty={strings('vemoBP.emptyMovements')} />}
      ListHeaderComponent={loading.failure && !isEmpty ? <NoContent {...loading} isLine /> : null}
      contentContainerStyle={styles.list}
      data={movements}
      keyExtractor={(_, index) => String(index)}
      refreshControl={<PullToRefresh onRefresh={loading.onRetry} refreshing={loading.isLoading && !isEmpty} />}
      renderItem={({ item }) => <VemoBPMovement item={item} />}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  list: { flexGrow: 1 },
  row: {
    minHeight: 100,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: Style.PADDING,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayInputBorder,
  },
  about: { flex: 1, gap: 2 },
});
