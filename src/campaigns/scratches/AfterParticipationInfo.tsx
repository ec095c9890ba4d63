/*
 * Shows what a scratched card has won and whether it takes part in the raffle. The card's
 * `isAssociated` flag decides between a confirmation with the card's number and the form that
 * enters it. When the form succeeds, the id goes to the scratches state.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch } from '@/app/store';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { RaffleCard } from '../raffle/RaffleCard';
import { RaffleCodeForm } from '../raffle/RaffleCodeForm';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import { PrizeDiscoveredBanner } from './PrizeDiscoveredBanner';
import { type MarkedParticipation, setAssociatedParticipation } from './scratches.state';

/** Result of a scratched card. If the card isn't in the raffle yet, a button enters it. */
export function AfterParticipationInfo({ card }: { card: MarkedParticipation }) {
  const dispatch = useAppDispatch();
  // Undefined while there is no configuration. The closing paragraph, which names the final
  // raffle, is then left out, as it is for an empty title.
  const finalRaffle = useAnniversaryConfig()?.final_promotion_title;
  // The participation id doubles as the raffle code: the form receives it as `codeFromParams`, so
  // the customer needn't type it.
  const { participation_id: id, isAssociated } = card;
  return (
    <>
      <PrizeDiscoveredBanner card={card} />
      <View style={styles.raffle}>
        <VemoText center>
          {isAssociated
            ? strings('pendingScratchesCarousel.afterParticipation.afterRegister', { codeNumber: id })
            : strings('pendingScratchesCarousel.afterParticipation.content')}
        </VemoText>
        <RaffleCard />
        {!isAssociated && (
          <>
            <RaffleCodeForm codeFromParams={id} onSuccessRegister={() => dispatch(setAssociatedParticipation(id))} />
            <VemoText size="small">
              {strings('pendingScratchesCarousel.afterParticipation.footer.beforeAssociation')}
            </VemoText>
          </>
        )}
        {finalRaffle ? (
          <VemoText size="small">
            {strings('pendingScratchesCarousel.afterParticipation.footer.paragraph1', { finalRaffle })}
          </VemoText>
        ) : null}
      </View>
    </>
  );
}

/**
 * Only the part about the raffle gets this spacing. The banner is rendered outside it.
 */
const styles = StyleSheet.create({ raffle: { gap: Style.PADDING, padding: Style.PADDING } });
