/*
 * Shows the loaded scratch cards as pages under a campaign header, and decides when an unseen
 * prize may appear. The carousel reports its page into the index state, which selects the card
 * whose result or hint is drawn below. A single id records which card's scratching modal is open,
 * so two can't be open together. The same id also holds back the prize until that modal is closed.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { Id } from '@/api/parser';
import { useIsVisible } from '@/app/router/useIsVisible';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { VemoCarousel } from '@/ui/kit/VemoCarousel';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import { AfterParticipationInfo } from './AfterParticipationInfo';
import { CAROUSEL_PAGE_HEIGHT, TouchableScratch } from './TouchableScratch';
import { showPrize } from './scratches.actions';
import { type MarkedParticipation, type Participation, matchesCardId } from './scratches.state';

/**
 * Campaign texts and images are optional: a missing or empty image address falls back to the
 * bundled icon, and a missing or empty title to the Spanish default.
 */
function CustomHeader() {
  const campaign = useAnniversaryConfig();
  const uri = campaign?.image_section_carrousel;
  return (
    <View style={styles.header}>
      {uri ? (
        <AsyncImage placeholderColor="transparent" source={{ uri }} style={styles.picture} />
      ) : (
        <Image aria-hidden resizeMode="contain" source={localAssets.icScratchGreen} style={styles.picture} />
      )}
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="800" size="h3" styles={styles.title}>
        {campaign?.text_title_carrousel || '¡RASCA Y GANA!'}
      </VemoText>
    </View>
  );
}

/** Returns the code of a scratched card whose prize the customer hasn't seen yet. */
const selectUnseenPrizeCardId = ({ ScratchesReducer }: RootState): Id | undefined => {
  const { unseenParticipations, unscratchedParticipations } = ScratchesReducer;
  // A card counts as open when the other list marks the same id as unveiled. An unseen card that
  // is no longer in that list gives undefined and is passed over.
  const isOpen = ({ participation_id: id }: Participation) =>
    unscratchedParticipations.find(matchesCardId(id))?.isUnveiled;
  return unseenParticipations.find(isOpen)?.participation_id;
};

/** Time that a modal needs to close, in milliseconds. iPhones can't open another modal before. */
const MODAL_CLOSE_TIME = 600;

/** Shows an unseen prize once the modals for scratching and for personal data are closed. */
function useShowUnseenPrize(isScratchModalOpen: boolean) {
  const dispatch = useAppDispatch();
  const unseenPrizeId = useAppSelector(selectUnseenPrizeCardId);
  const isFormOpen = useAppSelector(({ RegisterCodeReducer }) => RegisterCodeReducer.isRgpdModalOpen);
  // useIsVisible must stay first: after a false operand, && would skip the hook and change the
  // order of hooks between renders.
  const isFree = useIsVisible() && !isScratchModalOpen && !isFormOpen;
  useEffect(() => {
    if (!unseenPrizeId || !isFree) return undefined;
    const timer = setTimeout(() => dispatch(showPrize(unseenPrizeId)), MODAL_CLOSE_TIME);
    // Cancels the prize if a modal opens or the scene is hidden in the meantime. If that happens
    // after 400 ms, the next wait is again the full 600 ms.
    return () => clearTimeout(timer);
  }, [dispatch, isFree, unseenPrizeId]);
}

/** Carousel of scratch cards. Scratched cards stay in it until the list is refetched. */
export function PendingScratchesCarousel({ cards }: { cards: readonly MarkedParticipation[] }) {
  const [index, setIndex] = useState(0);
  // Holds the id as a string, like the ids of the carousel's items. A card clears it only while it
  // is still the open one, because onClose can come late: a revealed card waits before it closes,
  // and another may be open by then.
  const [openCard, setOpenCard] = useState<string>();
  useShowUnseenPrize(openCard !== undefined);
  // The list can shrink while index stays: at index 2 with two cards left, Math.min(2, 1) picks
  // the last one. An empty list gives cards[-1], which is undefined.
  const current = cards[Math.min(index, cards.length - 1)];
  return (
    <>
      <CustomHeader />
      <VemoCarousel
        data={cards.map((card) => ({ id: String(card.participation_id), card }))}
        getCurrentIndex={setIndex}
        hasPagination
        indicatorName={strings('pendingScratchesCarousel.indicator')}
        pageHeight={CAROUSEL_PAGE_HEIGHT}
        renderItem={({ id, card }) => (
          <TouchableScratch
            card={card}
            isOpen={openCard === id}
            onClose={() => setOpenCard((open) => (open === id ? undefined : open))}
            onOpen={() => setOpenCard(id)}
          />
        )}
      />
      {current?.isUnveiled ? (
        <AfterParticipationInfo card={current} />
      ) : (
        <>
          <VemoText center styles={styles.hint}>
            {strings('pendingScratchesCarousel.helper')}
          </VemoText>
          <Image aria-hidden resizeMode="cover" source={localAssets.imgConfeti} style={styles.confetti} />
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  confetti: { flexGrow: 1, width: '100%', height: 80 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Style.PADDING_LESS5,
    paddingHorizontal: Style.PADDING,
  },
  picture: { width: 56, height: 56 },
  title: { flexShrink: 1 },
  hint: { paddingHorizontal: Style.PADDING },
});
