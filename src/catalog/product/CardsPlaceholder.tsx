import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { CARD_ROW_HEIGHT } from './ProductCard';

/** Keeps the room of a row of products that is on its way. */
export const CardsPlaceholder = () => (
  <View style={styles.row}>
    <View style={styles.card} />
    <View style={styles.card} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: CARD_ROW_HEIGHT, paddingHorizontal: 4 },
  card: { flex: 1, margin: 4, borderRadius: 8, backgroundColor: Colors.grayCart },
});
