/*
 * Shows one card of the partner's plan: a header that can remove it, the card with its balances,
 * and a tile that opens its movements. The card and the state of its request come from the caller,
 * so nothing is fetched here. A removal goes through a thunk, and the screen changes when the
 * caller passes another card or stops rendering it.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { Touchable } from '@/ui/kit/Touchable';
import { useBusy } from '@/ui/kit/useBusy';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { useLoad } from '@/api/useLoad';
import { CardHeader } from '../CardHeader';
import { apiPostVemoBPCardRemove } from './vemoBP.actions';
import { getVemoBPLastFourCardNumber } from './vemoBP.rules';
import type { VemoBPUserCard } from './vemoBP.state';
import { VemoBPCard } from './VemoBPCard';

type CardProps = { card: VemoBPUserCard };

/**
 * Has no key for the card, so `isRemoving` survives when the next card takes this place. With a
 * key, the new header would start with a fresh flag and accept the second tap.
 */
function Header({ card }: CardProps) {
  const dispatch = useAppDispatch();
  // After a removal, the next card appears in the same place: a double tap must not remove that one, too.
  const [isRemoving, during] = useBusy();
  return (
    <CardHeader
      cardNumber={getVemoBPLastFourCardNumber(card)}
      isRemoving={isRemoving}
      onRemove={() => void during(dispatch(apiPostVemoBPCardRemove(card.bp_card_id)))}
    />
  );
}

/**
 * Passes just the id, with which the next screen loads the movements. The picture is hidden from
 * screen readers, as the text already names the button.
 */
const MovementsTile = ({ card }: CardProps) => (
  <Touchable
    accessibilityRole="button"
    onPress={() => RouteManager.route(RouteManager.myAccountVemoBPMovements, { cardId: card.bp_card_id })}
    style={styles.tile}
  >
    <Image aria-hidden resizeMode="contain" source={localAssets.icCards} style={styles.picture} />
    <VemoText center fontWeight="700" size="small">
      {strings('vemoBP.movementsTitle')}
    </VemoText>
  </Touchable>
);

/**
 * The footer is outside the `ScrollView`, so it stays in place while the content scrolls.
 */
export const MyAccountVemoBPCardScreen = ({ card, loading }: CardProps & { loading: ReturnType<typeof useLoad> }) => (
  <View style={styles.page}>
    <ScrollView contentContainerStyle={styles.content}>
      <Header card={card} />
      <VemoBPCard card={card} />
      <MovementsTile card={card} />
    </ScrollView>
    <LoadErrorFooter {...loading} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING, padding: Style.PADDING },
  tile: {
    alignSelf: 'center',
    alignItems: 'center',
    minWidth: '45%',
    gap: 8,
    padding: Style.PADDING,
    borderWidth: 1,
    borderColor: Colors.grayInputBorder,
    borderRadius: 10,
  },
  picture: { width: 60, height: 60, tintColor: Colors.primary },
});
