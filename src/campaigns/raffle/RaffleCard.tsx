/*
 * Shows the configured prize text on a card with confetti behind it and a clover above it.
 */
import { Image, StyleSheet, View } from 'react-native';
import { localAssets } from '@/ui/assets';
import { Trebol } from '@/ui/kit/icons';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { useAnniversaryConfig } from '../useAnniversaryConfig';

/** The prize of this week's raffle. */
export function RaffleCard() {
  const prize = useAnniversaryConfig()?.text_weekly_promotion_header;
  // Covers a configuration that hasn't arrived, a missing text and an empty one: the card then
  // takes no room at all.
  if (!prize) return null;
  return (
    <View style={styles.card}>
      <Image aria-hidden resizeMode="cover" source={localAssets.imgConfeti} style={styles.confetti} />
      <View style={styles.medal}>
        <Trebol aria-hidden fill={Colors.primary} height={CLOVER_SIZE} width={CLOVER_SIZE} />
      </View>
      <VemoText center color={Colors.primary} fontWeight="700" size="h4" styles={styles.prize}>
        {prize}
      </VemoText>
    </View>
  );
}

/**
 * `styles` below reads this constant while the module loads, so it must stay above it; the
 * component reads it later, at render. As the radius of `medal` it gives a circle while the
 * padding is at most 18: the side is 36 + 2 × padding, and half of that mustn't exceed 36.
 */
const CLOVER_SIZE = 36;

/**
 * `confetti` is taken out of the layout and fills the card. It lies behind the medal and the text
 * because it is rendered first, and `overflow: 'hidden'` on the card cuts it at the rounded
 * corners.
 */
const styles = StyleSheet.create({
  card: {
    width: '100%',
    alignItems: 'center',
    gap: Style.PADDING_LESS5,
    padding: Style.PADDING,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.lightGreenRaffle,
  },
  confetti: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  // A white box: otherwise, confetti next to the text looks like accents on its letters.
  prize: {
    paddingHorizontal: Style.PADDING_LESS0,
    paddingVertical: Style.PADDING_LESS3,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
  medal: { padding: Style.PADDING_LESS5, borderRadius: CLOVER_SIZE, backgroundColor: Colors.white },
});
