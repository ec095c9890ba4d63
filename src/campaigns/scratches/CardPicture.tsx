import { StyleSheet } from 'react-native';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { Colors } from '@/ui/theme/colors';
import { useCampaign } from '../useCampaign';
import type { Participation } from './scratches.state';

/** What a card hides: its prize, or that there is none. */
export function CardPicture({ card }: { card: Participation }) {
  const without = useCampaign()?.image_participation_without_prize;
  const uri = card.has_prize ? card.prize_image_url : without;
  return <AsyncImage placeholderColor={Colors.white} source={{ uri }} style={StyleSheet.absoluteFill} />;
}
