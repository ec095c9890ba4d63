/*
 * Shows the cards that match the chosen filter, below the select that chooses it. The choice is
 * local state: it starts with all cards and is lost when the list unmounts. The rules for each
 * filter come from `actionByFilter`, and a text replaces the cards if none match.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { VemoSelect } from '@/ui/kit/VemoSelect';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import type { Participation } from '../scratches/scratches.state';
import { ValueByFilter, actionByFilter } from './participations.rules';
import { ScratchItem } from './ScratchItem';

/**
 * Built once when the module loads, so the labels are looked up at that moment. The order here is
 * the order of the options passed to the select.
 */
const filters = [
  { value: ValueByFilter.ALL_PARTICIPATIONS, label: strings('scratchesList.filters.allParticipations') },
  { value: ValueByFilter.REDEEMED_PRIZE, label: strings('scratchesList.filters.redeemedPrize') },
  { value: ValueByFilter.UNREDEEMED_PRIZE, label: strings('scratchesList.filters.unredeemedPrize') },
  { value: ValueByFilter.WITHOUT_PRIZE, label: strings('scratchesList.filters.withoutPrize') },
  { value: ValueByFilter.IN_RAFFLE, label: strings('scratchesList.filters.inRaffle') },
  { value: ValueByFilter.NOT_IN_RAFFLE, label: strings('scratchesList.filters.notInRaffle') },
] as const;

/** The customer's scratched cards, with a filter. */
export function ScratchesItemsList({ cards }: { cards: readonly Participation[] }) {
  const [filter, setFilter] = useState<ValueByFilter>(ValueByFilter.ALL_PARTICIPATIONS);
  // Derived at each render instead of being stored, so that cards from a refetch pass through the
  // current filter at once.
  const shown = cards.filter(actionByFilter[filter]);
  return (
    <View>
      <VemoSelect
        data={filters}
        label={strings('scratchesList.selectLabel')}
        onSelect={({ value }) => setFilter(value)}
        value={filters.find(({ value }) => value === filter)}
      />
      {shown.map((card) => (
        <ScratchItem card={card} key={card.participation_id} />
      ))}
      {shown.length === 0 ? (
        <VemoText accessibilityLiveRegion="polite" center>
          {strings('scratchesList.emptyFilteredParticipations')}
        </VemoText>
      ) : null}
    </View>
  );
}
