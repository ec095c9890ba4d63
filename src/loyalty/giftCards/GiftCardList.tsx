import { FlatList, StyleSheet } from 'react-native';
import { Glyph } from '@/ui/assets';
import { NoContent } from '@/ui/kit/NoContent';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import { getItemBalance, getItemCardNumberFourLastNumbers } from './giftCards.rules';
import type { CustomerGiftCard } from './giftCards.state';
import type { useGiftCards } from './useGiftCards';

type OnPressCard = (card: CustomerGiftCard) => void;

const GiftCardRow = ({ card, onPress }: { card: CustomerGiftCard; onPress: OnPressCard }) => (
  <Touchable accessibilityRole="button" onPress={() => onPress(card)} style={styles.row}>
    <VemoText fontWeight="600" styles={styles.number}>
      {getItemCardNumberFourLastNumbers(card)}
    </VemoText>
    <VemoText alignRight>{getItemBalance(card)}</VemoText>
    <Glyph color={Ink.quiet} name="arrow-right" size={12} />
  </Touchable>
);

/** The customer's gift cards, with what is left on each. */
export function GiftCardList({ onPress, ...giftCards }: ReturnType<typeof useGiftCards> & { onPress: OnPressCard }) {
  const { cards, ...loading } = giftCards;
  const isEmpty = cards.length === 0;
  return (
    <FlatList
      ListEmptyComponent={<NoContent {...loading} empty={strings('giftCard.emptyList')} />}
      ListHeaderComponent={loading.failure && !isEmpty ? <NoContent {...loading} isLine /> : null}
      contentContainerStyle={styles.list}
      data={cards}
      keyExtractor={({ card_number }) => card_number}
      refreshControl={<PullToRefresh onRefresh={loading.onRetry} refreshing={loading.isLoading && !isEmpty} />}
      renderItem={({ item }) => <GiftCardRow card={item} onPress={onPress} />}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  list: { flexGrow: 1 },
  row: {
    minHeight: 70,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS5,
    paddingHorizontal: Style.PADDING,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayInputBorder,
  },
  number: { flex: 1 },
});
