/*
 * Lets the customer uncover a card by hand or with a button, and sends it once enough is gone.
 * Both ways report their share to reveal, which dispatches the scratching and then tells the
 * parent to close. The picture lies under the cover from the start; the cover goes away when the
 * store marks the card as unveiled and the parent passes it down again.
 */
import { useRef, useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { wait } from '@/platform/wait';
import { localAssets } from '@/ui/assets';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import { CardPicture } from './CardPicture';
import { ScratchCover } from './ScratchCover';
import { REVEAL_THRESHOLD_PERCENT } from './scratch.rules';
import { scratchParticipation } from './scratches.actions';
import type { MarkedParticipation } from './scratches.state';

type ScratchableCardProps = {
  card: MarkedParticipation;
  /** Called after the card is revealed, or after an error. */
  onDone: () => void;
};

/** How long the revealed card stays visible, in milliseconds. */
const REVEALED_TIME = 1200;

/** A card that can be scratched. It is sent when enough of it has been scratched off. */
export function ScratchableCard({ card, onDone }: ScratchableCardProps) {
  const dispatch = useAppDispatch();
  const hint = useAnniversaryConfig()?.text_modal_scratch;
  const isSending = useAppSelector(({ ScratchesReducer }) => ScratchesReducer.loadingScratchAction);
  // A ref changes at once, while state would wait for the next render. Several movements can pass
  // the threshold before that, and each would send the card. It stays true after an error as well.
  const isSent = useRef(false);
  // Isn't set back to false, so the button keeps its loading state until the card is revealed or
  // this component unmounts.
  const [isAutoScratching, setIsAutoScratching] = useState(false);

  const reveal = async (share: number) => {
    // The share must exceed the threshold: with a threshold of 30, exactly 30 isn't enough.
    if (share <= REVEAL_THRESHOLD_PERCENT || isSent.current) return;
    isSent.current = true;
    // A true result leaves time to look at the prize. A false one skips the wait, and the parent
    // is told at once.
    if (await dispatch(scratchParticipation(card.participation_id))) await wait(REVEALED_TIME);
    onDone();
  };

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.frame}>
        <View style={cardStyle}>
          <CardPicture card={card} />
          {!card.isUnveiled && <ScratchCover isAutoScratching={isAutoScratching} onScratch={reveal} size={CARD_SIZE} />}
        </View>
      </View>
      {card.isUnveiled ? (
        card.has_prize && <Image aria-hidden source={localAssets.imgConfeti} style={styles.confetti} />
      ) : (
        <>
          {hint ? <VemoText center>{hint}</VemoText> : null}
          <VemoButton
            buttonText={strings('pendingScratchesCard.button')}
            loading={isAutoScratching || isSending}
            onPress={() => setIsAutoScratching(true)}
            type="outlined"
          />
        </>
      )}
    </ScrollView>
  );
}

/**
 * Must remain one constant object: the cover's effect depends on it, and a new object on each
 * render would restart the automatic scratching. A window of 400 by 800 gives 360 by 200.
 */
const CARD_SIZE = { width: Style.DEVICE_WIDTH * 0.9, height: Style.DEVICE_HEIGHT / 4 };

// Prevents scrolling in browsers.
const cardStyle = { ...CARD_SIZE, touchAction: 'none' } as const;

/**
 * The frame clips the picture and the cover to its rounded corners.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', gap: Style.PADDING, padding: '5%', paddingTop: 0 },
  confetti: { width: '100%', height: 200 },
  frame: { borderWidth: 2, borderColor: Colors.primary, borderRadius: 8, overflow: 'hidden' },
});
