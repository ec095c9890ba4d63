import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { Trebol } from '@/ui/kit/icons';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** What this week's raffle gives. */
export function RaffleCard() {
  const prize = useAppSelector(({ AppReducer }) => AppReducer.anniversary2020?.text_weekly_promotion_header);
  if (!prize) return null;
  return (
    <View style={styles.card}>
      <Trebol aria-hidden fill={Colors.primary} height={LEAF} width={LEAF} />
      <VemoText center color={Colors.primary} fontWeight="600" size="h4">
        {prize}
      </VemoText>
    </View>
  );
}

const LEAF = 36;

const styles = StyleSheet.create({
  card: {
    width: '100%',
    alignItems: 'center',
    gap: Style.PADDING_LESS5,
    padding: Style.PADDING,
    borderRadius: 8,
    backgroundColor: Colors.lightGreenRaffle,
  },
});
