import { StyleSheet } from 'react-native';
import { Glyph } from '@/ui/assets';
import { LoadedList } from '@/ui/kit/LoadedList';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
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
    <Glyph color={TextColors.quiet} name="arrow-right" size={12} />
  </Touchable>
);

type GiftCardListProps = { giftCards: ReturnType<typeof useGiftCards>; onPress: OnPressCard };

export const GiftCardList = ({ giftCards, onPress }: GiftCardListProps) => (
  <LoadedList
    data={giftCards.cards}
    empty={strings('giftCard.emptyList')}
    keyExtractor={({ card_number }) => card_number}
    loading={giftCards}
    renderItem={({ item }) => <GiftCardRow card={item} onPress={onPress} />}
  />
);

const styles = StyleSheet.create({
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
