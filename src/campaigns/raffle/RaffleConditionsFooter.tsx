import { useParagraphAlignment } from '@/ui/kit/useParagraphAlignment';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { useAnniversaryConfig } from '../useAnniversaryConfig';

/** Tells the customer that participants in the weekly raffle also take part in the final one. */
export function RaffleConditionsFooter() {
  const justified = useParagraphAlignment();
  const prize = useAnniversaryConfig()?.final_promotion_title;
  if (!prize) return null;
  return (
    <VemoText size="small" styles={justified}>
      {strings('raffleFooter.text', { raffleType: strings('anniversaryScratchesScreen.weeklyRaffleText') })}
      <VemoText fontWeight="600" size="small">
        {prize}
      </VemoText>
    </VemoText>
  );
}
