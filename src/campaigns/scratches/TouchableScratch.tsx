/*
 * Shows one carousel page as either an invitation to scratch or the scratched result, together
 * with the modal for scratching. The parent owns the open state: a press asks for it through
 * onOpen, and both the modal and the finished card give it back through onClose. The page switches
 * to the result when the card in the store becomes unveiled, which can happen while the modal is
 * still open.
 */
import { useState } from 'react';
import { Animated, Image, StyleSheet, View } from 'react-native';
import { localAssets } from '@/ui/assets';
import { animateTo } from '@/ui/kit/animateTo';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { CampaignModal } from '../CampaignModal';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import { CardPicture } from './CardPicture';
import { ScratchCommonContainer } from './ScratchCommonContainer';
import { ScratchableCard } from './ScratchableCard';
import type { MarkedParticipation, Participation } from './scratches.state';

/**
 * The order matters: the overlay image is stretched over the whole face and must come after the
 * prize picture to lie on top of it.
 */
const ScratchedParticipation = ({ card }: { card: Participation }) => (
  <ScratchCommonContainer backgroundColor={Colors.white} card={card}>
    <CardPicture card={card} />
    <Image aria-hidden resizeMode="stretch" source={localAssets.imgScratchedParticipation} style={styles.rest} />
  </ScratchCommonContainer>
);

const UnrevealedScratch = ({ card }: { card: Participation }) => (
  <ScratchCommonContainer backgroundColor={Colors.grayCart} card={card}>
    <View style={styles.invitation}>
      <VemoText center color={TextColors.accent} fontWeight="700" size="h5">
        {strings('pendingScratchesCarousel.scratchCard.unrevealed.title')}
      </VemoText>
      <VemoText center size="small">
        {strings('pendingScratchesCarousel.scratchCard.unrevealed.subtitle')}
      </VemoText>
      <Image aria-hidden resizeMode="contain" source={localAssets.icScratchGreen} style={styles.icon} />
    </View>
  </ScratchCommonContainer>
);

/**
 * Shared with the carousel, whose page height must equal the height of the page drawn here. A
 * window 800 high gives 200.
 */
export const CAROUSEL_PAGE_HEIGHT = Style.DEVICE_HEIGHT / 4;

type TouchableScratchProps = {
  card: MarkedParticipation;
  /** True while the modal for scratching this card is open. */
  isOpen: boolean;
  onOpen: () => void;
  /**
   * Serves the modal's own closing and the end of scratching, so it can be called twice for one
   * opening and must tolerate that.
   */
  onClose: () => void;
};

/** A page of the carousel: a card to scratch, or its result. */
export function TouchableScratch({ card, isOpen, onOpen, onClose }: TouchableScratchProps) {
  const title = useAnniversaryConfig()?.title_modal_scratch;
  // The initialiser runs once, so the same animated value survives later renders and a running
  // animation isn't lost.
  const [pressed] = useState(() => new Animated.Value(0));
  // Translates the pressed state to a size: 0 is full size, 0.5 gives 0.9, and 1 gives 0.8.
  const scale = pressed.interpolate({ inputRange: [0, 1], outputRange: [1, 0.8] });
  const press = () => {
    // Shrinks the card and lets it return to full size. The modal is requested at once, without
    // waiting for the animation.
    Animated.sequence([animateTo(pressed, 1, 80), animateTo(pressed, 0, 50)]).start();
    onOpen();
  };
  // The modal stays outside the choice between the two faces. Inside the unscratched branch it
  // would unmount as soon as the card is unveiled, before the customer has seen the revealed
  // picture.
  return (
    <View style={styles.page}>
      {card.isUnveiled ? (
        <View style={styles.frame}>
          <ScratchedParticipation card={card} />
        </View>
      ) : (
        <Touchable accessibilityRole="button" onPress={press} style={styles.button}>
          <Animated.View style={[styles.frame, { transform: [{ scale }] }]}>
            <UnrevealedScratch card={card} />
          </Animated.View>
        </Touchable>
      )}
      <CampaignModal isFixed isOpen={isOpen} onClose={onClose} title={title || 'Rasca tu participación'}>
        <ScratchableCard card={card} onDone={onClose} />
      </CampaignModal>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { height: CAROUSEL_PAGE_HEIGHT, paddingHorizontal: Style.PADDING },
  button: { flex: 1 },
  frame: { flex: 1, overflow: 'hidden', borderWidth: 2, borderColor: Colors.primary, borderRadius: 8 },
  rest: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  invitation: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  icon: { flexShrink: 1, width: 48, height: 48 },
});
