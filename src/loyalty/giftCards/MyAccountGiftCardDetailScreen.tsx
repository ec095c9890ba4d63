/*
 * Shows one gift card and lets the customer remove it or open its movements. The selection in the
 * store says which card to show, while the list that `useGiftCards` fetches supplies its current
 * data. The screen can therefore draw at once and update itself when the fetch ends. Removing goes
 * through a thunk, whose result decides whether the screen closes.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { Touchable } from '@/ui/kit/Touchable';
import { useBusy } from '@/ui/kit/useBusy';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { getQrImageUrl } from '../qrCode/qrImage';
import { GiftCard } from './GiftCard';
import { apiDelGiftCard } from './giftCards.actions';
import { getItemBalance, getItemCardNumberFourLastNumbers, getItemCardQR } from './giftCards.rules';
import { useGiftCards } from './useGiftCards';

const MovementsLink = ({ onPress }: { onPress: () => void }) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
    <VemoText>{strings('button.seeMovements')}</VemoText>
    <Glyph color={TextColors.quiet} name="arrow-right" size={12} />
  </Touchable>
);

/** Details of the gift card that was chosen in the list. */
export function MyAccountGiftCardDetailScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  // `useState` keeps the value of the first render, so a later change of `giftCardSelected`
  // doesn't swap the card on an open screen.
  const [chosen] = useState(useAppSelector(({ GiftCardReducer }) => GiftCardReducer.giftCardSelected));
  const { cards, ...loading } = useGiftCards();
  // Prefers the list's entry over the selected one: chosen with "25,50 €" and fetched with "5,50
  // €", the card shows "5,50 €". If the list doesn't contain the number, as after a removal, the
  // chosen card stays visible.
  const card = cards.find(({ card_number }) => card_number === chosen?.card_number) ?? chosen;
  const [isRemoving, during] = useBusy();
  // The hooks stand above the early return because React needs the same hooks in each render.
  // `card` can still be null here.
  const image = useAppSelector((state) => getQrImageUrl(state, 'gift_cards', getItemCardQR(card)));
  const qrAccessToken = useAppSelector(({ AppReducer }) => AppReducer.qrAccessToken ?? '');

  if (!card) return <LoadStatus empty={strings('giftCard.emptyList')} />;

  const remove = async () => {
    // `apiDelGiftCard` returns false if the removal failed. The screen then stays open.
    if (await during(dispatch(apiDelGiftCard(card.card_number)))) close();
  };
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <GiftCard
          balance={getItemBalance(card)}
          cardNumber={getItemCardNumberFourLastNumbers(card)}
          image={image}
          loading={isRemoving}
          onPress={() => void remove()}
          qrAccessToken={qrAccessToken}
        />
        <MovementsLink
          onPress={() => RouteManager.route(RouteManager.myAccountGiftCardMovements, { cardNumber: card.card_number })}
        />
      </ScrollView>
      <LoadErrorFooter {...loading} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { padding: Style.PADDING },
  row: {
    minHeight: 70,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: Colors.grayInputBorder,
  },
});
