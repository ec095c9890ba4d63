import { StyleSheet } from 'react-native';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { Colors } from '@/ui/theme/colors';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import type { Participation } from './scratches.state';

/** Image of a card's prize, or the image for cards without a prize. */
export function CardPicture({ card }: { card: Participation }) {
  const without = useAnniversaryConfig()?.image_participation_without_prize;
  const uri = card.has_prize ? card.prize_image_url : without;
  return <AsyncImage placeholderColor={Colors.white} source={{ uri }} style={StyleSheet.absoluteFill} />;
}
