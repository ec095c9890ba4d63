/*
 * Draws the result of a scratched card as a coloured band and passes the same words to the screen
 * reader.
 */
import { StyleSheet, View } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { textColorOn } from '@/ui/theme/textColors';
import type { Participation } from './scratches.state';

const textColor = textColorOn(Colors.second);

/** Tells whether a scratched card has won a prize. */
export function PrizeDiscoveredBanner({ card }: { card: Participation }) {
  // Common start of the text keys: a won prize adds '.wonPrize.title' and '.wonPrize.subtitle', a
  // lost card only '.notWonPrize'.
  const banner = 'pendingScratchesCarousel.afterParticipation.banner';
  const title = card.has_prize ? strings(`${banner}.wonPrize.title`) : undefined;
  // A winning card with an empty or missing prize name still gets a sentence, with the word
  // 'prize' in the name's place.
  const text = card.has_prize
    ? strings(`${banner}.wonPrize.subtitle`, { prizeName: card.prize || 'prize' })
    : strings(`${banner}.notWonPrize`);
  // Without a prize, title is undefined. join turns it into an empty string, so the message is the
  // text after a space and not the word "undefined".
  useScreenReaderMessage([title, text].join(' '));
  return (
    <View style={styles.band}>
      {title ? (
        <VemoText center color={textColor} fontWeight="700" size="h4">
          {title}
        </VemoText>
      ) : null}
      <VemoText center color={textColor} fontWeight="600">
        {text}
      </VemoText>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { width: '100%', gap: 4, padding: Style.PADDING, backgroundColor: Colors.second },
});
